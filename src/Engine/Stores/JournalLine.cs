/*
 * Turns setting changes and marks into single lines of bytes and back, so that a damaged line
 * shows when it is read. Both Encode methods hand their content to Seal, which puts the number
 * before it, hashes the two together and sets the checksum in front. Decode goes the other way: it
 * hashes what follows the head, compares, and then looks for a number, a mark or a map. Encoding
 * reuses the buffers of the instance, so an instance serves one caller at a time; Decode is static
 * and touches none of them.
 */
using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tumbleway.Engine;

/// <summary>
/// One entry of the settings journal: eight hex digits of checksum, a space, the entry's number, a space, and the changes as a JSON map,
/// or a word that marks a whole beginning or end. Journals of the first releases have no numbers and no marks.
/// </summary>
internal sealed class JournalLine
{
    public const byte End = (byte)'\n';

    private const int ChecksumDigits = 8;
    private const int HeadLength = ChecksumDigits + 1;

    /// <summary>
    /// This encoder still escapes control characters, so a line feed in a key or value doesn't
    /// become a raw End byte and the entry stays on one line.
    /// </summary>
    private static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly ArrayBufferWriter<byte> map = new();
    private readonly ArrayBufferWriter<byte> body = new();
    private readonly ArrayBufferWriter<byte> whole = new();

    private Utf8JsonWriter Writer => field ??= new(map, Compact);

    /// <summary>The result holds until the next call.</summary>
    public ReadOnlySpan<byte> Encode(long number, SettingChanges changes)
    {
        map.ResetWrittenCount();
        // The writer must forget the last object along with the buffer, or it would refuse to
        // begin a second root value.
        Writer.Reset();
        Writer.WriteStartObject();
        foreach (var (key, value) in changes)
        {
            if (value is null)
            {
                Writer.WriteNull(key);
            }
            else
            {
                Writer.WriteString(key, value.Letters);
            }
        }

        Writer.WriteEndObject();
        Writer.Flush();
        return Seal(number, map.WrittenSpan);
    }

    /// <summary>The result holds until the next call.</summary>
    public ReadOnlySpan<byte> Encode(long number, JournalMark mark) => Seal(number, Encoding.ASCII.GetBytes(mark.ToString()));

    /// <summary>Reads a line without its line end; null when it is damaged.</summary>
    public static JournalEntry? Decode(ReadOnlySpan<byte> line)
    {
        // Seal hashes no carriage return, so one that was added before the line end must go before
        // the checksum is compared.
        line = line.TrimEnd((byte)'\r');
        if (line.Length <= HeadLength)
        {
            return null;
        }

        var rest = line[HeadLength..];
        var checksum = Checksum(rest);
        Span<byte> head = stackalloc byte[HeadLength];
        WriteHead(head, checksum);
        if (!line.StartsWith(head))
        {
            return null;
        }

        long? number = null;
        // A map of the first releases starts with a brace and may hold spaces, so it is not
        // searched for a number. Without one, JournalText counts on from its last entry.
        if (rest[0] != '{' && rest.IndexOf((byte)' ') is > 0 and var space && long.TryParse(rest[..space], out var found))
        {
            number = found;
            rest = rest[(space + 1)..];
        }

        return Enum.TryParse<JournalMark>(Encoding.ASCII.GetString(rest), out var mark) ? new(number, checksum, mark, null)
            : DecodeMap(rest) is { } changes ? new(number, checksum, null, changes)
            : null;
    }

    private static SettingChanges? DecodeMap(ReadOnlySpan<byte> map)
    {
        try
        {
            var changes = new SettingChanges();
            var reader = new Utf8JsonReader(map);
            reader.Read();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var key = reader.GetString()!;
                reader.Read();
                // A JSON null stands for a removed setting, as Encode writes it.
                if (reader.GetString() is { } value)
                {
                    changes.Set(key, value);
                }
                else
                {
                    changes.Remove(key);
                }
            }

            return changes;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    private ReadOnlySpan<byte> Seal(long number, ReadOnlySpan<byte> content)
    {
        // The longest long has 19 digits and a minus sign.
        const int mostDigits = 20;
        body.ResetWrittenCount();
        number.TryFormat(body.GetSpan(mostDigits), out var digits, provider: CultureInfo.InvariantCulture);
        body.Advance(digits);
        body.Write(" "u8);
        body.Write(content);

        whole.ResetWrittenCount();
        // The checksum covers number, space and content, which is why body is finished first. For
        // number 12 and the mark Begin, body is "12 Begin" with 8 bytes, and the line has 9 + 8 +
        // 1 = 18.
        WriteHead(whole.GetSpan(HeadLength), Checksum(body.WrittenSpan));
        whole.Advance(HeadLength);
        whole.Write(body.WrittenSpan);
        whole.Write([End]);
        return whole.WrittenSpan;
    }

    private static void WriteHead(Span<byte> head, uint checksum)
    {
        checksum.TryFormat(head, out _, "x8");
        head[ChecksumDigits] = (byte)' ';
    }

    // FNV-1a
    private static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        const uint offsetBasis = 2166136261;
        const uint prime = 16777619;
        var hash = offsetBasis;
        foreach (var value in bytes)
        {
            hash = (hash ^ value) * prime;
        }

        return hash;
    }
}
