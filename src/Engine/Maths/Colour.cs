/*
 * Holds a colour as four floats and converts it from and to text, bytes and vectors. Blending and
 * multiplying go through Vector4, so alpha is treated like the other parts. The parts are not
 * limited when a colour is made; only ToBytes brings them into 0 to 1.
 */
using System.Globalization;

namespace Tumbleway.Engine;

/// <summary>A colour as it should look (sRGB), each part from 0 to 1. As text: "#FF8260", "#FF826080" or "1 0.5 0.4 1".</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static Colour White => new(1, 1, 1);
    public static Colour Black => new(0, 0, 0);
    public static Colour Clear => new(0, 0, 0, 0);

    public static Colour FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static Colour FromVector(Vector4 parts) => new(parts.X, parts.Y, parts.Z, parts.W);

    public static Colour Parse(string text)
    {
        if (!text.StartsWith('#'))
        {
            return TextValues.Numbers(text) switch
            {
                [var r, var g, var b] => new Colour(r, g, b),
                [var r, var g, var b, var a] => new Colour(r, g, b, a),
                _ => throw new FormatException($"'{text}' is no colour"),
            };
        }
        // Six digits get a full alpha, so "#FF8260" is read as FF8260FF. Red is then in the
        // highest byte and alpha in the lowest.
        var digits = text.Length == 7 ? text[1..] + "FF" : text[1..];
        return digits.Length == 8 && uint.TryParse(digits, NumberStyles.HexNumber, null, out var bits)
            ? FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits)
            : throw new FormatException($"'{text}' is no colour");
    }

    /// <summary>
    /// The share is held within 0 to 1, so the result never goes past either colour.
    /// </summary>
    public static Colour Blend(Colour from, Colour to, float share) =>
        FromVector(Vector4.Lerp(from.ToVector(), to.ToVector(), Maths.Clamp01(share)));

    public static Colour operator *(Colour a, Colour b) => FromVector(a.ToVector() * b.ToVector());

    public Vector4 ToVector() => new(R, G, B, A);

    public (byte R, byte G, byte B, byte A) ToBytes() => (ToByte(R), ToByte(G), ToByte(B), ToByte(A));

    /// <summary>
    /// The cast cuts off the fraction, so adding a half rounds to the nearest: 0.5 gives 127.5 +
    /// 0.5 = 128.
    /// </summary>
    private static byte ToByte(float part) => (byte)(Maths.Clamp01(part) * 255 + 0.5f);
}
