namespace Tumbleway.Game;

/// <summary>
/// Lies at a price or the end of a game that sleeps, and fills up until it wakes, with a hop. Whoever presses it all the same is told above it,
/// and shown by a hand or the Enter key, that it wakes at once for who presses and holds, or what they lack for it. What lies over the price hides
/// the sign, too.
/// </summary>
public sealed class SleepSign : Component
{
    private const int StepsBetweenLooks = 6;

    /// <summary>From the button's upper right corner to the sign's middle.</summary>
    public Vector2 At;

    /// <summary>From the button's lower right corner to where the finger presses: beside the price, which one wants to read.</summary>
    public Vector2 GripAt;

    /// <summary>From the button's upper right corner to the middle of the words. They stand as far below it where they would hide others above.</summary>
    public Vector2 WordsAt;

    public SceneObject Sign = null!;
    public Image Ring = null!;

    /// <summary>Shows who presses and holds, a glove or the key, and the ring that fills meanwhile.</summary>
    public SceneObject Hand = null!;

    /// <summary>Say the same, or what the player lacks for a price that is too high.</summary>
    public SceneObject Words = null!;

    public SceneObject Glove = null!;
    public SceneObject Key = null!;
    public Image Grip = null!;

    private Button? sleeper;

    protected override void LateStep()
    {
        var there = sleeper is { Exists: true, Owner.IsActiveInWorld: true } ? sleeper : null;
        var left = there?.Sleep ?? 0;
        if (left == 0)
        {
            if (there is { Toll: not Toll.TooMuch })
            {
                there.Owner.GetOrAdd<Hop>().Play();
            }
            sleeper = Clock.StepCount % StepsBetweenLooks == 0 ? Readiness.Sleeper : null;
        }
        var isSeen = left > 0 && !UIManager.instance.Prizes.IsShown && PointerRouter.IsInSight(sleeper!);
        var isExplained = isSeen && (Readiness.Finger.Wished == sleeper || Readiness.Keys.Wished == sleeper);
        Sign.Active = isSeen && sleeper!.Toll != Toll.TooMuch;
        Hand.Active = isExplained && Sign.Active && !EndsGame(sleeper!);
        if (Words.Active != isExplained)
        {
            Words.Active = isExplained && WordsFor(sleeper!) is not null;
            if (Words.Active)
            {
                var (bounds, x) = (sleeper!.Layout.CanvasBounds, sleeper.Layout.CanvasBounds.Max.X + WordsAt.X);
                Words.GetInChildren<Label>()!.Text = WordsFor(sleeper)!;
                Words.Position = new(
                    ClearPlace.Choose(sleeper, Words.Layout().Size, new(x, bounds.Max.Y + WordsAt.Y), new(x, bounds.Min.Y - WordsAt.Y)), 0);
            }
        }
        (Glove.Active, Key.Active) = (!KeyboardControl.IsInUse, KeyboardControl.IsInUse);
        if (isSeen)
        {
            var bounds = sleeper!.Layout.CanvasBounds;
            Sign.Position = new(bounds.Max + At, 0);
            Hand.Position = new(new Vector2(bounds.Max.X, bounds.Min.Y) + GripAt, 0);
            Ring.FillAmount = 1 - left;
            Grip.FillAmount = Clock.RealTime / Readiness.SecondsToInsist % 2;
        }
    }

    private static bool EndsGame(Button button) => button.Owner.Get<Takes>()?.Ends == Stake.Game;

    /// <summary>Null where the button itself tells why nobody can have it.</summary>
    private static string? WordsFor(Button button) =>
        EndsGame(button) ? "RefusalWait" // nobody who wants to go on should be talked into that
        : button.Toll != Toll.TooMuch ? "PriceHold"
        : button.Owner.Get<Takes>()?.Price is var (currency, _)
            ? GameHelper.Format("KeySthNotEnough", GameHelper.GetStrByCHS(ItemManager.instance.GetItem(currency).name)) : null;
}
