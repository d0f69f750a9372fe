namespace Tumbleway.Game;

/// <summary>Where each arrow leads: to the nearest that one sees in that direction.</summary>
internal static class KeyMap
{
    /// <summary>How much worse a gap sideways is than one in the arrow's direction: one rather stays in a column, and still more in a row.</summary>
    private const float ColumnCost = 10;
    private const float RowCost = 20;

    /// <summary>Of two in the same row the one in line is next.</summary>
    private const float OffCentreCost = 0.1f;

    /// <summary>Up and down, where rows differ, a thing may lie so much further aside than ahead.</summary>
    private const float MostAside = 2;

    /// <summary>Left and right don't climb to what lies steeper.</summary>
    private const float MostOffRow = 0.5f;

    public static readonly Vector2[] Arrows = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    /// <summary>What an arrow does: it presses one of the two arrows beside what can be turned, or leads to what lies there.</summary>
    /// <returns>One of the two, or none.</returns>
    public static (Button? Turned, KeySpot? Next) Follow(KeySpot from, List<KeySpot> spots, Vector2 arrow, KeyStep latest) =>
        arrow.X != 0 && TurnedFrom(from, spots, arrow) is { } pages
            ? (arrow.X > 0 ? pages.Button : pages.Previous, null)
            : (null, Neighbour(from, spots, arrow, latest) ?? Farther(from, spots, arrow));

    /// <summary>
    /// What left or right turns: the place itself, or where nothing lies on either side of it, the only such place on the screen. From what
    /// belongs to that place, such as a hero's price, an arrow does so as long as nothing lies there. From what the screen is about, beside
    /// which new doors may come, it turns nothing: it leads to them, and before they come to what can be turned.
    /// </summary>
    public static KeySpot? TurnedFrom(KeySpot from, List<KeySpot> spots, Vector2 arrow) =>
        from.IsTurned ? from
        : !from.Button.IsMain && OnlyTurned(spots) is { } pages
            && Neighbour(from, spots, arrow, default) is null
            && (from.Button.IsForPage || Neighbour(from, spots, -arrow, default) is null) ? pages
        : null;

    private static KeySpot? OnlyTurned(List<KeySpot> spots) => spots.FindAll(static spot => spot.IsTurned) is [var only] ? only : null;

    /// <summary>The arrow that turns or leads to a button from here, if one does.</summary>
    public static Vector2? ArrowTo(Button button, KeySpot from, List<KeySpot> spots, KeyStep latest)
    {
        foreach (var arrow in Arrows)
        {
            var (turned, next) = Follow(from, spots, arrow, latest);
            if (turned == button || next?.Button == button || (next is { Previous: { } previous } && previous == button))
            {
                return arrow;
            }
        }
        return null;
    }

    /// <summary>
    /// Where nothing lies in its direction an arrow leads to the nearest on that side, however far off the line it lies. Left and right do so
    /// only from a button that is alone in its row, and down begins a list at its top, as on the next page of a book.
    /// </summary>
    private static KeySpot? Farther(KeySpot from, List<KeySpot> spots, Vector2 arrow)
    {
        if (arrow.X != 0 && from.Button.IsMain && OnlyTurned(spots) is { } pages)
        {
            return pages;
        }
        if (arrow.X != 0 && Neighbour(from, spots, -arrow, default) is not null)
        {
            return null;
        }
        var nearest = spots
            .Where(spot => !(spot.IsTurned && arrow.X != 0) && Vector2.Dot(spot.Bounds.Centre - from.Bounds.Centre, arrow) > Extent(from.Bounds.Size, arrow) / 2)
            .Select(static spot => (KeySpot?)spot)
            .MinBy(spot => Vector2.Distance(spot!.Value.Bounds.Centre, from.Bounds.Centre));
        return nearest is { } row && arrow.Y < 0
            ? spots.Where(spot => AreInOneList(row, spot)).MaxBy(static spot => spot.Bounds.Centre.Y)
            : nearest;
    }

    private static bool AreInOneList(KeySpot one, KeySpot other) =>
        one.Button.Owner.Name == other.Button.Owner.Name && MathF.Abs(one.Bounds.Centre.X - other.Bounds.Centre.X) < 1;

    /// <summary>
    /// Null where nothing lies in that direction. Left and right pass by what they would turn, and nobody comes upon a video beside that.
    /// </summary>
    /// <param name="latest">The way back leads back.</param>
    public static KeySpot? Neighbour(KeySpot from, List<KeySpot> spots, Vector2 direction, KeyStep latest)
    {
        if (WayBack(from, spots, direction, latest) is { } back)
        {
            return back;
        }
        var side = new Vector2(direction.Y, direction.X);
        KeySpot? best = null;
        var bestCost = float.MaxValue;
        var start = direction.X == 0 ? from.Middle : from.Bounds;
        foreach (var spot in spots)
        {
            var (along, aside) = (Gap(from.Bounds, spot.Bounds, direction), Gap(start, direction.X == 0 ? spot.Middle : spot.Bounds, side));
            var ahead = Vector2.Dot(spot.Bounds.Centre - from.Bounds.Centre, direction) - Extent(from.Bounds.Size, direction) / 2;
            var offCentre = MathF.Abs(Vector2.Dot(spot.Bounds.Centre - from.Bounds.Centre, side));
            var cost = along + (direction.X == 0 ? ColumnCost : RowCost) * aside + OffCentreCost * offCentre;
            var liesThere = ahead > 0 && (aside == 0 || along > 0) && aside <= (direction.X == 0 ? MostAside * ahead : MostOffRow * along)
                && !(from.IsTurned && spot.Button.Toll is Toll.Film && offCentre > start.Width / 2);
            if (liesThere && !(spot.IsTurned && direction.X != 0) && spot.Button != from.Button && cost < bestCost)
            {
                (best, bestCost) = (spot, cost);
            }
        }
        return best?.Button.Owner.Get<KeyTrail>() is null ? best : NextOnTrail(from, spots, direction.Y) ?? best;
    }

    /// <summary>Up and down lead on in a column, also where one has come into it from aside.</summary>
    private static KeySpot? WayBack(KeySpot from, List<KeySpot> spots, Vector2 arrow, KeyStep latest) =>
        (latest.To, latest.Arrow) == (from.Button, -arrow) && KeySpot.Find(latest.From, spots) is { } start
            && (arrow.X != 0 || Gap(from.Bounds, start.Bounds, arrow) > 0) ? start : null;

    /// <summary>A road that winds isn't left for a sign farther on, which may lie nearer.</summary>
    private static KeySpot? NextOnTrail(KeySpot from, List<KeySpot> spots, float up)
    {
        var start = from.Button.Owner.Get<KeyTrail>()?.Way;
        return spots.Where(spot => WayTo(spot) > 0).Select(static spot => (KeySpot?)spot).MinBy(spot => WayTo(spot!.Value));

        float? WayTo(KeySpot spot) => (spot.Button.Owner.Get<KeyTrail>()?.Way - start) * up;
    }

    private static float Gap(Rect one, Rect other, Vector2 direction) => MathF.Max(
        0,
        MathF.Abs(Vector2.Dot(other.Centre - one.Centre, direction)) - (Extent(one.Size, direction) + Extent(other.Size, direction)) / 2);

    private static float Extent(Vector2 size, Vector2 direction) => MathF.Abs(Vector2.Dot(size, direction));
}
