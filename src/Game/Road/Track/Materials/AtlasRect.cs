namespace Tumbleway.Game;

/// <summary>A part of an atlas in pixels, from its top left corner. In templates: "x y width height".</summary>
public readonly record struct AtlasRect(float X, float Y, float Width, float Height)
{
    public static AtlasRect Parse(string text)
    {
        var parts = TextValues.Parse<Vector4>(text);
        return new(parts.X, parts.Y, parts.Z, parts.W);
    }
}
