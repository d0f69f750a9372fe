namespace Tumbleway.Engine.Desktop;

/// <summary>Where the picture of an artwork lies in the atlas.</summary>
/// <param name="toPixels">Turns the artwork's own units into pixels of its picture.</param>
internal sealed class AtlasPlace(int width, int height, Matrix3x2 toPixels)
{
    public int Width => width;

    public int Height => height;

    public int PixelCount => width * height;

    public AtlasPage Page { get; private set; } = null!;

    public Vector2 Corner { get; private set; }

    /// <summary>Turns the artwork's own units into texture coordinates.</summary>
    public Matrix3x2 ToTexture { get; private set; }

    public long LastUsedFrame { get; set; }

    public void MoveTo(AtlasPage page, Vector2 corner)
    {
        (Page, Corner) = (page, corner);
        ToTexture = toPixels * Matrix3x2.CreateTranslation(corner)
            * Matrix3x2.CreateScale(1f / page.Texture.Width, 1f / page.Texture.Height);
    }
}
