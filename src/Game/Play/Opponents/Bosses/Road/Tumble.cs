namespace Tumbleway.Game;

/// <summary>
/// The last blow throws a boss back along the road. It bounces, each time lower, and lies where the closing scene finds it.
/// </summary>
/// <param name="bounce">How high it bounces, as a share of what a boss does.</param>
internal sealed class Tumble(Vector3 from, Vector3 to, float bounce = 1)
{
    private const float Seconds = 1.3f;

    /// <summary>When each hop ends, as a share of the whole, and its height.</summary>
    private static readonly (float End, float Height)[] Hops = [(0.58f, 3.4f), (0.86f, 1.2f), (1, 0.3f)];

    private float passed;
    private int hop;

    public bool IsOver => hop >= Hops.Length;

    /// <param name="hasBounced">It touches the road.</param>
    public Vector3 Step(out bool hasBounced)
    {
        passed = MathF.Min(1, passed + Clock.Delta / Seconds);
        hasBounced = !IsOver && passed >= Hops[hop].End;
        hop += hasBounced ? 1 : 0;
        var place = Vector3.Lerp(from, to, passed);
        if (IsOver)
        {
            return place;
        }
        var start = hop == 0 ? 0 : Hops[hop - 1].End;
        var share = (passed - start) / (Hops[hop].End - start);
        return place + Vector3.UnitY * (4 * bounce * Hops[hop].Height * share * (1 - share));
    }
}
