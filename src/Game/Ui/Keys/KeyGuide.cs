namespace Tumbleway.Game;

/// <summary>Where a hand points at something else than the keys, the arrow that leads there is written on it, and then the next one.</summary>
internal readonly record struct KeyGuide(Button Goal, Vector2 Arrow, PointingHand Hand)
{
    public static KeyGuide? Find(KeySpot place, List<KeySpot> spots, KeyStep latest)
    {
        if (PointingHand.Among(spots.ConvertAll(static spot => spot.Button)) is not var (hand, goal))
        {
            return null;
        }
        var arrow = goal != place.Button ? KeyMap.FirstStep(place, goal, spots, latest) : null;
        return arrow is { } found ? new(goal, found, hand) : null;
    }
}
