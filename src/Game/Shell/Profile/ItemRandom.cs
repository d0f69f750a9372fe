namespace Tumbleway.Game;

/// <summary>A power-up that may lie on the road, with its share of all; the shares add up to 1.</summary>
[Inline]
public sealed class ItemRandom
{
    public int id;
    public float probability;
}
