/*
 * Drives the game step by step, with or without a player, until a time is up or a goal is met.
 * Play and PlayUntil both go through the private Step, which lets the player act, moves the world
 * on, records the scene and then asks the watchdog. LearnToPlay and GoHome are goals handed to
 * PlayUntil. The panels seen and the last scenes are static, so they outlive a sitting.
 */
namespace Tumbleway.Endurance.Tests;

/// <summary>The whole game from its first scene, played under a <see cref="Watchdog"/>.</summary>
public sealed class Sitting
{
    private const int StepsBetweenPresses = 40;
    private const float SecondsToGetHome = 180;
    private const float SecondsToLearn = 120;
    private const int ScenesRemembered = 12;

    /// <summary>All that were on top in any sitting of this process.</summary>
    public static HashSet<string> PanelsSeen { get; } = [];

    /// <summary>
    /// Not emptied between sittings, so Story can begin with scenes of an earlier one.
    /// </summary>
    private static readonly Queue<(long Step, GameState State, string? Panel)> LastScenes = [];

    private readonly Watchdog watchdog = new();

    public Sitting(bool isNew = true) => Assert.True(!isNew || Scenes.Load(GameSetup.FirstScene), "The first scene doesn't open.");

    /// <summary>What led to a fault: from which step on which panel was on top.</summary>
    public static string Story => string.Join(", ", LastScenes.Select(scene => $"{scene.Step} {scene.State} {scene.Panel}"));

    public static bool IsInHub => UIManager.instance.GetTopPanel()?.TemplateName == UIMain.c_name && World.First<LoadingGameUI>() is null;

    public void Play(Autoplayer player, float seconds)
    {
        for (var end = Clock.RealTime + seconds; Clock.RealTime < end && !player.IsDone;)
        {
            Step(player);
        }
    }

    public void PlayUntil(Autoplayer? player, Func<bool> goal, float limit, string what)
    {
        // The goal is tested before each step, so one that is already met costs no step and can't
        // fail on time.
        for (var end = Clock.RealTime + limit; !goal(); Step(player))
        {
            if (Clock.RealTime > end)
            {
                Assert.Fail($"It takes more than {limit} s {what}. {Watchdog.Situation}");
            }
        }
    }

    public void LearnToPlay() =>
        PlayUntil(new Bot(BotSettings.Expert), () => DataController.instance.isForceTutorialEnd, SecondsToLearn, "to learn");

    /// <summary>Finishes the first lesson if that is under way, leaves the run and closes whatever is open.</summary>
    public void GoHome()
    {
        var pupil = new Bot(BotSettings.Expert);
        World.SetFocus(true);
        Input.FeedPointer(Vector2.Zero, false);
        // There is no player here: IsHome is both goal and player. PlayUntil calls it once before
        // each step, and it presses what leads home.
        PlayUntil(null, IsHome, SecondsToGetHome, "to get back to the hub");

        bool IsHome()
        {
            // A hub whose buttons are still covered doesn't count as home yet, so stepping back
            // goes on.
            if (IsInHub && !UIMain.instance!.Buttons.IsCovered)
            {
                return true;
            }
            if (TutorialManager.instance is { isTutorial: true } && Master.IsGameRun)
            {
                pupil.Step();
            }
            else if (Clock.StepCount % StepsBetweenPresses == 0)
            {
                // Only one step in 40 presses, which leaves the game time to react before the next
                // press.
                StepBack();
            }
            return false;
        }
    }

    private static void StepBack()
    {
        var isAsked = UIManager.instance?.GetTopPanel()?.TemplateName == ExitUI.c_name;
        // The question of ExitUI is answered with No. Elsewhere Home or Play is pressed if there
        // is one, and in the hub, or where no such button is found, Escape is the way.
        if (!IsInHub && PointerRouter.Pressable().Find(button => isAsked ? button.Owner.Name == "No" : button.Owner.Name is "Home" or "Play") is { } wayHome)
        {
            wayHome.Press();
        }
        else
        {
            Input.FeedKeyStroke(Key.Escape);
        }
    }

    private void Step(Autoplayer? player)
    {
        player?.Step();
        World.Step();
        var panel = UIManager.instance?.GetTopPanel()?.TemplateName;
        if (panel is not null)
        {
            PanelsSeen.Add(panel);
        }
        // The pattern always matches and only names the last scene. Steps that change neither
        // state nor panel add nothing; a thirteenth scene pushes out the oldest.
        if (LastScenes.LastOrDefault() is var last && (last.State, last.Panel) != (Master.GameState, panel))
        {
            LastScenes.Enqueue((Clock.StepCount, Master.GameState, panel));
            if (LastScenes.Count > ScenesRemembered)
            {
                LastScenes.Dequeue();
            }
        }
        // Comes last, so that the scene in which the watchdog fails is already in the story.
        watchdog.Step();
    }
}
