namespace Tumbleway.Game;

/// <summary>A texture, and the side that it has where the game makes do with less.</summary>
[Inline]
public sealed class Texture2DSizeModifier
{
    /// <summary>Its path: it is read only if it must be smaller.</summary>
    public string texture = "";
    public TextureSizeType maxSize;
}

public enum TextureSizeType
{
    size_32 = 32,
    size_64 = 64,
    size_128 = 128,
    size_256 = 256,
    size_512 = 512,
    size_1024 = 1024,
    size_2048 = 2048,
    size_4096 = 4096,
    size_8192 = 8192,
}
