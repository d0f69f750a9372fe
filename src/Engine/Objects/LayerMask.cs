/*
 * Stores a set of layers in one int, bit n standing for the layer whose value is n, so sets are
 * joined, cut and tested with bit operations.
 */
namespace Tumbleway.Engine;

/// <summary>A set of layers. As text: "Ground Obstacle", "All" or "All -UI".</summary>
public readonly record struct LayerMask(int Bits)
{
    public static LayerMask All => new(-1);
    public static LayerMask None => new(0);

    public static LayerMask Of(params ReadOnlySpan<Layer> layers)
    {
        var mask = None;
        foreach (var layer in layers)
        {
            mask |= layer;
        }
        return mask;
    }

    /// <summary>
    /// Folds the words from left to right, so order counts: "All -UI" gives -1 &amp; ~(1 &lt;&lt;
    /// 5) = -33, whereas "-UI All" gives All. No words give None.
    /// </summary>
    public static LayerMask Parse(string text) => TextValues.Words(text).Aggregate(None, (mask, word) => word switch
    {
        nameof(All) => All,
        nameof(None) => mask,
        ['-', .. var name] => mask.Without(TextValues.Parse<Layer>(name)),
        _ => mask | TextValues.Parse<Layer>(word),
    });

    public bool Contains(Layer layer) => (Bits & (1 << (int)layer)) != 0;

    public LayerMask Without(LayerMask other) => new(Bits & ~other.Bits);

    public static implicit operator LayerMask(Layer layer) => new(1 << (int)layer);

    public static LayerMask operator |(LayerMask a, LayerMask b) => new(a.Bits | b.Bits);
}
