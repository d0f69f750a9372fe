namespace Tumbleway.Game;

/// <summary>Names a key, as long as the player uses keys: a finger has no use for it.</summary>
public sealed class KeyCap : Element
{
    /// <summary>The hand that shows the same to a finger, and its arrow.</summary>
    public List<Image> InPlaceOf = [];

    private CountdownButton? Countdown => field ??= Owner.GetInParents<CountdownButton>();

    /// <summary>The key of what is only for sale, or can't be used now, does nothing.</summary>
    private bool IsIdle => Countdown is { Seating: Seating.Status or Seating.Rest } || Countdown?.Owner.Get<Button>() is { Shortcuts.Length: 0 } or { IsPale: true };

    protected override void Activated() => Refresh();

    protected override void Step() => Refresh();

    private void Refresh()
    {
        Owner.Require<Group>().Alpha = KeyboardControl.IsInUse && !IsIdle ? 1 : 0;
        foreach (var picture in InPlaceOf)
        {
            picture.Alpha = KeyboardControl.IsInUse ? 0 : 1;
        }
    }
}
