namespace Tumbleway.Game;

/// <summary>Names a key, as long as the player uses keys: a finger has no use for it.</summary>
public sealed class KeyCap : Element
{
    /// <summary>The hand that shows the same to a finger.</summary>
    public Image? InPlaceOf;

    private CountdownButton? Button => field ??= Owner.GetInParents<CountdownButton>();

    protected override void Activated() => Refresh();

    protected override void Step() => Refresh();

    private void Refresh()
    {
        Owner.Require<Group>().Alpha = KeyboardControl.IsInUse && Button?.Seating is not (Seating.Status or Seating.Rest) ? 1 : 0;
        InPlaceOf?.Alpha = KeyboardControl.IsInUse ? 0 : 1;
    }
}
