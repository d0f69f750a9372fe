using System.Buffers;
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tumbleway.Engine;

/// <summary>One entry of the settings journal: eight hex digits of checksum, a space, the changes as a JSON map.</summary>
internal sealed class JournalLine
{
    public const byte End = (byte)'\n';

    private const int ChecksumDigits = 8;
    private const int HeadLength = ChecksumDigits + 1;

    private static readonly JsonWriterOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly ArrayBufferWriter<byte> body = new();
    private readonly ArrayBufferWriter<byte> whole = new();

    private Utf8JsonWriter Writer => field ??= new(body, Compact);

    /// <summary>The result holds until the next call.</summary>
    public ReadOnlySpan<byte> Encode(SettingChanges changes)
    {
        body.ResetWrittenCount();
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

        Span<byte> head = stackalloc byte[HeadLength];
        head[^1] = (byte)' ';
        Checksum(body.WrittenSpan).TryFormat(head, out _, "x8");
        whole.ResetWrittenCount();
        whole.Write(head);
        whole.Write(body.WrittenSpan);
        whole.Write([End]);
        return whole.WrittenSpan;
    }

    /// <summary>The changes of a line without its line end, or null when the line is damaged.</summary>
    public static SettingChanges? Decode(ReadOnlySpan<byte> line)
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
            var changes = new SettingChanges();
            var reader = new Utf8JsonReader(line[HeadLength..]);
            reader.Read();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var key = reader.GetString()!;
                reader.Read();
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
