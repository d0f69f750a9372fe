namespace Tumbleway.Game;

/// <summary>
/// A hand that taps on a button. It is away while a <see cref="KeySign"/> says there how one does it by key, while the button sleeps, and
/// while prizes lie over it.
/// </summary>
public sealed class PointingHand : Component
{
    /// <summary>The finger may stand beside its button, so as not to cover a price.</summary>
    private const float Reach = 50;

    private const float KeyScale = 1.9f;

    private const int StepsBetweenLooks = 6;

    private static readonly List<PointingHand> Shown = [];

    static PointingHand() => World.WasReset += () => Replaced = null;

    private bool isOverSleeper;

    /// <summary>By the step after it the keys have said whether they take the hand's place.</summary>
    private long cameIn;

    /// <summary>The one whose place a key has taken.</summary>
    public static PointingHand? Replaced { get; set; }

    /// <summary>The name of the key that does the same: it grows in the place of the hand for who uses keys.</summary>
    [Authored]
    public KeyCap? Key
    {
        get;
        set
        {
            if (field != value)
            {
                field?.Owner.LocalScale = Vector3.One;
                field = value;
            }
        }
    }

    /// <summary>What the latest hand of the top panel taps.</summary>
    public static (PointingHand Hand, Button Button)? Among(List<Button> buttons)
    {
        Shown.RemoveAll(static hand => !hand.Exists);
        var panel = UIManager.instance.GetTopPanel();
        for (var i = Shown.Count - 1; i >= 0; i--)
        {
            if ((panel is null || Shown[i].Owner.IsWithin(panel)) && Shown[i].Under(buttons) is { } button)
            {
                return (Shown[i], button);
            }
        }
        return null;
    }

    protected override void Activated()
    {
        Shown.Add(this);
        cameIn = Clock.StepCount;
        KeyboardControl.LookSoon();
    }

    protected override void Deactivated()
    {
        Shown.Remove(this);
        Key?.Owner.LocalScale = Vector3.One;
    }

    protected override void LateStep()
    {
        if (Clock.StepCount % StepsBetweenLooks == 0)
        {
            isOverSleeper = IsOverSleeper;
        }
        var isKeyCalling = Key is not null && KeyboardControl.IsInUse;
        var isAway = isKeyCalling || Replaced == this || Readiness.IsResting || isOverSleeper || IsBehindPrizes;
        Owner.Require<Group>().Alpha = isAway || Clock.StepCount == cameIn ? 0 : 1;
        Key?.Owner.LocalScale = new(isKeyCalling ? KeyScale : 1);
    }

    private static bool IsBehindPrizes => UIManager.instance.OrNull()?.Prizes.IsShown == true;

    private bool IsOverSleeper => Readiness.Sleepers is { Count: > 0 } sleepers && Under(sleepers) is not null;

    /// <summary>The smallest one within reach.</summary>
    private Button? Under(List<Button> buttons) => buttons
        .Where(button => button.Layout.CanvasBounds.Grown(Reach).Contains(Owner.Position.XY))
        .MinBy(button => (Distance(button), KeyChoices.SizeOf(button)));

    private float Distance(Button button) =>
        button.Layout.CanvasBounds.Contains(Owner.Position.XY) ? 0 : Vector2.Distance(button.Layout.CanvasBounds.Centre, Owner.Position.XY);
}
