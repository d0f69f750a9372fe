namespace Tumbleway.Engine.Desktop;

/// <summary>A width and height in pixels. As text: "1280x720".</summary>
public readonly record struct WindowSize(int Width, int Height)
{
    private const int MinSide = 90;
    private const int MaxSide = 8192;

    /// <summary>Width to height, as of two screens side by side: beyond that things at the sides look stretched.</summary>
    private const float WidestSight = 3.6f;

    /// <summary>What a player can make a window.</summary>
    internal static WindowSize Smallest => new(270, 480);

    public static WindowSize Portrait => new((int)Device.ScreenSize.X, (int)Device.ScreenSize.Y);

    /// <summary>The largest portrait area that fits, in the middle: the interface's canvas.</summary>
    internal PixelArea Picture
    {
        get
        {
            var scale = MathF.Min(Width / Device.ScreenSize.X, Height / Device.ScreenSize.Y);
            var size = Vector2.Max(Vector2.Round(Device.ScreenSize * scale), Vector2.One);
            return new((Width - (int)size.X) / 2, (Height - (int)size.Y) / 2, (int)size.X, (int)size.Y);
        }
    }

    /// <summary>Where the world shows: the picture, and all that a wide window has beside it.</summary>
    internal PixelArea Sight
    {
        get
        {
            var picture = Picture;
            var width = Math.Max(picture.Width, Math.Min(Width, (int)(picture.Height * WidestSight)));
            return picture with { X = (Width - width) / 2, Width = width };
        }
    }

    /// <summary>The width of <see cref="Sight"/> in units.</summary>
    internal float SightWidth => Device.ScreenSize.X * Sight.Width / Picture.Width;

    public static WindowSize Parse(string text) =>
        text.Split('x').Select(TextValues.Parse<int>).ToArray() is [>= MinSide and <= MaxSide, >= MinSide and <= MaxSide] sides
            ? new(sides[0], sides[1])
            : throw new FormatException($"'{text}' is no size such as 1280x720");

    /// <summary>From a point of the window (y down) to screen units (y up).</summary>
    public Vector2 ToScreen(Vector2 point)
    {
        var picture = Picture;
        var share = (point - new Vector2(picture.X, picture.Y)) / new Vector2(picture.Width, picture.Height);
        return new Vector2(share.X, 1 - share.Y) * Device.ScreenSize;
    }
}
