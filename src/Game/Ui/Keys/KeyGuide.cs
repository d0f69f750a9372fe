namespace Tumbleway.Game;

/// <summary>
/// Where a hand taps on something that a key presses or leads to now, that key is written there in its place. Over what lies farther away
/// there is neither: a hand and the Enter key at different buttons would tell two things at once.
/// </summary>
/// <param name="Arrow">Zero where the keys stand at the goal, and Enter presses it. Null for what lies farther away.</param>
internal readonly record struct KeyGuide(Button Goal, Vector2? Arrow, PointingHand Hand)
{
    public static KeyGuide? Find(KeySpot place, List<KeySpot> spots, KeyStep latest)
    {
        List<Button> buttons = [.. spots.Select(static spot => spot.Button), .. spots.Select(static spot => spot.Previous).OfType<Button>()];
        return PointingHand.Among(buttons) is var (hand, goal)
            ? new(goal, KeyMap.ArrowTo(goal, place, spots, latest) ?? (goal == place.Button ? Vector2.Zero : null), hand)
            : null;
    }
}
