namespace Tumbleway.Endurance.Tests;

/// <summary>
/// Everything at once: while an expert plays an endless run, a race or a level, powers, blows, falls and pauses come at random.
/// However it ends, the hero, the camera and the time are afterwards as they were before.
/// </summary>
public sealed class Medley : Trial
{
    private const float SecondsToStart = 90;
    private const float SecondsBetweenDeeds = 0.8f;
    private const int MostDeeds = 300;
    private const int DeedsReported = 8;
    private const float PowerSeconds = 3;

    /// <summary>Seconds. Whatever was about to happen would happen meanwhile.</summary>
    private const int LongestPause = 5;

    /// <summary>Blows alone end no game.</summary>
    private const int LeastHearts = 3;

    private static readonly SkillV2 PetSkill = new() { countStr = "3", distanceStr = "60", durationStr = "4", hurtStr = "40" };

    private static readonly Deed LastHeart = new("the last heart", () => Hero.character.healthy.HealthyValue = 0);

    private static readonly Deed[] Pauses =
    [
        new("Escape", () => Input.FeedKeyStroke(Key.Escape)),
        new("another window", () =>
        {
            World.SetFocus(false);
            World.SetFocus(true);
        }),
    ];

    private static readonly Deed[] DeedsAnywhere =
    [
        new("a blow", () => GameEventDispatcher.dispatcherEvent(Hero, new CharacterGetHurtEvent(1))),
        new("magnet", PropSpawn.StartMagnet),
        new("shield", PropSpawn.StartShield),
        new("double force", () => SkillManager.Instance!.UseProp(TypeProp.Double, PowerSeconds)),
        new("strike", () => SkillManager.Instance!.UseProp(TypeProp.Clear, PowerSeconds)),
        new("pet", () => SkillManager.Instance!.UsePetSkill(PetSkill)),
    ];

    /// <summary>Most levels have no place for the rest of these.</summary>
    private static readonly Deed[] DeedsOnOpenRoads =
    [
        .. DeedsAnywhere,
        new("mech", () => Hero.StartChangeToMecha(PowerSeconds)),
        new("flight", () => Hero.skillControl.StartFly(PowerSeconds, FlightKind.Skill)),
        new("giant", () => Hero.skillControl.GrowUp(PowerSeconds)),
        new("tiger", () => Hero.skillControl.startDriverTiger()),
        new("rainbow", () =>
        {
            if (RainbowManger.MayBegin)
            {
                RainbowManger.instance!.EnterRainbowRoad(1);
            }
        }),
        new("sky road", PropSpawn.StartFly),
        new("board", () => Gameplay.UseSlide()),
        new("kite", () => Meet("Build/WaitingKite")),
        new("rocket", () => Meet("Build/WaitingRocket")),
        new("assistant", () => AssistantPlayer.Call(2, null)),
        new("boost", () => Gameplay.OnPlayerEnergySpeedUp(PowerSeconds)),
    ];

    /// <summary>Stands something of the roadside in the hero's way for a moment.</summary>
    private static void Meet(string scenery) => Template.Require(scenery).Copy(Hero.Owner.Position, Hero.Owner.Rotation).Destroy(delay: 1);

    protected override void Endure(int number)
    {
        OpenMainScene();
        UIMain.ShowAgain();
        var (sitting, dice) = (new Sitting(isNew: false), new Random(number));
        sitting.GoHome();
        Run(3);
        var before = Condition.Now;

        // A fall ends most levels, and much happens only late in them.
        var (deeds, deedsPerFall) = number % 4 < 2 ? (DeedsOnOpenRoads, 40) : (DeedsAnywhere, 400);
        var place = Variant = (number % 4) switch
        {
            0 => StartFromHub("Ready", sitting),
            1 => StartFromHub("Race", sitting),
            _ => StartSomeLevel(dice),
        };
        sitting.PlayUntil(new Bot(BotSettings.Child with { GetsUp = false }), () => Master.IsGameRun, SecondsToStart, "to start");

        List<string> done = [];
        for (var left = dice.Next(MostDeeds); left > 0 && !Spree.IsOver && !Sitting.IsInHub; left--)
        {
            // Always another bot, as each gets up only once.
            sitting.Play(new Bot(BotSettings.Expert), SecondsBetweenDeeds);
            if (dice.Next(4) == 0)
            {
                Do(Pauses[dice.Next(Pauses.Length)]);
                sitting.Play(new ScriptedPlayer($"wait {dice.Next(LongestPause)}"), LongestPause);
            }
            else if (Master.IsGameRun && Hero.character.healthy is { HealthyValue: > 0 } health)
            {
                health.HealthyValue = Math.Max(health.HealthyValue, LeastHearts);
                Do(dice.Next(deedsPerFall) == 0 ? LastHeart : deeds[dice.Next(deeds.Length)]);
            }
        }
        sitting.GoHome();
        Run(3);
        Assert.Equal(before, Condition.Now);
        AssertNothingIsLent();

        void Do(Deed deed)
        {
            done.Add(deed.Name);
            Variant = $"{place}: {string.Join(", ", done.TakeLast(DeedsReported))}";
            deed.Act();
        }
    }

    private static string StartFromHub(string door, Sitting sitting)
    {
        sitting.Play(new ScriptedPlayer($"press Play; wait 0.5; press {door}; wait 2; press Start"), SecondsToStart);
        return door == "Race" ? "race" : "endless run";
    }

    private static string StartSomeLevel(Random dice)
    {
        var levels = FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME)
            .Select(level => level.levelID).Where(id => ModelLevelManager.instance.FaultOf(id) is null).ToList();
        var level = levels[dice.Next(levels.Count)];
        Assert.True(LTUIInterface.instance.GoToLevel(level));
        return $"level {level}";
    }

    private sealed record Deed(string Name, Action Act);

    /// <summary>What powers, movies and set pieces change for a while.</summary>
    private sealed record Condition(
        float Time, float Pace, LayerMask SeenLayers, float FieldOfView, float Near,
        bool CanSteer, bool StandsStill, bool IsInvincible, bool Flies, bool IsGiant, bool Rides, bool IsMech)
    {
        public static Condition Now
        {
            get
            {
                var (camera, hero) = (CameraFollow.Instance!.cam, Hero.character);
                return new(
                    Clock.Scale, GameControl.gameTimeScale, camera.Layers, camera.FieldOfView, camera.Near,
                    Hero.EnableInput && hero.isCanControl, Hero.isStopRun || Hero.isDefendEnemyStop, hero.isInvicinble,
                    hero.isFly || hero.isFlyReward, hero.isGrowUp, hero.isDriverTiger, hero.isChangeToMecha);
            }
        }
    }
}
