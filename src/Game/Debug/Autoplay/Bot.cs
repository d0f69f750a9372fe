namespace Tumbleway.Game;

/// <summary>Plays as a sensible player does, run after run, and spends what it earns.</summary>
public sealed class Bot(BotSettings settings) : Autoplayer
{
    private const float MenuThinking = 4;

    /// <summary>Even the quickest lets a video run out before its patience ends.</summary>
    private const float LeastThinking = 0.5f;

    /// <summary>How much longer than its reaction takes it waits from one press of space to the next.</summary>
    private const float CalmSeconds = 0.4f;

    private const int PropThinkingSteps = 60;

    /// <summary>From one look at the props that it carries to the next.</summary>
    private const int PropUseSteps = 2400;

    /// <summary>
    /// A screen on which nothing is left to take is closed after that many seconds. A video is over by then, and so is a race's
    /// line-up.
    /// </summary>
    private const float Patience = 16;

    /// <summary>Buttons in the order of liking.</summary>
    private static readonly string[] UsualAnswers = ["Continue", "OK", "Relay/Answers/Go", "Decline", "Go", "Buttons/Sweep", "Fight", "Start"];

    private static readonly Key[] DuelKeys = [Key.Left, Key.Up, Key.Right];

    private readonly Steering steering = new(settings);
    private readonly Outings outings = new(settings.Runs);
    private float nextPress;
    private float nextSlash;
    private float nextCut;
    private bool hasGotUp;

    /// <summary>Whether it has seen that what comes just now had better be left alone.</summary>
    private bool? holdsBack;
    private float lastSuccess;

    private static string? Panel => UIManager.instance?.GetTopPanel()?.TemplateName;

    protected override void Decide()
    {
        if (Master.IsGameRun)
        {
            lastSuccess = Clock.RealTime;
        }
        // A stroke takes two steps. Pressed in each, keys would queue up, and later moves come too late.
        var mayPress = Clock.StepCount % 2 == 0;
        if (AskedGesture() is null && Master.IsGameRun && PlayerControl.Instance is { } hero)
        {
            if (LevelModelManager.Instance is { IsEnemyLevel: true })
            {
                if (settings.IsCurious && Clock.StepCount % PropUseSteps == 0 && Treat.NextProp() is { } power)
                {
                    Input.FeedKeyStroke(power);
                }
                Slash(hero);
            }
            else if (LevelModelManager.Instance is { IsTurnBased: true })
            {
                Duel();
            }
            else if (mayPress && !hero.ISMechaState && GameRunUI.instance.OrNull()?.Skateboard.IsReady == true)
            {
                Input.FeedKeyStroke(Key.B);
            }
            else if (mayPress && !hero.ISMechaState && GameRunUI.instance.OrNull()?.m_skillUI.m_buttonSkillMech is { IsReady: true })
            {
                Input.FeedKeyStroke(Key.X);
            }
            else if (DataController.IsRace && GameRunUI.instance is { Energy.FullEnergy.Active: true })
            {
                TryPress("Boost");
            }
            else if (CuterItem.Current is { isCanCut: true })
            {
                CutMelon();
            }
            else if (settings.IsCurious && Clock.StepCount % PropUseSteps == 0 && Treat.NextProp() is { } prop)
            {
                Input.FeedKeyStroke(prop);
            }
            else if (hero.characterData.canUseBufferItem() && Clock.StepCount % PropThinkingSteps == 0)
            {
                Input.FeedKeyStroke(Key.Space);
            }
            else if (mayPress && steering.Decide(hero) is { } key)
            {
                Input.FeedKeyStroke(key);
            }
        }
        else if (Clock.RealTime >= nextPress)
        {
            nextPress = Clock.RealTime + MathF.Max(LeastThinking, MenuThinking * settings.ReactionTime);
            Answer();
        }
    }

    private static Key? AskedGesture()
    {
        var asked = PlebManager.Instance?.tutorial is { isPause: true } lesson ? lesson.AwaitedGesture
            : TutorialManager.instance is { IsTutorial: true, isEnableInput: true } tutorial ? tutorial.curGesture
            : Gesture.None;
        return asked switch
        {
            Gesture.Left => Key.Left,
            Gesture.Right => Key.Right,
            Gesture.Up => Key.Up,
            Gesture.Down => Key.Down,
            _ => null,
        };
    }

    /// <summary>One stroke after another, each across the nearest target; a poor player often misses.</summary>
    private void Slash(PlayerControl hero)
    {
        if (settings.Slashes == SlashHabit.SwipesAnywhere && Clock.Time >= nextSlash)
        {
            nextSlash = Clock.Time + 2 * settings.ReactionTime;
            Drag(Anywhere(), Anywhere());
        }
        if (Clock.Time >= nextSlash && settings.Slashes == SlashHabit.HammersKeys)
        {
            nextSlash = Clock.Time + settings.ReactionTime;
            Input.FeedKeyStroke(Key.Space);
        }
        if (Clock.Time < nextSlash || hero.Slash.NearestPlace() is not { } place || HoldsBack(hero))
        {
            return;
        }
        nextSlash = Clock.Time + settings.ReactionTime;
        if (settings.Slashes == SlashHabit.UsesKeys)
        {
            SlashByKey();
            return;
        }
        var stroke = new Vector2(Chance.Happens(0.5f) ? 110 : -110, 30);
        var miss = Chance.Happens(settings.Skill) ? Vector2.Zero : new Vector2(0, 150);
        Drag(place + miss - stroke, place + miss + stroke);
    }

    private bool HoldsBack(PlayerControl hero)
    {
        if (TouchMeNot.IsComing && hero.Slash.NearestTarget()?.Owner is { } target
            && (target.GetInParents<TouchMeNot>() is not null || target.GetInParents<BossControl>() is not null))
        {
            return holdsBack ??= Chance.Happens(settings.Skill);
        }
        holdsBack = null;
        return false;
    }

    private void SlashByKey()
    {
        if (Chance.Happens(settings.Skill))
        {
            Input.FeedKeyStroke(Key.Space);
            nextSlash += CalmSeconds;
        }
    }

    /// <summary>On the part of the picture where the road is.</summary>
    private static Vector2 Anywhere() => Device.ScreenSize * new Vector2(Chance.Range(0.1f, 0.9f), Chance.Range(0.3f, 0.8f));

    private void CutMelon()
    {
        if (Clock.RealTime >= nextCut)
        {
            nextCut = Clock.RealTime + 2 * settings.ReactionTime;
            Input.FeedKeyStroke(Key.Space);
        }
    }

    /// <summary>The skill that the moment asks for; a poor player presses any.</summary>
    private void Duel()
    {
        if (Clock.Time >= nextSlash && GameRunTurnBased.instance.OrNull() is { } duel)
        {
            nextSlash = Clock.Time + settings.ReactionTime;
            var answer = Chance.Happens(settings.Skill) ? duel.Calling : Chance.Range(0, DuelKeys.Length);
            Input.FeedKeyStroke(duel.m_listBox.Active ? Key.Space : DuelKeys[answer]);
        }
    }

    private void Answer()
    {
        if (AskedGesture() is { } gesture)
        {
            Input.FeedKeyStroke(gesture);
        }
        else if (GetUp() || TreatItself() || GoOut() || FollowHabit())
        {
            lastSuccess = Clock.RealTime;
        }
        else if (!settings.Runs && Panel == UIMain.c_name)
        {
            // Whatever else there is on the hub starts a run.
        }
        else if (Array.Exists(UsualAnswers, TryPress))
        {
            lastSuccess = Clock.RealTime;
        }
        else if (Clock.RealTime < lastSuccess + Patience)
        {
            Input.FeedKeyStroke(Key.Enter);
        }
        else
        {
            lastSuccess = Clock.RealTime;
            Input.FeedKeyStroke(Key.Escape);
        }
    }

    /// <summary>Once a run it watches a video to get up again or to try another hero; it never pays for that.</summary>
    private bool GetUp()
    {
        hasGotUp &= UIMain.instance is not { IsLive: true };
        return settings.GetsUp && !hasGotUp && (hasGotUp = TryPress("Video") || TryPress("Try"));
    }

    private bool TreatItself() => settings.IsCurious && Treat.Take(Panel, TryPress);

    private bool GoOut() => settings.IsCurious && outings.NextPress(Panel) is { } button && TryPress(button);

    private bool FollowHabit()
    {
        var panel = Panel;
        return Habit.All.FirstOrDefault(habit => habit.Panel == panel)?.NextPress() is { } button && TryPress(button);
    }
}
