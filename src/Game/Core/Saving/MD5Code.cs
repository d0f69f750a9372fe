using System.Globalization;
using System.Text;

namespace Tumbleway.Game;

/// <summary>A reversible scramble that keeps saved values from being read at a glance. It is no digest and no protection.</summary>
public static class MD5Code
{
    private const int CharacterOffset = '<';
    private const int GroupBits = 6;
    private const int GroupMask = (1 << GroupBits) - 1;
    private const int ByteBits = 8;
    private const int LongestNumber = 64;

    public static string Encode(string source) => new(Encode(source, new TextBuffer()));

    /// <summary>Writes over the target and returns its letters. A text no longer than a number allocates nothing.</summary>
    public static ReadOnlySpan<char> Encode(scoped ReadOnlySpan<char> source, TextBuffer target)
    {
        var count = Encoding.UTF8.GetByteCount(source);
        var length = (count * ByteBits + GroupBits - 1) / GroupBits;
        var bytes = count <= LongestNumber ? stackalloc byte[count] : new byte[count];
        var text = count <= LongestNumber ? stackalloc char[length] : new char[length];
        Encoding.UTF8.GetBytes(source, bytes);
        for (var i = 0; i < text.Length; i++)
        {
            var (index, skipped) = Math.DivRem(i * GroupBits, ByteBits);
            var pair = bytes[index] << ByteBits | (index + 1 < bytes.Length ? bytes[index + 1] : 0);
            text[i] = (char)(CharacterOffset + (pair >> (2 * ByteBits - GroupBits - skipped) & GroupMask));
        }

        target.Letters = text;
        return target.Letters;
    }

    /// <summary>Never fails: a text that <see cref="Encode(string)"/> did not write gives nonsense.</summary>
    public static string Decode(string source) => Encoding.UTF8.GetString(Decode(source, new byte[source.Length]));

    public static ReadOnlySpan<char> EncodeNumber<T>(T number, TextBuffer target) where T : INumber<T>
    {
        Span<char> digits = stackalloc char[LongestNumber];
        number.TryFormat(digits, out var length, format: [], CultureInfo.InvariantCulture);
        return Encode(digits[..length], target);
    }

    /// <summary>0 for anything that is no such number. Allocates nothing, as counts are read in every step.</summary>
    public static T DecodeNumber<T>(ReadOnlySpan<char> source) where T : struct, INumber<T>
    {
        Span<byte> buffer = stackalloc byte[LongestNumber];
        return source.Length <= LongestNumber && T.TryParse(Decode(source, buffer), CultureInfo.InvariantCulture, out var number)
            ? number
            : T.Zero;
    }

    private static ReadOnlySpan<byte> Decode(ReadOnlySpan<char> source, Span<byte> buffer)
    {
        var bytes = buffer[..(source.Length * GroupBits / ByteBits)];
        for (var i = 0; i < bytes.Length; i++)
        {
            var (index, skipped) = Math.DivRem(i * ByteBits, GroupBits);
            var pair = ((byte)(source[index] - CharacterOffset) << GroupBits) + (byte)(source[index + 1] - CharacterOffset);
            bytes[i] = (byte)(pair >> (2 * GroupBits - ByteBits - skipped));
        }

        return bytes;
    }
}
