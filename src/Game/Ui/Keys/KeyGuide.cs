namespace Tumbleway.Game;

/// <summary>
/// The keys begin at what is free. Where a hand points at something else, or nothing free leads on, one press of the arrow
/// that is written there leads to it.
/// </summary>
/// <param name="IsBesideExit">The keys stand at the way out.</param>
internal readonly record struct KeyGuide(Button Goal, Vector2 Arrow, PointingHand? Hand, bool IsBesideExit)
{
    /// <param name="place">Where the keys stand by themselves.</param>
    /// <param name="spent">What the player went to before, and can't have again. Something else may still be had.</param>
    public static KeyGuide? Find(Button place, List<Button> buttons, Button? spent)
    {
        var pointed = PointingHand.Among(buttons);
        var leadsOn = spent is null && KeyChoices.WayOn(buttons) is { } wayOn && !KeyChoices.IsWayOut(wayOn);
        var goal = pointed?.Button ?? (leadsOn ? null : KeyChoices.ForSale(buttons, spent));
        return goal is null || goal == place ? null : new(goal, ArrowTo(goal, place), pointed?.Hand, KeyChoices.IsWayOut(place));
    }

    /// <summary>Left and right stay for the pages where there are some.</summary>
    private static Vector2 ArrowTo(Button goal, Button place)
    {
        var way = goal.Layout.CanvasBounds.Centre - place.Layout.CanvasBounds.Centre;
        var isAside = KeyMap.TurnsPages(goal) || (KeyMap.Pages is null && MathF.Abs(way.X) > MathF.Abs(way.Y));
        return isAside ? new(MathF.CopySign(1, way.X), 0) : new(0, way.Y > place.Layout.Height / 2 ? 1 : -1);
    }
}
