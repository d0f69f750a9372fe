namespace Tumbleway.Game;

/// <summary>A colour of four bytes, as road files store it. The road's shader reads its alpha as gloss.</summary>
public readonly record struct Colour32(byte R, byte G, byte B, byte A)
{
    public static Colour32 White => new(255, 255, 255, 255);

    public static Colour32 From(Colour colour)
    {
        var (r, g, b, a) = colour.ToBytes();
        return new(r, g, b, a);
    }

    public static Colour32 Parse(string text) => From(Colour.Parse(text));

    public static Colour32 Lerp(Colour32 from, Colour32 to, float t) => From(MathUtils.Lerp(from.ToColour(), to.ToColour(), t));

    public Colour ToColour() => Colour.FromBytes(R, G, B, A);
}
