namespace Tumbleway.Game;

/// <summary>
/// Presses, drags and closes anything, anywhere, at any moment, and most of all just when something has changed. Between its
/// pranks it plays properly for a while, to get to where there is more to break. It likes best what it has pressed least, so
/// it finds its way to every screen. The same seed does the same mischief.
/// </summary>
public sealed class Monkey(int seed) : Autoplayer
{
    private const int MeanStepsBetweenDeeds = 12;
    private const int LongestFrenzySteps = 90;

    /// <summary>Long enough for countdowns and videos to run out.</summary>
    private const int LongestRestSteps = 12 * Clock.StepsPerSecond;

    private const int LongestGoodSpellSteps = 120 * Clock.StepsPerSecond;

    private static readonly Key[] Keys =
    [
        Key.Left, Key.Right, Key.Up, Key.Down, Key.Space, Key.Enter, Key.Tab, Key.P, Key.E,
        Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4, Key.Z, Key.X, Key.C, Key.B, Key.A, Key.D, Key.M,
    ];

    private readonly Random random = new(seed);
    private readonly Bot betterSelf = new(new BotSettings(Skill: 0.4f));
    private readonly Dictionary<string, int> pressed = [];
    private (GameState State, SceneObject? Panel) lastSeen;
    private (Mood Kind, long Until) mood;

    private enum Mood
    {
        Playful,
        Frenzied,
        Resting,
        Good,
    }

    private Vector2 Anywhere => new Vector2(random.NextSingle(), random.NextSingle()) * Device.ScreenSize;

    protected override void Decide()
    {
        var seen = (Master.GameState, UIManager.instance?.GetTopPanel());
        if (seen != lastSeen && mood.Kind is Mood.Playful or Mood.Resting && random.Next(4) == 0)
        {
            // A run that is only broken off never gets to its opponents and its end.
            var isRun = Master.IsGameRun && random.Next(2) == 0;
            Become(isRun ? Mood.Good : Mood.Frenzied, isRun ? LongestGoodSpellSteps : LongestFrenzySteps);
        }
        else if (seen != lastSeen && mood.Kind == Mood.Playful && random.Next(6) == 0)
        {
            // Some screens, such as the line-up of a race, only go on when they are left alone.
            mood = (Mood.Resting, Clock.StepCount + LongestRestSteps);
        }
        lastSeen = seen;

        switch (Clock.StepCount < mood.Until ? mood.Kind : mood.Kind = Mood.Playful)
        {
            case Mood.Good when !Master.IsGameRun:
                Become(Mood.Playful, 0);
                break;
            case Mood.Good:
                betterSelf.Step();
                break;
            case Mood.Frenzied when random.Next(2) == 0:
                // Two in one step, as when a key and the mouse come together.
                DoMischief();
                DoMischief();
                break;
            case Mood.Playful when random.Next(MeanStepsBetweenDeeds) == 0:
                DoMischief();
                break;
        }
    }

    private void Become(Mood kind, int longestSteps) => mood = (kind, Clock.StepCount + random.Next(longestSteps));

    private void DoMischief()
    {
        World.SetFocus(true);
        switch (random.Next(100))
        {
            case < 30 when PointerRouter.Pressable() is { Count: > 0 } buttons:
                PressNewest(buttons);
                break;
            case < 45:
                Tap(Anywhere);
                break;
            case < 55:
                Drag(Anywhere, Anywhere);
                break;
            case < 87:
                Input.FeedKeyStroke(Keys[random.Next(Keys.Length)]);
                break;
            case < 92:
                Input.FeedKeyStroke(Key.Escape);
                break;
            case < 95:
                World.SetFocus(false);
                break;
            case < 96:
                Become(Mood.Resting, LongestRestSteps);
                break;
            default:
                Become(Mood.Good, LongestGoodSpellSteps);
                break;
        }
    }

    /// <summary>Every other time just any of them, as the newest may do nothing.</summary>
    private void PressNewest(List<Button> buttons)
    {
        var any = buttons[random.Next(buttons.Count)];
        var choice = random.Next(2) == 0 ? any : buttons.MinBy(button => pressed.GetValueOrDefault(button.Owner.Path))!;
        pressed[choice.Owner.Path] = pressed.GetValueOrDefault(choice.Owner.Path) + 1;
        Press(choice);
    }
}
