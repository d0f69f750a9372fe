using System.Buffers;
using System.Text;

namespace Tumbleway.Engine;

/// <summary>The characters of numbers, each a picture of its own, so that a number can change every step at no cost.</summary>
internal sealed class Digits
{
    private const string Characters = "0123456789 ,.:/+-%xX×ms";
    private const int MostSets = 256;

    private static readonly SearchValues<char> Known = SearchValues.Create(Characters);
    private static readonly Dictionary<Pen, Digits> Sets = [];

    private readonly Pen pen;
    private readonly GlyphLayer[] rims;
    private readonly GlyphLayer[] faces;

    private Digits(Pen pen)
    {
        this.pen = pen;
        PlacedGlyph[] glyphs =
            [.. Characters.Select(character => new PlacedGlyph(pen.Style.Fonts.Get(new Rune(character), "en"), default, Squeeze: 1, Ink: null))];
        rims = [.. glyphs.Select(glyph => new GlyphLayer(pen, glyph, isRim: true))];
        faces = [.. glyphs.Select(glyph => new GlyphLayer(pen, glyph, isRim: false))];
    }

    public static bool CanShow(ReadOnlySpan<char> text) => !text.ContainsAnyExcept(Known);

    public static Digits Of(Pen pen)
    {
        if (Sets.Count >= MostSets)
        {
            Sets.Clear();
        }
        return Sets.TryGetValue(pen, out var digits) ? digits : Sets[pen] = new Digits(pen);
    }

    public float WidthOf(ReadOnlySpan<char> text)
    {
        var width = 0f;
        for (var i = 0; i < text.TrimEnd().Length; i++)
        {
            width += faces[Find(text, i)].Advance;
        }
        return width;
    }

    /// <summary>All outlines go first, so that none cuts into the digit before it.</summary>
    public void Paint(Painter painter, ReadOnlySpan<char> text, Vector2 topLeft, float scale, Colour colour)
    {
        if (pen.Style.Outline > 0)
        {
            Paint(painter, rims, text, topLeft, scale, colour);
        }
        Paint(painter, faces, text, topLeft, scale, colour);
    }

    /// <summary>An "x" before a digit is drawn as the sign of multiplication.</summary>
    private static int Find(ReadOnlySpan<char> text, int i)
    {
        var isTimes = text[i] is 'x' or 'X' && i + 1 < text.Length && char.IsAsciiDigit(text[i + 1]);
        return Characters.IndexOf(isTimes ? '×' : text[i]);
    }

    private static void Paint(Painter painter, GlyphLayer[] layers, ReadOnlySpan<char> text, Vector2 origin, float scale, Colour colour)
    {
        for (var i = 0; i < text.Length; i++)
        {
            var layer = layers[Find(text, i)];
            painter.Place(layer, origin, new Vector2(scale), colour, magnification: 1);
            origin.X += layer.Advance * scale;
        }
    }
}
