namespace Tumbleway.Game;

/// <summary>
/// Mixes colours of the air. Mixed evenly, opposite ones such as peach and mint would make a sky of khaki and grey.
/// </summary>
public static class SkyMix
{
    /// <summary>How much brighter the mist is through which one colour eases into its opposite.</summary>
    private const float MistLight = 0.65f;

    /// <summary>How much alike two hues are, from -1 to 1, when the one takes on nothing of the other, and when it takes on the whole tint.</summary>
    private const float Opposite = -0.6f;
    private const float Alike = 0.6f;

    /// <summary>On the way from one colour to the other: what it loses in strength it gains in light.</summary>
    public static Vector4 Ease(Vector4 from, Vector4 to, float share)
    {
        var mixed = Vector4.Lerp(from, to, share);
        var lost = Maths.Blend(Hue(from).Length(), Hue(to).Length(), share) - Hue(mixed).Length();
        return mixed + new Vector4(new Vector3(lost * MistLight), 0);
    }

    /// <summary>The further the tint is from the colour's own hue, the less it takes on.</summary>
    public static Vector4 Tint(Vector4 colour, Vector4 tint, float share)
    {
        var (own, other) = (Hue(colour), Hue(tint));
        var strength = own.Length() * other.Length();
        var alike = strength > 0 ? Vector3.Dot(own, other) / strength : Alike;
        return Vector4.Lerp(colour, tint, share * Maths.Clamp01((alike - Opposite) / (Alike - Opposite)));
    }

    /// <summary>What tells a colour from the grey that is as bright; the longer, the stronger it is.</summary>
    private static Vector3 Hue(Vector4 colour) => colour.AsVector3() - new Vector3((colour.X + colour.Y + colour.Z) / 3);
}
