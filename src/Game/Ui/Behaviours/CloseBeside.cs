namespace Tumbleway.Game;

/// <summary>
/// On the veil behind a panel: who presses beside a card wants it gone, as by its cross. Who presses between the card and a button below it
/// has only missed that, and over a run, where hands still swipe, nothing goes by that. Where the whole panel is a button, as in a talk, so is
/// its veil.
/// </summary>
public sealed class CloseBeside : Component, IClickHandler
{
    /// <summary>Otherwise it does what the panel does, or nothing.</summary>
    public bool IsWayOut => Whole is null && !Master.IsAway;

    private Button? Whole => Owner.Parent!.Get<Button>();

    private Button? Exit => PointerRouter.Pressable().Find(button => button.Toll == Toll.Exit && IsOnPanel(button));

    void IClickHandler.PointerClicked(PointerEvent pointer)
    {
        if (Whole is { } whole)
        {
            whole.Press();
        }
        else if (IsWayOut && !HasMissed(pointer.Position))
        {
            Exit?.Press();
        }
        else if (Readiness.Sleepers is [var sleeper, ..])
        {
            sleeper.Refuse();
        }
        else
        {
            // Here is what can be pressed.
            MusicManager.PlayOneShotUI("hint");
            PointerRouter.Pressable().FindAll(IsOnPanel).ForEach(static button => button.Owner.GetOrAdd<Hop>().Play());
        }
    }

    /// <summary>The card is seen from now on, not only from the first press beside it.</summary>
    protected override void Step() => Readiness.Finger.Counts(this);

    protected override void Deactivated() => Readiness.Forget(this);

    private bool IsOnPanel(Button button) => button.Owner.IsWithin(Owner.Parent!);

    private bool HasMissed(Vector2 point) => Owner.Parent!.GetInChildren<Card>()?.Owner.Layout().CanvasBounds is { } card
        && PointerRouter.Pressable().Exists(button => IsOnPanel(button)
            && button.Layout.CanvasBounds is var bounds && bounds.Max.Y < card.Min.Y && card.With(bounds).Contains(point));

    void IClickHandler.PointerStrayed() => Exit?.Refuse();
}
