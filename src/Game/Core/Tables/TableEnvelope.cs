/*
 * Wraps table text for storage and gets it back from either form. Wrap writes a 12-byte header,
 * then the encoded text as a length-prefixed string; TextOf tells the forms apart by the first
 * four bytes. Bad UTF-8 or a cut-off body is reported through damage while some text is still
 * returned, so callers must look at both.
 */
using System.Buffers.Binary;
using System.Text;

namespace Tumbleway.Game;

/// <summary>The scrambled form of a table file: the marker 5, two fillers, the length of the body and the body.</summary>
public static class TableEnvelope
{
    private const int Marker = 5;
    private const int HeaderBytes = 3 * sizeof(int);

    private static readonly UTF8Encoding Strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static bool IsWrapped(ReadOnlySpan<byte> file) =>
        BinaryPrimitives.TryReadInt32LittleEndian(file, out var marker) && marker == Marker;

    public static byte[] Wrap(string text)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Marker);
        writer.Write(Random.Shared.Next(0, 100));
        writer.Write(Random.Shared.Next(16, 78));
        // BinaryWriter puts the UTF-8 byte count first, as a 7-bit encoded integer; 200 becomes C8
        // 01.
        writer.Write(MD5Code.Encode(text));
        return bytes.ToArray();
    }

    /// <summary>The text of a plain or an enveloped file; that of the raw bytes when the envelope is damaged or empty.</summary>
    public static string TextOf(byte[] file, out string? damage)
    {
        damage = null;
        if (!IsWrapped(file))
        {
            try
            {
                // Only a check: this throws on invalid bytes, whereas PlainText replaces them.
                _ = Strict.GetCharCount(file);
            }
            catch (DecoderFallbackException error)
            {
                damage = $"It isn't saved as UTF-8. {error.Message}";
            }
            return PlainText(file);
        }

        try
        {
            using var reader = new BinaryReader(new MemoryStream(file) { Position = HeaderBytes });
            // A file that ends within the header throws EndOfStreamException here, before AsSpan
            // gets a position beyond the array.
            var length = reader.Read7BitEncodedInt();
            var body = file.AsSpan((int)reader.BaseStream.Position);
            // Checked before slicing, whose ArgumentOutOfRangeException the catch below would let
            // through.
            if (length < 0 || length > body.Length)
            {
                throw new EndOfStreamException($"The body should have {length} bytes, but {body.Length} are there.");
            }

            return MD5Code.Decode(Encoding.UTF8.GetString(body[..length])) is { Length: > 0 } text ? text : PlainText(file);
        }
        catch (Exception error) when (error is EndOfStreamException or FormatException)
        {
            damage = error.Message;
            return PlainText(file);
        }
    }

    /// <summary>
    /// GetString would keep a byte order mark as a leading U+FEFF.
    /// </summary>
    private static string PlainText(ReadOnlySpan<byte> file) =>
        Encoding.UTF8.GetString(file.StartsWith(Encoding.UTF8.Preamble) ? file[Encoding.UTF8.Preamble.Length..] : file);
}
