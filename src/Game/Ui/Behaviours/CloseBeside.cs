namespace Tumbleway.Game;

/// <summary>
/// On the veil behind a panel: who presses beside a card wants it gone, as by its cross. Over a run, where hands still swipe, it does
/// nothing. Where the whole panel is a button, as in a talk, so is its veil.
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
        else if (!Master.IsAway)
        {
            Exit?.Press();
        }
    }

    void IClickHandler.PointerStrayed() => Exit?.Refuse();
}
