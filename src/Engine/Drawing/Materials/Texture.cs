using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>A picture for materials and panels: read from a PNG file, written by code, or drawn by a camera.</summary>
public sealed class Texture : IAsset<Texture>
{
    public const int BytesPerPixel = 4;
    private const int MaxSide = 8192;

    /// <summary>A small file can claim any size. None of the game's pictures has a quarter of this.</summary>
    private const int MostPixelsInFile = 4096 * 4096;

    /// <summary>A picture from a file stays packed until code asks for its pixels: most are only ever drawn.</summary>
    private byte[]? packed;

    private byte[]? pixels;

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
        pixels = isOffScreen ? [] : null;
    }

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Its pixels exist only on the graphics card.</summary>
    public bool IsOffScreen { get; }

    public bool Repeats { get; init; }

    /// <summary>It comes from a file, and no code has asked for its pixels.</summary>
    internal bool IsPacked => packed is not null && pixels is null;

    /// <summary>Red, green, blue and straight alpha, top row first. Changes show after <see cref="Apply"/>.</summary>
    public Span<byte> Pixels => pixels ??= Unpack();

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
        if (codec.Info is { Width: < 1 or > MaxSide } or { Height: < 1 or > MaxSide }
            || codec.Info.Width * codec.Info.Height > MostPixelsInFile)
        {
            throw new InvalidDataException($"it claims to be {codec.Info.Width} x {codec.Info.Height} pixels large");
        }

        var texture = new Texture(codec.Info.Width, codec.Info.Height) { Repeats = true, packed = file.ToArray() };

        // Damage is found now, not when the picture is first drawn.
        texture.ToBitmap(SKAlphaType.Unpremul).Dispose();
        return texture;
    }

    static Texture? IAsset<Texture>.Read(string path) => Content.ReadBytes(path, ".png") is { } file ? Decode(file) : null;

    public void Apply() => Version++;

    /// <summary>Makes it a square of that side, for all who use it. Each pixel takes over the nearest one before it.</summary>
    public void Resize(int side)
    {
        if (side < 1 || (side == Width && side == Height))
        {
            return;
        }
        var resized = new Texture(side, side);
        for (var y = 0; y < side; y++)
        {
            for (var x = 0; x < side; x++)
            {
                resized[x, y] = this[x * Width / side, y * Height / side];
            }
        }
        (pixels, packed, Width, Height) = (resized.pixels, null, side, side);
        Apply();
    }

    public byte[] ToPng()
    {
        using var image = SKImage.FromPixelCopy(Layout, Pixels);
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    /// <summary>A copy of the pixels for the caller to dispose of, which leaves a packed picture packed.</summary>
    internal unsafe SKBitmap ToBitmap(SKAlphaType alpha)
    {
        var bitmap = new SKBitmap(Layout.WithAlphaType(alpha));
        if (pixels is not null || packed is null)
        {
            fixed (byte* start = Pixels)
            {
                using var straight = new SKPixmap(Layout, (nint)start);
                straight.ReadPixels(bitmap.PeekPixels());
            }
            return bitmap;
        }

        using var data = SKData.CreateCopy(packed);
        using var codec = SKCodec.Create(data);
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) != SKCodecResult.Success)
        {
            bitmap.Dispose();
            throw new InvalidDataException("the picture is damaged");
        }

        return bitmap;
    }

    private byte[] Unpack()
    {
        if (packed is null)
        {
            return new byte[Width * Height * BytesPerPixel];
        }

        using var bitmap = ToBitmap(SKAlphaType.Unpremul);
        return bitmap.Bytes;
    }

    private Span<byte> At(int x, int y) => Pixels.Slice((y * Width + x) * BytesPerPixel, BytesPerPixel);
}
