namespace Tumbleway.Game;

/// <summary>Ticks off what a button has just sold, where the finger is, and then offers what comes next. So whoever presses twice buys one.</summary>
public sealed class Tick : Component
{
    private Action? offerNext;

    public bool IsShown => offerNext is not null;

    private Button Button => field ??= Owner.Require<Button>();

    public void Show(Action offerNext)
    {
        this.offerNext = offerNext;
        Button.IsDone = true;
        Button.BecomeBadge(false);
        Button.Dress(Toll.Free, "", "check", "green");
        this.CancelCall(nameof(End));
        this.CallAfter(Readiness.SecondsToLook, End);
    }

    /// <summary>Whoever has turned to something else needn't wait for it.</summary>
    public void End()
    {
        var offer = offerNext;
        offerNext = null;
        Button.IsDone = false;
        offer?.Invoke();
    }
}
