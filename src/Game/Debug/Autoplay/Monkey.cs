namespace Tumbleway.Game;

/// <summary>Presses, drags and closes anything, anywhere, at any moment. The same seed does the same mischief.</summary>
public sealed class Monkey(int seed) : Autoplayer
{
    private const int MeanStepsBetweenDeeds = 12;

    private static readonly Key[] Keys = [Key.Left, Key.Right, Key.Up, Key.Down, Key.Space, Key.Enter, Key.Tab, Key.Digit1, Key.Digit2, Key.Digit3];

    private readonly Random random = new(seed);
    private long restsUntil;

    private Vector2 Anywhere => new Vector2(random.NextSingle(), random.NextSingle()) * Device.ScreenSize;

    protected override void Decide()
    {
        if (Clock.StepCount < restsUntil || random.Next(MeanStepsBetweenDeeds) > 0)
        {
            return;
        }
        World.SetFocus(true);
        switch (random.Next(100))
        {
            case < 30 when PointerRouter.Pressable() is { Count: > 0 } buttons:
                Press(buttons[random.Next(buttons.Count)]);
                break;
            case < 45:
                Tap(Anywhere);
                break;
            case < 65:
                Drag(Anywhere, Anywhere);
                break;
            case < 90:
                Input.FeedKeyStroke(Keys[random.Next(Keys.Length)]);
                break;
            case < 95:
                Input.FeedKeyStroke(Key.Escape);
                break;
            case < 96:
                World.SetFocus(false);
                break;
            default:
                // Long enough for countdowns and videos to run out.
                restsUntil = Clock.StepCount + random.Next(12 * Clock.StepsPerSecond);
                break;
        }
    }
}
