using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>
/// An SVG or PNG file of content/Sprites. Its measures are read at once, its picture only when it is first drawn.
/// </summary>
internal sealed class SpriteFile
{
    private const string Folder = "Sprites";

    private static readonly string[] Extensions = [".svg", ".png"];
    private static Dictionary<string, string>? pathsByName;

    private readonly string path;
    private readonly string? drawing;

    private SpriteFile(string name, string path)
    {
        Name = name;
        this.path = path;
        if (Path.GetExtension(path) == ".png")
        {
            using var codec = SKCodec.Create(Content.FindFile(path)) ?? throw Damaged("is no picture");
            Size = new Vector2(codec.Info.Width, codec.Info.Height);
            return;
        }
        var svg = XmlText.Read(path, extension: "") ?? throw Damaged("is missing");
        var view = FourNumbers(svg, "viewBox") ?? throw Damaged("has no viewBox");
        Size = view is { Z: > 0, W: > 0 } ? new Vector2(view.Z, view.W) : throw Damaged("has an empty viewBox");
        Slice = FourNumbers(svg, "data-slice");
        Bleed = FourNumbers(svg, "data-bleed") ?? Vector4.Zero;
        RepeatsMiddle = (string?)svg.Attribute("data-middle") == "repeat";
        MostDensity = svg.Optional("data-density", float.MaxValue);
        svg.SetAttributeValue("width", Size.X);
        svg.SetAttributeValue("height", Size.Y);
        drawing = svg.ToString();
    }

    public string Name { get; }

    public Vector2 Size { get; }

    public Vector4? Slice { get; }

    public Vector4 Bleed { get; }

    public bool RepeatsMiddle { get; }

    /// <summary>The most pixels a unit that are worth making: one for a picture, few for a drawing of soft light.</summary>
    public float MostDensity { get; } = 1;

    /// <summary>The file at a path below the folder, or else the first that has this name.</summary>
    public static SpriteFile? Find(string name)
    {
        var path = Extensions.Select(extension => $"{Folder}/{name}{extension}")
            .FirstOrDefault(candidate => Content.FindFile(candidate) is not null);
        path ??= (pathsByName ??= ListFiles()).GetValueOrDefault(name);
        return path is null ? null : new SpriteFile(name, path);
    }

    /// <summary>Reads the picture and returns what paints it.</summary>
    public Action<SKCanvas> Prepare(Ramp? ramp)
    {
        if (drawing is null)
        {
            return PaintPicture;
        }
        var picture = SvgReader.Read(ramp?.Recolour(drawing, Theme.Current.BaseRamp) ?? drawing)
            ?? throw Damaged("cannot be drawn");
        return canvas => canvas.DrawPicture(picture);
    }

    private static Dictionary<string, string> ListFiles() => Extensions
        .SelectMany(extension => Content.List(Folder, extension).Select(path => path + extension))
        .DistinctBy(Path.GetFileNameWithoutExtension)
        .ToDictionary(path => Path.GetFileNameWithoutExtension(path));

    private void PaintPicture(SKCanvas canvas)
    {
        using var image = SKImage.FromEncodedData(Content.FindFile(path)) ?? throw Damaged("is no picture");
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    private Vector4? FourNumbers(XElement svg, string attribute)
    {
        if ((string?)svg.Attribute(attribute) is not { } text)
        {
            return null;
        }
        float[] numbers = [.. text.Split(' ').Select(word =>
            float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : float.NaN)];
        return numbers.Length == 4 && numbers.All(float.IsFinite)
            ? new Vector4(numbers)
            : throw Damaged($"needs four numbers in {attribute}");
    }

    private InvalidDataException Damaged(string fault) => new($"{path} {fault}");
}
