using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tumbleway.Engine;

/// <summary>One entry of the settings journal: eight hex digits of checksum, a space, the changes as a JSON map.</summary>
internal static class JournalLine
{
    public const byte End = (byte)'\n';

    private const int ChecksumDigits = 8;
    private const int HeadLength = ChecksumDigits + 1;

    private static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static byte[] Encode(IEnumerable<KeyValuePair<string, string?>> changes)
    {
        var body = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(body, Compact))
        {
            writer.WriteStartObject();
            foreach (var (key, value) in changes)
            {
                writer.WriteString(key, value);
            }

            writer.WriteEndObject();
        }

        Span<byte> checksum = stackalloc byte[ChecksumDigits];
        Checksum(body.WrittenSpan).TryFormat(checksum, out _, "x8");
        return [.. checksum, (byte)' ', .. body.WrittenSpan, End];
    }

    /// <summary>The changes of a line without its line end, or null when the line is damaged.</summary>
    public static Dictionary<string, string?>? Decode(ReadOnlySpan<byte> line)
    {
        line = line.TrimEnd((byte)'\r');
        if (line.Length <= HeadLength
            || !uint.TryParse(line[..ChecksumDigits], NumberStyles.HexNumber, null, out var checksum)
            || checksum != Checksum(line[HeadLength..]))
        {
            return null;
        }

        try
        {
            var changes = new Dictionary<string, string?>();
            var reader = new Utf8JsonReader(line[HeadLength..]);
            reader.Read();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var key = reader.GetString()!;
                reader.Read();
                changes[key] = reader.GetString();
            }

            return changes;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            return null;
        }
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
