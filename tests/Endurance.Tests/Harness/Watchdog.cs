namespace Tumbleway.Endurance.Tests;

/// <summary>Fails a test when the game stays in a state that no player should meet for longer than a transition takes.</summary>
public sealed class Watchdog
{
    private const int LooksPerSecond = 2;

    /// <summary>Seconds. A beaten rival's farewell, the triumph and a result that is tapped before it was seen follow each other.</summary>
    private const float LongestShow = 30;

    /// <summary>Metres between two looks.</summary>
    private const float LeastProgress = 0.5f;

    private readonly (string Fault, float Seconds, Func<bool> Holds)[] rules;
    private readonly float[] heldFor;
    private Vector3 heroPlace;

    public Watchdog()
    {
        rules =
        [
            ("Nothing moves and there is nothing to press", LongestShow, () => !IsHeroMoving && !IsWaitingForPlayer),
            ("Nobody wins the fight", 200, () => IsFighting && !IsHeroMoving && Master.IsGameRun),
            ("The run goes on behind a veil", 2, () => IsHeroMoving && Veil.ShownCount > 0 && IsWaitingForPlayer),
            ("The run goes on behind the hub", 1, () => Master.IsGameRun && UIMain.instance is { IsLive: true }),
            ("The run has no overlay", 20, () => IsHeroMoving && GameRunUI.instance is not { IsLive: true } && !IsLesson),
            ("The overlay of a run is open in the hub", 1,
                () => GameRunUI.instance is { IsLive: true } && UIMain.instance is { IsLive: true }),
            ("Time doesn't pass as usual in the hub", 2, () => UIMain.instance is { IsLive: true } && Clock.Scale != 1),
            ("Time stays slow", 15, () => Master.IsGameRun && (Clock.Scale < 1 || GameControl.gameTimeScale < 1)),
            ("The hub has lost its music", 10, () => Sitting.IsInHub && MusicManager.isMusicOn && !MusicManager.instance.isMenuBGM()),
            ("The hero is out of the picture", 5, () => IsHeroMoving && !IsHeroInPicture),
            ("The hero runs on without a heart", 5, () => IsHeroMoving && PlayerControl.Instance!.character.healthy.HealthyValue <= 0),
            ("Something was given back twice", 0, () => SpawnManager.instance?.Pools.ReturnedTwice > 0),
        ];
        heldFor = new float[rules.Length];
    }

    public static string Situation =>
        $"State {Master.GameState}, hero at {PlayerControl.Instance?.Owner.Position} on {GroundManager.instance?.curGround?.Owner.Name}, "
        + $"top panel {UIManager.instance?.GetTopPanel()?.TemplateName}, "
        + $"buttons [{string.Join(' ', PointerRouter.Pressable().Select(button => button.Owner.Name))}].";

    /// <summary>Toys bar the way until they are beaten.</summary>
    private static bool IsFighting => DefendEnemyStop.Current is not null
        || (PlayerControl.Instance is { isStopRun: true } && World.All<EnemyBase>().Any(toy => toy is { IsLive: true, IsAlive: true }));

    private static bool IsLesson => TutorialManager.instance is { isTutorial: true };

    /// <summary>The overlay's own buttons don't count: they lead nowhere in a run that stands still, except in a fight.</summary>
    private static bool IsWaitingForPlayer =>
        TutorialManager.instance is { isShowUI: true }
        || TurnBasedStop.instance is not null
        || IsFighting
        || PointerRouter.Pressable().Exists(button => UIManager.instance.GetContainerPanel(button.Owner) != GameRunUI.instance?.Owner);

    private static bool IsHeroInPicture =>
        Camera.Main?.WorldToViewport(PlayerControl.Instance!.Owner.Position + Vector3.UnitY) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };

    private bool IsHeroMoving =>
        Master.IsGameRun && PlayerControl.Instance is { } hero && Vector3.Distance(hero.Owner.Position, heroPlace) > LeastProgress;

    /// <summary>Call after each step of the world.</summary>
    public void Step()
    {
        if (Clock.StepCount % (Clock.StepsPerSecond / LooksPerSecond) != 0)
        {
            return;
        }
        foreach (var (index, rule) in rules.Index())
        {
            heldFor[index] = rule.Holds() ? heldFor[index] + 1f / LooksPerSecond : 0;
            if (heldFor[index] > rule.Seconds)
            {
                Assert.Fail($"{rule.Fault}. {Situation}");
            }
        }
        heroPlace = PlayerControl.Instance?.Owner.Position ?? default;
    }
}
