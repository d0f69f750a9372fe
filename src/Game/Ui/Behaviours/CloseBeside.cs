namespace Tumbleway.Game;

/// <summary>
/// On the veil behind a panel: who presses beside a card wants it gone, as by its cross. Who presses between the card and a button below it
/// has only missed that. Over a run, where hands still swipe, it does nothing. Where the whole panel is a button, as in a talk, so is its veil.
/// </summary>
public sealed class CloseBeside : Component, IClickHandler
{
    /// <summary>Otherwise it does what the panel does.</summary>
    public bool IsWayOut => Whole is null;

    private Button? Whole => Owner.Parent!.Get<Button>();

    private Button? Exit => PointerRouter.Pressable().Find(button => button.Toll == Toll.Exit && button.Owner.IsWithin(Owner.Parent!));

    void IClickHandler.PointerClicked(PointerEvent pointer)
    {
        if (Whole is { } whole)
        {
            whole.Press();
        }
        else if (!Master.IsAway && !HasMissed(pointer.Position))
        {
            Exit?.Press();
        }
    }

    private bool HasMissed(Vector2 point) => Owner.Parent!.GetInChildren<Card>()?.Owner.Layout().CanvasBounds is { } card
        && PointerRouter.Pressable().Exists(button => button.Owner.IsWithin(Owner.Parent!)
            && button.Layout.CanvasBounds is var bounds && bounds.Max.Y < card.Min.Y && card.With(bounds).Contains(point));

    void IClickHandler.PointerStrayed() => Exit?.Refuse();
}
