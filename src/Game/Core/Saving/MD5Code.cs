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

    public static string Encode(string source)
    {
        var bytes = Encoding.UTF8.GetBytes(source);
        return string.Create((bytes.Length * ByteBits + GroupBits - 1) / GroupBits, bytes, static (text, bytes) =>
        {
            for (var i = 0; i < text.Length; i++)
            {
                var (index, skipped) = Math.DivRem(i * GroupBits, ByteBits);
                var pair = bytes[index] << ByteBits | (index + 1 < bytes.Length ? bytes[index + 1] : 0);
                text[i] = (char)(CharacterOffset + (pair >> (2 * ByteBits - GroupBits - skipped) & GroupMask));
            }
        });
    }

    /// <summary>Never fails: a text that <see cref="Encode"/> did not write gives nonsense.</summary>
    public static string Decode(string source) => Encoding.UTF8.GetString(Decode(source, new byte[source.Length]));

    public static string EncodeNumber<T>(T number) where T : INumber<T> =>
        Encode(number.ToString(null, CultureInfo.InvariantCulture));

    /// <summary>0 for anything that is no such number. Allocates nothing, as counts are read in every step.</summary>
    public static T DecodeNumber<T>(string source) where T : struct, INumber<T>
    {
        Span<byte> buffer = stackalloc byte[LongestNumber];
        return source.Length <= LongestNumber && T.TryParse(Decode(source, buffer), CultureInfo.InvariantCulture, out var number)
            ? number
            : T.Zero;
    }

    private static ReadOnlySpan<byte> Decode(string source, Span<byte> buffer)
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
