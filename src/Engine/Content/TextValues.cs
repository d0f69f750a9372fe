using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Tumbleway.Engine;

/// <summary>
/// Reads values from text, the same in every culture: numbers, flags, dates, enumerations, vectors ("0 1 2", or one number for
/// all parts), rotations (Euler angles) and any type with a static <c>Parse(string)</c>.
/// </summary>
public static class TextValues
{
    private static readonly char[] Separators = [' ', ',', '\n', '\r', '\t'];

    private static readonly ConcurrentDictionary<Type, Func<string, object>?> Parsers = new()
    {
        [typeof(string)] = text => text,
        [typeof(float)] = text => Number(text),
        [typeof(Vector2)] = text => new Vector2(Parts(text, 2)),
        [typeof(Vector3)] = text => new Vector3(Parts(text, 3)),
        [typeof(Vector4)] = text => new Vector4(Parts(text, 4)),
        [typeof(Quaternion)] = text => Rotations.FromEuler(new Vector3(Parts(text, 3))),
    };

    public static T Parse<T>(string text) => (T)Parse(typeof(T), text);

    /// <exception cref="FormatException">With a message for the person who wrote the text.</exception>
    public static object Parse(Type type, string text) =>
        (ParserOf(type) ?? throw new FormatException($"a {type.Name} can't be written as text"))(text);

    public static string[] Words(string text) => text.Split(Separators, StringSplitOptions.RemoveEmptyEntries);

    public static float[] Numbers(string text) => Array.ConvertAll(Words(text), Number);

    /// <summary>Neither "1,5" may pass as fifteen, nor "NaN" spread through every sum.</summary>
    private static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && !float.IsNaN(number)
            ? number
            : throw new FormatException($"'{text}' is no {nameof(Single)}");

    private static float[] Parts(string text, int count) => Numbers(text) switch
    {
        [var all] => [.. Enumerable.Repeat(all, count)],
        var parts when parts.Length == count => parts,
        _ => throw new FormatException($"'{text}' should be {count} numbers"),
    };

    private static Func<string, object>? ParserOf(Type type)
    {
        if (!Parsers.TryGetValue(type, out var parser))
        {
            Parsers[type] = parser = MakeParser(Nullable.GetUnderlyingType(type) ?? type);
        }
        return parser;
    }

    private static Func<string, object>? MakeParser(Type type)
    {
        if (Parsers.GetValueOrDefault(type) is { } known)
        {
            return known;
        }
        if (type.IsEnum)
        {
            return text => Enum.TryParse(type, text, ignoreCase: true, out var value)
                ? value
                : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
        }
        if (type.IsPrimitive || type == typeof(decimal) || type == typeof(DateTime))
        {
            return text => ParsePlain(type, text);
        }
        var parse = type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);
        return parse is null ? null : text => parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)!;
    }

    private static object ParsePlain(Type type, string text)
    {
        try
        {
            // Without this, "1,5" would pass as fifteen, and "NaN" would spread through every sum.
            return type.IsPrimitive && (text.Contains(',') || text.Contains("NaN", StringComparison.OrdinalIgnoreCase))
                ? throw new FormatException()
                : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception failure) when (failure is FormatException or OverflowException)
        {
            throw new FormatException($"'{text}' is no {type.Name}");
        }
    }
}
