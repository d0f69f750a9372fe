/*
 * Converts between JSON text and ordinary .NET objects, without any classes made for the data.
 * Parse lets JsonDocument read the text and copies the tree through Plain and PlainMap, which call
 * each other for nested values. Write walks the object in the same recursive way and picks the
 * JSON form by its runtime type. A round trip keeps values but not number types: the double 2.0 is
 * written as 2 and comes back as a long.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Tumbleway.Engine;

/// <summary>JSON as plain values: maps by text, lists, texts, long and double numbers, bools and null.</summary>
public static class Json
{
    /// <summary>Gives maps as dictionaries by text and lists as lists of objects; null for text that is no JSON.</summary>
    public static object? Parse(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            // The whole tree is copied here because elements can't be read once the document is
            // disposed.
            return Plain(document.RootElement);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Writes ASCII only, and numbers in their shortest exact form, and null for those that JSON has not.</summary>
    public static string Write(object? value)
    {
        using var bytes = new MemoryStream();
        using (var writer = new Utf8JsonWriter(bytes))
        {
            Write(writer, value);
        }

        return Encoding.ASCII.GetString(bytes.ToArray());
    }

    /// <summary>
    /// A number that fits a long becomes one; 5.0, 1e3 and whatever is too large become doubles. A
    /// JSON null gives null too, so at the root it looks like a failed Parse.
    /// </summary>
    private static object? Plain(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.Object => PlainMap(element),
        JsonValueKind.Array => element.EnumerateArray().Select(Plain).ToList(),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Number when element.TryGetInt64(out var whole) => whole,
        JsonValueKind.Number => element.GetDouble(),
        JsonValueKind.True or JsonValueKind.False => element.GetBoolean(),
        _ => null,
    };

    private static Dictionary<string, object?> PlainMap(JsonElement element)
    {
        Dictionary<string, object?> map = [];
        foreach (var property in element.EnumerateObject())
        {
            // The last of several equal names wins; Add would throw, and Parse would then give
            // null for the whole text.
            map[property.Name] = Plain(property.Value);
        }

        return map;
    }

    private static void Write(Utf8JsonWriter writer, object? value)
    {
        switch (value)
        {
            case null:
            // Must stand before the numbers, since NaN and infinity have no JSON text and
            // WriteRawValue would reject them.
            case float or double when !double.IsFinite(Convert.ToDouble(value)):
                writer.WriteNullValue();
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case byte or short or int or uint or long or float or double or decimal:
                writer.WriteRawValue(Text(value));
                break;
            // Must stand before the lists, because a dictionary is enumerable as well.
            case IDictionary map:
                writer.WriteStartObject();
                foreach (DictionaryEntry entry in map)
                {
                    writer.WritePropertyName(Text(entry.Key));
                    Write(writer, entry.Value);
                }

                writer.WriteEndObject();
                break;
            case IEnumerable list and not string:
                writer.WriteStartArray();
                foreach (var entry in list)
                {
                    Write(writer, entry);
                }

                writer.WriteEndArray();
                break;
            default:
                writer.WriteStringValue(Text(value));
                break;
        }
    }

    /// <summary>
    /// The invariant culture keeps the decimal point; a comma from the user's culture would make a
    /// raw number invalid.
    /// </summary>
    private static string Text(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
