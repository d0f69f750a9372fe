using System.Text;
using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>A file of content/Fonts, read on first use, and the characters and languages it serves.</summary>
public sealed class Font(string file)
{
    /// <summary>Outlines are taken at this size and scaled from there.</summary>
    private const float MasterSize = 128;

    private static readonly Dictionary<string, SKFont?> Masters = [];

    private readonly Dictionary<Rune, Glyph?> glyphs = [];

    public float Scale { get; init; } = 1;

    /// <summary>Added to the width of every stroke, as a share of the size.</summary>
    public float Thicken { get; init; }

    /// <summary>When given, the only characters taken from this font.</summary>
    public string? Only { get; init; }

    public string? For { get; init; }

    public string? NotFor { get; init; }

    private SKFont? Master => Masters.TryGetValue(file, out var master) ? master : Masters[file] = Open();

    public Glyph? Find(Rune character, string language)
    {
        if (language == NotFor || (For ?? language) != language || Only?.Contains((char)character.Value) == false)
        {
            return null;
        }
        return glyphs.TryGetValue(character, out var glyph) ? glyph : glyphs[character] = Cut(character);
    }

    private SKFont? Open()
    {
        var path = $"Fonts/{file}.ttf";
        if (Content.FindFile(path) is not { } found || SKTypeface.FromFile(found) is not { } face)
        {
            Log.Error($"{path} is missing or damaged; other fonts stand in.");
            return null;
        }
        return new SKFont(face, MasterSize) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None };
    }

    private Glyph? Cut(Rune character)
    {
        if (Master is not { } master || master.GetGlyph(character.Value) is not (> 0 and var index))
        {
            return null;
        }
        var scale = Scale / MasterSize;
        return new Glyph(master.GetGlyphPath(index), scale, master.MeasureText([index]) * scale, Thicken);
    }
}
