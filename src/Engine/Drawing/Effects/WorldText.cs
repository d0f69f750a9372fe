using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>
/// A short text that stands in the world like a sign, as the child of a <see cref="MeshRenderer"/>'s object or on it. Equal texts share
/// one picture.
/// </summary>
public sealed class WorldText : Component
{
    /// <summary>Pixels for each unit of the lettering's size, enough for a sign a few metres away.</summary>
    private const float Sharpness = 2;

    private static readonly Dictionary<(string Text, string Style), (Material Material, Vector2 Size)> Known = [];

    private string text = "";
    private MeshRenderer? sheet;

    static WorldText() => World.WasReset += Known.Clear;

    [Authored]
    public string Text
    {
        get => text;
        set
        {
            if (text != value)
            {
                text = value;
                Show();
            }
        }
    }

    /// <summary>A lettering style of the theme.</summary>
    public string Style { get; set; } = "number";

    /// <summary>Metres that a capital letter is high.</summary>
    public float Height { get; set; } = 0.5f;

    protected override void Created()
    {
        sheet = Owner.GetOrAdd<MeshRenderer>();
        (sheet.Shape, sheet.CastsShadow, sheet.SortingOrder) = (BasicShape.Quad, false, 1);
        Show();
    }

    internal static Material Printed(Texture texture) =>
        new("Unlit") { Name = "WorldText", Blend = Blend.Alpha, MainTexture = texture };

    private static (Material Material, Vector2 Size) Picture(string text, string styleName)
    {
        if (Known.TryGetValue((text, styleName), out var known))
        {
            return known;
        }
        var theme = Theme.Current;
        var style = theme.FindStyle(styleName) ?? throw new FormatException($"\"{styleName}\" is no lettering style");
        var pen = new Pen(style, style.Size, style.Line ?? theme.BaseRamp.Outline, null);
        var block = Lettering.Set(new TextOrder(text, pen, new(float.MaxValue), TextAlign.Centre, 1, Lettering.Language));
        var bounds = block.Bounds;
        var (width, height) = ((int)(bounds.Size.X * Sharpness) + 1, (int)(bounds.Size.Y * Sharpness) + 1);
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.Scale(Sharpness);
        surface.Canvas.Translate(-bounds.Min.X, -bounds.Min.Y);
        block.Paint(surface.Canvas);
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        surface.ReadPixels(picture.Info, picture.GetPixels(), picture.RowBytes, 0, 0);
        var texture = new Texture(width, height);
        picture.GetPixelSpan().CopyTo(texture.Pixels);
        return Known[(text, styleName)] = (Printed(texture), bounds.Size / (style.Size * LetteringStyle.CapHeight));
    }

    private void Show()
    {
        if (sheet is null)
        {
            return;
        }
        sheet.IsOn = text != "";
        if (text != "")
        {
            (sheet.Material, var size) = Picture(text, Style);
            Owner.LocalScale = new Vector3(size * Height, 1);
        }
    }
}
