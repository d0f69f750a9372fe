using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>One texture of the atlas, filled shelf by shelf.</summary>
internal sealed class AtlasPage : IDisposable
{
    /// <summary>A picture goes on an existing shelf only when it uses at least this share of its height.</summary>
    private const float LeastShelfUse = 0.65f;

    private readonly List<Shelf> shelves = [];
    private int usedHeight;

    public unsafe AtlasPage(int width, int height)
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        var id = Rlgl.LoadTexture(null, width, height, Format, 1);
        Texture = new Texture2D { Id = id, Width = width, Height = height, Format = Format, Mipmaps = 1 };
        Raylib.SetTextureFilter(Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(Texture, TextureWrap.Clamp);
    }

    public Texture2D Texture { get; }

    public long PixelCount => (long)Texture.Width * Texture.Height;

    public long LastUsedFrame { get; set; }

    /// <summary>The top left corner of a free place, or nothing when the page is too full.</summary>
    public Vector2? Reserve(int width, int height)
    {
        var shelf = shelves.Find(old =>
            height <= old.Height && height >= old.Height * LeastShelfUse && old.UsedWidth + width <= Texture.Width);
        if (shelf is null)
        {
            if (usedHeight + height > Texture.Height || width > Texture.Width)
            {
                return null;
            }
            shelves.Add(shelf = new Shelf(usedHeight, height));
            usedHeight += height;
        }
        shelf.UsedWidth += width;
        return new Vector2(shelf.UsedWidth - width, shelf.Top);
    }

    public void Dispose() => Raylib.UnloadTexture(Texture);

    private sealed record Shelf(int Top, int Height)
    {
        public int UsedWidth { get; set; }
    }
}
