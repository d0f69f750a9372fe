using System.Globalization;

namespace Tumbleway.Game;

/// <summary>The lists of numbers that tables hold as text, mostly with one entry for each level.</summary>
public static class NumberList
{
    /// <summary>An entry that is no number is left out, and the complaint, when one is given, goes to the log.</summary>
    public static List<T> Parse<T>(string? text, string? complaint = null, char separator = ',') where T : struct, INumber<T>
    {
        List<T> numbers = [];
        foreach (var entry in string.IsNullOrEmpty(text) ? [] : text.Split(separator))
        {
            if (T.TryParse(entry, CultureInfo.InvariantCulture, out var number))
            {
                numbers.Add(number);
            }
            else if (complaint != null)
            {
                BriscoLog.Error(complaint, text);
            }
        }

        return numbers;
    }

    /// <summary>The list up to its first entry that is no number, so that no later entry takes the place of a bad one.</summary>
    public static List<int> ParseStart(string text, string complaint)
    {
        List<int> numbers = [];
        foreach (var entry in text.Length == 0 ? [] : text.Split(','))
        {
            if (!int.TryParse(entry, CultureInfo.InvariantCulture, out var number))
            {
                BriscoLog.Error(complaint, text);
                break;
            }
            numbers.Add(number);
        }
        return numbers;
    }

    /// <summary>The entry at a position, or the nearest there is; 0 for an empty text and for an entry that is no integer.</summary>
    public static int IntAt(ReadOnlySpan<char> text, int position)
    {
        for (; position > 0 && text.IndexOf(',') is >= 0 and var comma; position--)
        {
            text = text[(comma + 1)..];
        }

        var entry = text.IndexOf(',') is >= 0 and var end ? text[..end] : text;
        return int.TryParse(entry, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    /// <summary>The entry of a level, counted from 1, or the nearest there is; 0 for an empty list.</summary>
    public static T AtLevel<T>(this List<T> values, int level) where T : struct =>
        values.Count == 0 ? default : values[Math.Clamp(level - 1, 0, values.Count - 1)];
}
