namespace Tumbleway.Game;

/// <summary>
/// Where a hand points at something else than the keys, the arrow that leads there is written on it, and then the next one.
/// </summary>
internal readonly record struct KeyGuide(Button Goal, Vector2 Arrow, PointingHand Hand)
{
    public static KeyGuide? Find(KeySpot place, List<KeySpot> spots, KeyStep latest)
    {
        List<Button> buttons = [.. spots.Select(static spot => spot.Button), .. spots.Select(static spot => spot.Previous).OfType<Button>()];
        return PointingHand.Among(buttons) is var (hand, goal) && ArrowTo(goal, place, spots, latest) is { } arrow ? new(goal, arrow, hand) : null;
    }

    private static Vector2? ArrowTo(Button goal, KeySpot place, List<KeySpot> spots, KeyStep latest) =>
        KeySpot.Find(goal, spots) is { } end && end.Button != place.Button ? KeyMap.FirstStep(place, end.Button, spots, latest)
        : !place.IsTurned ? null
        : goal == place.Previous ? -Vector2.UnitX
        : Vector2.UnitX;
}
