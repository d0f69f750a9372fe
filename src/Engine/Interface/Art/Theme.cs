using System.Xml.Linq;
using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>The colours, ramps, fonts and lettering styles of the interface, as content/Theme.xml gives them.</summary>
public sealed class Theme
{
    private const string FileName = "Theme.xml";
    private const float UsualLead = 1.08f;

    private static Theme? current;

    private readonly Dictionary<string, string> colours;
    private readonly Dictionary<string, string> aliases;
    private readonly Dictionary<string, Ramp> ramps;
    private readonly Dictionary<string, LetteringStyle> styles;

    private Theme(XElement root)
    {
        colours = root.Elements("Colour").ToDictionary(NameOf, colour => Required(colour, "Value"));
        aliases = root.Elements("Alias").ToDictionary(NameOf, alias => Required(alias, "Sprite"));
        ramps = root.Elements("Ramp").Select(ReadRamp).ToDictionary(ramp => ramp.Name);
        BaseRamp = ramps.Values.First();
        var chains = root.Elements("Chain").ToDictionary(NameOf, chain => new FontChain([.. chain.Elements().Select(ReadFont)]));
        styles = root.Elements("Style").ToDictionary(NameOf, style => ReadStyle(style, chains));
    }

    public static Theme Current => current ??= Read();

    /// <summary>The ramp that sprites are drawn in.</summary>
    public Ramp BaseRamp { get; }

    public IEnumerable<LetteringStyle> Styles => styles.Values;

    /// <summary>The sprite that an alias stands for; any other name stays as it is.</summary>
    public string SpriteFor(string name) => aliases.GetValueOrDefault(name, name);

    public Ramp? FindRamp(string name) => ramps.GetValueOrDefault(name);

    public LetteringStyle? FindStyle(string name) => styles.GetValueOrDefault(name);

    /// <summary>Reads "#RRGGBB", "#RRGGBBAA", the name of a colour, or the name of a ramp (its face).</summary>
    public SKColor? FindColour(string text)
    {
        const int FaceTone = 2;
        var hex = colours.GetValueOrDefault(text) ?? FindRamp(text)?.Tones[FaceTone] ?? text;
        var alphaFirst = hex.Length == "#RRGGBBAA".Length ? $"#{hex[^2..]}{hex[1..^2]}" : hex;
        return hex.StartsWith('#') && SKColor.TryParse(alphaFirst, out var colour) ? colour : null;
    }

    private static Theme Read()
    {
        try
        {
            return new Theme(XmlText.Read(FileName, extension: "") ?? throw Mistake("is missing"));
        }
        catch (Exception mistake) when (mistake is FormatException or ArgumentException or InvalidOperationException)
        {
            throw Mistake(mistake.Message);
        }
    }

    private static string NameOf(XElement element) => Required(element, "Name");

    private static string Required(XElement element, string attribute) =>
        (string?)element.Attribute(attribute) ?? throw Mistake($"<{element.Name}> lacks {attribute}");

    private static InvalidDataException Mistake(string message) => new($"{FileName}: {message}");

    private static Ramp ReadRamp(XElement element)
    {
        var letters = (string?)element.Attribute("Letters") is { } text ? SKColor.Parse(text) : (SKColor?)null;
        var ramp = new Ramp(NameOf(element), Required(element, "Tones").Split(' '), letters);
        return ramp.Tones.Length == Ramp.ToneCount ? ramp : throw Mistake($"ramp {ramp.Name} needs {Ramp.ToneCount} tones");
    }

    private static Font ReadFont(XElement element) => new(Required(element, "File"))
    {
        Scale = (float?)element.Attribute("Scale") ?? 1,
        Thicken = (float?)element.Attribute("Thicken") ?? 0,
        Only = (string?)element.Attribute("Only"),
        For = (string?)element.Attribute("For"),
        NotFor = (string?)element.Attribute("NotFor"),
    };

    private LetteringStyle ReadStyle(XElement element, Dictionary<string, FontChain> chains) => new()
    {
        Name = NameOf(element),
        Fonts = chains.GetValueOrDefault(Required(element, "Chain")) ?? throw Mistake($"{NameOf(element)} names no known chain"),
        Size = (float?)element.Attribute("Size") ?? throw Mistake($"{NameOf(element)} lacks Size"),
        Fill = [.. Required(element, "Fill").Split(' ').Select(ReadColour)],
        Line = (string?)element.Attribute("Line") is { } line ? ReadColour(line) : null,
        Shadow = ReadColour("shade"),
        Outline = (float?)element.Attribute("Outline") ?? 0,
        Depth = (float?)element.Attribute("Depth") ?? 0,
        Halo = (float?)element.Attribute("Halo") ?? 0,
        Lead = (float?)element.Attribute("Lead") ?? UsualLead,
        Running = (bool?)element.Attribute("Running") ?? false,
    };

    private SKColor ReadColour(string text) => FindColour(text) ?? throw Mistake($"\"{text}\" is no colour");
}
