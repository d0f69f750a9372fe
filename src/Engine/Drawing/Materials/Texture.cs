using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>A picture for materials and panels: read from a PNG file, written by code, or drawn by a camera.</summary>
public sealed class Texture : IAsset<Texture>
{
    public const int BytesPerPixel = 4;
    private const int MaxSide = 8192;

    private readonly byte[] pixels;

    /// <summary>A clear texture to write into.</summary>
    public Texture(int width, int height) : this(width, height, isOffScreen: false)
    {
    }

    private Texture(int width, int height, bool isOffScreen)
    {
        if (width is < 1 or > MaxSide || height is < 1 or > MaxSide)
        {
            throw new ArgumentException($"A texture can't be {width} x {height} pixels.");
        }

        (Width, Height, IsOffScreen) = (width, height, isOffScreen);
        pixels = isOffScreen ? [] : new byte[width * height * BytesPerPixel];
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Its pixels exist only on the graphics card.</summary>
    public bool IsOffScreen { get; }

    public bool Repeats { get; init; }

    /// <summary>Red, green, blue and straight alpha, top row first. Changes show after <see cref="Apply"/>.</summary>
    public Span<byte> Pixels => pixels;

    public int Version { get; private set; }

    public Colour this[int x, int y]
    {
        get => Colour.FromBytes(At(x, y)[0], At(x, y)[1], At(x, y)[2], At(x, y)[3]);
        set => (At(x, y)[0], At(x, y)[1], At(x, y)[2], At(x, y)[3]) = value.ToBytes();
    }

    private SKImageInfo Layout => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);

    /// <summary>A picture for a camera's <see cref="Camera.Target"/>.</summary>
    public static Texture OffScreen(int width, int height) => new(width, height, isOffScreen: true);

    public static Texture? Load(string path) => Content.Load<Texture>(path);

    /// <exception cref="InvalidDataException">The bytes are no whole picture.</exception>
    public static Texture Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("it is no picture");
        var texture = new Texture(codec.Info.Width, codec.Info.Height) { Repeats = true };
        if (codec.GetPixels(texture.Layout, texture.pixels) != SKCodecResult.Success)
        {
            throw new InvalidDataException("the picture is damaged");
        }

        return texture;
    }

    static Texture? IAsset<Texture>.Read(string path) => Content.ReadBytes(path, ".png") is { } file ? Decode(file) : null;

    public void Apply() => Version++;

    public byte[] ToPng()
    {
        using var image = SKImage.FromPixelCopy(Layout, pixels);
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    private Span<byte> At(int x, int y) => pixels.AsSpan((y * Width + x) * BytesPerPixel, BytesPerPixel);
}
