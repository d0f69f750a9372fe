namespace Tumbleway.Game;

/// <summary>What travels along a map's road with the hero: on the road where that is free, or else beside it.</summary>
public sealed class MapConvoy(LevelMapUI map, MapCountry country)
{
    /// <summary>So many units beside the road count for as far from the hero as the next level.</summary>
    private const float UnitsToALevel = 70;

    private const int StopsToALevel = 4;

    /// <summary>Units from the middle of the road.</summary>
    private static readonly float[] Aside = [0, 60, -60, 90, -90, 120, -120, 150, -150, 180, -180];

    /// <summary>A traveller with the words below it.</summary>
    private static readonly Rect Room = Rect.Around(new(0, -10), new(112, 116));

    /// <summary>The hero's pin, whichever way it leans.</summary>
    private static readonly Rect RoomForPin = Rect.Around(new(0, 110), new(210, 160));

    /// <summary>Where they stand while the hero is at a level: near, and on nothing that one reads or presses.</summary>
    public List<Vector2> PlacesAt(int step)
    {
        List<Rect> taken = [.. Obstacles(), RoomForPin.Moved(country.PlaceOf(step))];
        var stops = StopsNear(step).ToList();
        List<Vector2> places = [];
        while (places.Count < map.Convoy.Count)
        {
            var place = stops.MinBy(stop => (taken.Sum(Room.Moved(stop.Place).SharedArea), stop.Way)).Place;
            places.Add(place);
            taken.Add(Room.Moved(place));
        }
        return places;
    }

    public void Stand(List<Vector2> places) => Stand(places, places, share: 0);

    /// <summary>They have come a share of the way from some places to others.</summary>
    public void Stand(List<Vector2> from, List<Vector2> to, float share)
    {
        foreach (var (index, traveller) in map.Convoy.Index())
        {
            traveller.Layout().At = Vector2.Lerp(from[index], to[index], share);
        }
    }

    private IEnumerable<Rect> Obstacles() => map.Owner.GetAllInChildren<Component>()
        .Where(part => part is Button or Label or UILevelStar && !map.Convoy.Exists(part.Owner.IsWithin))
        .Select(static part => part.Owner.Layout().CanvasBounds)
        .Concat(map.m_listMapButton.Select(static level => level.Kind.Layout().CanvasBounds));

    private IEnumerable<(Vector2 Place, float Way)> StopsNear(int step)
    {
        for (var stop = 0; stop <= (map.m_listMapButton.Count - 1) * StopsToALevel; stop++)
        {
            var level = (float)stop / StopsToALevel;
            var place = country.PlaceOf(level);
            var ahead = Vector2.Normalize(country.PlaceOf(level + 0.1f) - country.PlaceOf(level - 0.1f));
            foreach (var aside in Aside)
            {
                var beside = place + new Vector2(ahead.Y, -ahead.X) * aside;
                if (Room.Moved(beside) is var room && room.Within(Canvas.Area) == room)
                {
                    yield return (beside, MathF.Abs(level - step) * UnitsToALevel + MathF.Abs(aside));
                }
            }
        }
    }
}
