namespace Tumbleway.Game;

/// <summary>
/// The keys begin at what is free. Where a hand points at something else, or nothing free leads on, the arrow that leads there is written
/// on it, and then the next one.
/// </summary>
/// <param name="IsBesideExit">The keys stand at the way out.</param>
internal readonly record struct KeyGuide(Button Goal, Vector2 Arrow, PointingHand? Hand, bool IsBesideExit)
{
    /// <param name="spent">What the player went to before, and can't have again. Something else may still be had.</param>
    public static KeyGuide? Find(Button place, List<Button> buttons, Button? spent)
    {
        var pointed = PointingHand.Among(buttons);
        var leadsOn = spent is null && KeyChoices.WayOn(buttons) is { } wayOn && !KeyChoices.IsWayOut(wayOn);
        var goal = pointed?.Button ?? (leadsOn ? null : KeyChoices.ForSale(buttons, spent));
        return goal is not null && ArrowTo(goal, place, buttons) is { } arrow
            ? new(goal, arrow, pointed?.Hand, KeyChoices.IsWayOut(place))
            : null;
    }

    private static Vector2? ArrowTo(Button goal, Button place, List<Button> buttons) =>
        KeyPager.PlaceOf(goal) is var end && end != place ? KeyMap.FirstStep(place, end, buttons)
        : !KeyPager.IsPlace(goal) ? null
        : goal.Toll == Toll.Next ? Vector2.UnitX
        : -Vector2.UnitX;
}
