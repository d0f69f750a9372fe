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

    /// <summary>Where a row ends, they do as long as it lies hardly more up or down than aside.</summary>
    private const float MostOffSide = 1.2f;

    /// <summary>What ends within this share of the way to another is much nearer.</summary>
    private const float PassedShare = 0.5f;

    public static readonly Vector2[] Arrows = [Vector2.UnitY, -Vector2.UnitY, -Vector2.UnitX, Vector2.UnitX];

    /// <summary>What an arrow does: it presses one of the two arrows beside what can be turned, or leads to what lies there.</summary>
    /// <returns>One of the two, or none.</returns>
    public static (Button? Turned, KeySpot? Next) Follow(KeySpot from, List<KeySpot> spots, Vector2 arrow, KeyStep latest)
    {
        var next = Neighbour(from, spots, arrow, latest) ?? Farther(from, spots, arrow);
        var pages = arrow.X == 0 ? null : from.Button.IsMain && next is { IsTurned: true } ? next : TurnedFrom(from, spots, arrow);
        return pages is { } turned ? (arrow.X > 0 ? turned.Button : turned.Previous, null) : (null, next);
    }

    /// <summary>
    /// What left or right turns: the place itself, or from above or below it, where nothing lies on either side, the only such place on the
    /// screen. From what belongs to that place, such as a hero's price, an arrow does so as long as nothing lies there. From what the screen is
    /// about it leads to the doors beside that, and turns something only where there are none.
    /// </summary>
    public static KeySpot? TurnedFrom(KeySpot from, List<KeySpot> spots, Vector2 arrow) =>
        from.IsTurned ? from
        : !from.Button.IsMain && OnlyTurned(spots) is { } pages
            && Gap(from.Bounds, pages.Middle, Vector2.UnitX) == 0 && Neighbour(from, spots, arrow, default) is null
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
    /// from a button that is alone in its row, and from the end of one to what isn't steep; from the way on they pass by a winding road, if they
    /// can. Before that they come to what can be turned, if it lies there, and down begins a list at its top, as on the next page of a book.
    /// </summary>
    private static KeySpot? Farther(KeySpot from, List<KeySpot> spots, Vector2 arrow)
    {
        if (arrow.X != 0 && OnlyTurned(spots) is { } pages
            && (from.Button.IsMain || Vector2.Dot(pages.Bounds.Centre - from.Bounds.Centre, arrow) >= 0))
        {
            return pages;
        }
        var isInRow = arrow.X != 0 && Neighbour(from, spots, -arrow, default) is not null;
        var nearest = spots
            .Where(spot => !(spot.IsTurned && arrow.X != 0) && Vector2.Dot(spot.Bounds.Centre - from.Bounds.Centre, arrow) > Extent(from.Bounds.Size, arrow) / 2)
            .Where(spot => !isInRow || !IsSteep(spot.Bounds.Centre - from.Bounds.Centre))
            .Select(static spot => (KeySpot?)spot)
            .MinBy(spot => (
                arrow.X != 0 && from.Button.Toll == Toll.On && IsOnTrail(spot!.Value),
                Vector2.Distance(spot!.Value.Bounds.Centre, from.Bounds.Centre)));
        return nearest is { } row && arrow.Y < 0
            ? spots.Where(spot => AreInOneList(row, spot)).MaxBy(static spot => spot.Bounds.Centre.Y)
            : nearest;
    }

    private static bool IsOnTrail(KeySpot spot) => spot.Button.Owner.Get<KeyTrail>() is not null;

    private static bool IsSteep(Vector2 way) => MathF.Abs(way.Y) > MostOffSide * MathF.Abs(way.X);

    private static bool AreInOneList(KeySpot one, KeySpot other) =>
        one.Button.Owner.Name == other.Button.Owner.Name && MathF.Abs(one.Bounds.Centre.X - other.Bounds.Centre.X) < 1;

    /// <summary>Null where nothing lies in that direction. Left and right pass by what they would turn.</summary>
    /// <param name="latest">The way back leads back.</param>
    public static KeySpot? Neighbour(KeySpot from, List<KeySpot> spots, Vector2 direction, KeyStep latest)
    {
        List<Sight> ahead = [.. spots.Select(spot => Look(from, spot, direction)).OfType<Sight>()];
        var next = ahead.Count > 0 ? ahead.MinBy(static thing => thing.Cost) : default;
        if (WayBack(from, spots, direction, latest) is { } back)
        {
            // It doesn't lead aslant past what lies straight above or below.
            var passes = direction.X == 0 && next.Aside == 0 && Look(from, back, direction) is { Aside: > 0 } aslant && next.EndsBefore(aslant.Along);
            if (!passes)
            {
                return back;
            }
        }
        if (ahead.Count == 0)
        {
            return null;
        }
        if (IsOnTrail(next.Spot))
        {
            return NextOnTrail(from, spots, direction.Y) ?? next.Spot;
        }
        var isOnTrail = IsOnTrail(from);
        if (isOnTrail && direction.X == 0 && NextOnTrail(from, spots, direction.Y) is { Bounds: var sign } onward
            && Gap(from.Bounds, sign, direction) + sign.Height <= next.Along)
        {
            return onward; // the road winds, and the next sign lies aside, but before that
        }
        var leadsStraight = direction.X != 0 || isOnTrail;
        return leadsStraight ? next.Spot : ahead.Where(thing => thing == next || IsPassed(thing, next)).MinBy(thing => (thing == next, thing.Cost)).Spot;
    }

    /// <summary>Null for what doesn't lie in that direction.</summary>
    private static Sight? Look(KeySpot from, KeySpot spot, Vector2 direction)
    {
        var isUpright = direction.X == 0;
        if (spot.Button == from.Button || (spot.IsTurned && !isUpright))
        {
            return null;
        }
        var side = new Vector2(direction.Y, direction.X);
        var way = spot.Bounds.Centre - from.Bounds.Centre;
        var along = Gap(from.Bounds, spot.Bounds, direction);
        var aside = Gap(isUpright ? from.Middle : from.Bounds, isUpright ? spot.Middle : spot.Bounds, side);
        var ahead = Vector2.Dot(way, direction) - Extent(from.Bounds.Size, direction) / 2;
        var liesThere = ahead > 0 && (aside == 0 || along > 0) && aside <= (isUpright ? MostAside * ahead : MostOffRow * along);
        var cost = along + (isUpright ? ColumnCost : RowCost) * aside + OffCentreCost * MathF.Abs(Vector2.Dot(way, side));
        return liesThere ? new(spot, along, aside, cost) : null;
    }

    /// <summary>Up and down don't cross half a screen to the next in a column, past what stands near on either side.</summary>
    private static bool IsPassed(Sight thing, Sight next) =>
        thing.EndsBefore(PassedShare * next.Along) && thing.Aside <= thing.Along
            && !thing.Spot.IsTurned && !IsOnTrail(thing.Spot);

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

    /// <summary>What lies ahead, how far in the arrow's direction and aside of it.</summary>
    private readonly record struct Sight(KeySpot Spot, float Along, float Aside, float Cost)
    {
        /// <summary>Up or down.</summary>
        public bool EndsBefore(float along) => Along + Spot.Bounds.Height <= along;
    }
}
