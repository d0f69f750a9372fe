namespace Tumbleway.Game;

/// <summary>Where each arrow leads: to the nearest that one sees in that direction.</summary>
internal static class KeyMap
{
    /// <summary>How much worse a gap sideways is than one in the arrow's direction.</summary>
    private const float SidewaysCost = 2;

    /// <summary>Of two in the same row the one in line is next.</summary>
    private const float OffCentreCost = 0.1f;

    /// <summary>What lies further aside than ahead isn't in that direction; up and down, where rows differ, twice as far.</summary>
    private static readonly Vector2 MostAside = new(1, 2);

    private static readonly Vector2[] Arrows = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    /// <summary>Null where nothing lies in that direction.</summary>
    /// <param name="latest">The way back leads back.</param>
    public static KeySpot? Neighbour(KeySpot from, List<KeySpot> spots, Vector2 direction, KeyStep latest)
    {
        if ((latest.To, latest.Arrow) == (from.Button, -direction) && KeySpot.Find(latest.From, spots) is { } start)
        {
            return start;
        }
        var side = new Vector2(direction.Y, direction.X);
        KeySpot? best = null;
        var bestCost = float.MaxValue;
        foreach (var spot in spots)
        {
            var (along, aside) = (Gap(from.Bounds, spot.Bounds, direction), Gap(from.Bounds, spot.Bounds, side));
            var ahead = Vector2.Dot(spot.Bounds.Centre - from.Bounds.Centre, direction) - Extent(from.Bounds.Size, direction) / 2;
            var cost = along + SidewaysCost * aside + OffCentreCost * MathF.Abs(Vector2.Dot(spot.Bounds.Centre - from.Bounds.Centre, side));
            var liesThere = ahead > 0 && (aside == 0 || along > 0) && aside <= Extent(MostAside, direction) * ahead;
            if (liesThere && spot.Button != from.Button && cost < bestCost)
            {
                (best, bestCost) = (spot, cost);
            }
        }
        return best;
    }

    /// <summary>The arrow to press first on the way from one place to another; null if no arrows lead there.</summary>
    public static Vector2? FirstStep(KeySpot from, Button to, List<KeySpot> spots, KeyStep latest)
    {
        List<(KeySpot Spot, Vector2 First)> reached = [(from, default)];
        for (var i = 0; i < reached.Count; i++)
        {
            var (spot, first) = reached[i];
            if (spot.Button == to)
            {
                return first;
            }
            foreach (var arrow in Arrows)
            {
                if (!(spot.IsTurned && arrow.X != 0) && Neighbour(spot, spots, arrow, latest) is { } next
                    && !reached.Exists(known => known.Spot.Button == next.Button))
                {
                    reached.Add((next, i == 0 ? arrow : first));
                }
            }
        }
        return null;
    }

    private static float Gap(Rect one, Rect other, Vector2 direction) => MathF.Max(
        0,
        MathF.Abs(Vector2.Dot(other.Centre - one.Centre, direction)) - (Extent(one.Size, direction) + Extent(other.Size, direction)) / 2);

    private static float Extent(Vector2 size, Vector2 direction) => MathF.Abs(Vector2.Dot(size, direction));
}
