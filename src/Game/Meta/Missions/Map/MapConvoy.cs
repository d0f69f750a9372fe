namespace Tumbleway.Game;

/// <summary>What travels along a map's road with the hero, in free places between two levels.</summary>
public sealed class MapConvoy(LevelMapUI map, MapCountry country)
{
    /// <summary>Between the middles of two levels, so that something has its place between them.</summary>
    private const float RoomForTraveller = 150;

    /// <summary>From the middle of a duel, whose button would hide what stands nearer.</summary>
    private const float RoomForDuel = 110;

    private int LevelCount => map.m_listMapButton.Count;

    /// <summary>Between two stands of the hero it is on its way from stop to stop.</summary>
    public void Follow(float step)
    {
        var (from, share) = ((int)MathF.Floor(step), step - MathF.Floor(step));
        var (stops, next) = (StopsFor(from), StopsFor(from + 1));
        foreach (var (index, traveller) in map.Convoy.Where(static traveller => traveller.Active).Index())
        {
            traveller.Layout().At = country.PlaceOf(float.Lerp(stops[index], next[index], share));
        }
    }

    /// <summary>
    /// First those behind the hero, then those far enough ahead not to lie under the hero's pin. Where the levels stand close together, or a
    /// duel waits, comes last.
    /// </summary>
    private float[] StopsFor(int step)
    {
        var free = Enumerable.Range(0, LevelCount).Where(level => !IsBeforeGift(level)).Select(level => level + 0.5f).ToList();
        float[] stops =
            [.. free.Where(stop => stop < step).Reverse(), .. free.Where(stop => stop > step + 1), .. free.Where(stop => stop == step + 0.5f)];
        return [.. stops.OrderBy(IsCrowded)];
    }

    private bool IsCrowded(float stop) =>
        Vector2.Distance(country.PlaceOf(stop - 0.5f), country.PlaceOf(stop + 0.5f)) < RoomForTraveller
        || map.m_listMapButtonTurnbased.Exists(
            duel => duel.Owner.Active && Vector2.Distance(duel.Owner.Layout().At, country.PlaceOf(stop)) < RoomForDuel);

    private bool IsBeforeGift(int level) => (level + 1) % (LevelCount / map.Gifts.Count) == 0;
}
