using System.Text;
using SkiaSharp;

namespace Tumbleway.Engine;

/// <summary>
/// The letters of a text, with its colour tags read, and the ways to break them into rows. Widths are for size 1.
/// </summary>
internal sealed class Paragraph
{
    private const string ColourTag = "<color=";
    private const string ColourEndTag = "</color>";
    private const string NeverFirst = "，。！？、）」』】》：；,.!?:;)%—ー…～ぁぃぅぇぉっゃゅょァィゥェォッャュョ";
    private const string NeverLast = "（「『【《(";
    private const string PhraseEnds = "，。、！？";
    private const int BalancingRounds = 8;

    private readonly List<Letter> letters = [];

    /// <summary>Japanese for children puts spaces between its words, and then breaks only there and after marks.</summary>
    private readonly bool hasSpacedKana;

    public Paragraph(string text, FontChain fonts, string language)
    {
        hasSpacedKana = text.Zip(text.Skip(1)).Any(pair => IsKana(pair.First) && pair.Second == ' ');
        var inks = new Stack<SKColor?>();
        for (var rest = text.AsSpan(); !rest.IsEmpty;)
        {
            if (rest.StartsWith(ColourTag) && rest.IndexOf('>') is > 0 and var end)
            {
                inks.Push(Theme.Current.FindColour(rest[ColourTag.Length..end].Trim('"').ToString()));
                rest = rest[(end + 1)..];
            }
            else if (rest.StartsWith(ColourEndTag))
            {
                inks.TryPop(out _);
                rest = rest[ColourEndTag.Length..];
            }
            else
            {
                Rune.DecodeFromUtf16(rest, out var character, out var length);
                var glyph = fonts.Get(Rune.IsControl(character) ? new Rune(' ') : character, language);
                letters.Add(new Letter(character.Value, glyph, inks.TryPeek(out var ink) ? ink : null));
                rest = rest[length..];
            }
        }
    }

    public Letter this[int index] => letters[index];

    /// <summary>Fills each row as far as it goes. A word wider than the room gets a row of its own.</summary>
    public List<Row> Break(float room, bool onlyAfterMarks = false)
    {
        List<Row> rows = [];
        var start = 0;
        var lastChance = 0;
        var width = 0f;
        for (var i = 0; i < letters.Count; i++)
        {
            if (letters[i].Character == '\n')
            {
                rows.Add(RowOf(start, i));
                (start, width) = (i + 1, 0);
                continue;
            }
            lastChance = i > start && MayBreakBefore(i, onlyAfterMarks) ? i : lastChance;
            width += letters[i].Glyph.Advance;
            if (width > room && lastChance > start && letters[i].Character != ' ')
            {
                rows.Add(RowOf(start, lastChance));
                (start, width) = (lastChance, RowOf(lastChance, i + 1).Width);
            }
        }
        rows.Add(RowOf(start, letters.Count));
        return rows;
    }

    /// <summary>Breaks into as many rows as <see cref="Break"/> does, but between phrases or else of like length.</summary>
    public List<Row> BreakEvenly(float room)
    {
        var count = Break(room).Count;
        var phrases = Break(room, onlyAfterMarks: true);
        if (phrases.Count == count && phrases.TrueForAll(row => row.Width <= room))
        {
            return phrases;
        }
        var tooNarrow = 0f;
        for (var round = 0; round < BalancingRounds && count > 1; round++)
        {
            var middle = (tooNarrow + room) / 2;
            (tooNarrow, room) = Break(middle).Count > count ? (middle, room) : (tooNarrow, middle);
        }
        return Break(room);
    }

    public float WidthOf(int start, int end)
    {
        var width = 0f;
        for (var i = start; i < end; i++)
        {
            width += letters[i].Glyph.Advance;
        }
        return width;
    }

    /// <summary>Chinese and Japanese have no spaces and may break between any two characters.</summary>
    private static bool IsIdeographic(int character) => character is >= 0x2E80 and < 0xFFE0;

    private static bool IsKana(char character) => character is >= 'ぁ' and <= 'ー';

    private bool MayBreakBefore(int index, bool onlyAfterMarks)
    {
        var (before, after) = (letters[index - 1].Character, letters[index].Character);
        var isInCompound = before == '-' && index > 1 && char.IsLetter((char)letters[index - 2].Character) && char.IsLetter((char)after);
        var isBetweenWords = before == ' ' || isInCompound || (!hasSpacedKana && (IsIdeographic(before) || IsIdeographic(after)));
        return after != ' ' && !NeverFirst.Contains((char)after) && !NeverLast.Contains((char)before)
            && (PhraseEnds.Contains((char)before) || (isBetweenWords && !onlyAfterMarks));
    }

    private Row RowOf(int start, int end)
    {
        while (end > start && letters[end - 1].Character == ' ')
        {
            end--;
        }
        return new Row(start, end, WidthOf(start, end));
    }

    public readonly record struct Letter(int Character, Glyph Glyph, SKColor? Ink);

    public readonly record struct Row(int Start, int End, float Width);
}
