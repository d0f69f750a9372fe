namespace Tumbleway.Game.Tests;

/// <summary>The great toys that stop the hero until they are beaten.</summary>
public class RoadBossTests : RunTest
{
    private static BossControl Boss => BossControl.instance!;
    private static Camera View => CameraFollow.Instance!.cam;
    private static int Hearts { get => Hero.character.healthy.HealthyValue; set => Hero.character.healthy.HealthyValue = value; }

    [Theory]
    [InlineData(8, 1f)]
    [InlineData(16, 1f)]
    [InlineData(40, -1f)]
    public void BareHandsBeatABossAndTheHeroRunsOn(int level, float side)
    {
        Meet(level);
        var distance = CameraFollow.Instance!.distance;
        RunUnhurt(() => Boss.IsFighting, limit: 20);
        RunUnhurt(() => Hero.isStopRun, limit: 20);
        Assert.True(Hero.Owner.LeadOf(Boss.Owner.Position) * side > 5);
        var slashes = 0;
        RunUnhurt(
            () =>
            {
                if (Clock.StepCount % 45 == 0)
                {
                    slashes++;
                    Input.FeedKeyStroke(Key.Space);
                }
                return !Boss.IsAlive;
            },
            limit: 120);
        Assert.InRange(slashes, 25, 150);
        RunUnhurt(() => BossControl.instance is null && Hero.GetCurrentSpeed() > 8, limit: 15);
        Assert.Equal(distance, CameraFollow.Instance.distance);
        Assert.False(MusicManager.instance!.Run.IsBossFight);
        RunUnhurt(() => LevelModelManager.Instance!.isComplete, limit: 60);
        Assert.Equal(0, Pools.ReturnedTwice);
    }

    [Fact]
    public void APauseInTheFlashBeforeTheMovieOnlyHoldsItUp()
    {
        Meet(8);
        Assert.True(Gameplay.PauseGame());
        Run(2);
        Assert.Null(BossMovie.instance);
        Gameplay.ResumeGame();
        RunUnhurt(() => Boss.IsFighting, limit: 20);
    }

    [Fact]
    public void WhoTapsBesideTheBossIsShownHowToSwipeButNotForLongerThanTheFight()
    {
        Meet(8);
        RunUnhurt(() => Boss.IsFighting && Boss.bossAIEnable, limit: 20);
        var beside = Canvas.Size * new Vector2(0.1f, 0.6f);
        Input.FeedPointer(beside, isDown: true);
        Step();
        Input.FeedPointer(beside, isDown: false);
        Step();
        Assert.True(Hero.Slash.Hint.IsDue);

        Boss.OnHurt((int)Boss.bossLifeCurr);
        RunUnhurt(() => BossControl.instance is null && Hero.GetCurrentSpeed() > 8, limit: 15);
        Assert.False(Hero.Slash.Hint.IsDue);
    }

    [Fact]
    public void AWeakSpotThatIsHitInTimeSpoilsTheBlow()
    {
        Meet(8);
        RunUnhurt(() => Boss.IsFighting && Boss.bossAIEnable, limit: 20);
        Boss.OnHurt((int)(Boss.bossLifeCurr * 0.4f));
        RunUnhurt(() => Boss is { bossStageIndex: 1, bossAIEnable: true }, limit: 20);
        Boss.OnHurt((int)(Boss.bossLifeCurr * 0.6f));
        RunUnhurt(() => Boss.bossStageIndex == 2, limit: 20);
        var spot = World.All<WeakPoint>(includeInactive: true).Single();
        RunUnhurt(() => spot.Owner.Active, limit: 60);
        spot.OnHurt(1000);
        World.All<ThrowItemFlyToPlayer>().ForEach(thing => thing.OnCleared());
        World.All<SummonedEnemy>().ForEach(thing => thing.OnCleared());
        var hearts = Hearts;
        RunUntil(() => !spot.Owner.Active, limit: 2);
        Run(3);
        Assert.Equal(hearts, Hearts);
    }

    [Theory]
    [InlineData(true, 3, 2)]
    [InlineData(true, 1, 1)]
    [InlineData(false, 3, 3)]
    public void WhatABossTeasesWithHurtsOnlyWhoSlashesItAndNeverFellsAnybody(bool isSlashed, int before, int after)
    {
        Meet(8);
        RunUnhurt(() => Boss.IsFighting && Boss.bossAIEnable, limit: 20);
        Boss.OnHurt((int)(Boss.bossLifeCurr * 0.4f));
        RunUnhurt(static () => Hero.Slash.NearestTarget() is { } target && TouchMeNot.IsOnTarget(target), limit: 20);
        Hearts = before;
        if (isSlashed)
        {
            Input.FeedKeyStroke(Key.Space);
        }
        RunUntil(static () => !TouchMeNot.IsComing, limit: isSlashed ? 0.1f : 4);
        Run(0.1f);
        Assert.Equal(after, Hearts);
    }

    /// <summary>Children press as fast as they can.</summary>
    [Fact]
    public void QuickPressesPopWhatFliesAtTheHero()
    {
        Meet(8);
        RunUnhurt(() => World.All<ThrowItemFlyToPlayer>().Exists(static thing => thing.IsAlive), limit: 60);
        for (var press = 0; press < 25; press++)
        {
            Input.FeedKeyStroke(Key.Space);
            Run(0.15f);
            Assert.False(Hero.character.isAcc); // a blow on what travels with the hero is none on the hero
        }
        Assert.Equal(3, Hearts);
    }

    [Fact]
    public void WhatABossHasSentOutBurstsWithIt()
    {
        Meet(8);
        RunUnhurt(() => World.All<ThrowItemFlyToPlayer>().Exists(static thing => thing.IsAlive) && Boss.collider.IsOn, limit: 60);
        Boss.OnHurt((int)Boss.bossLifeCurr);
        Assert.DoesNotContain(World.All<ThrowItemFlyToPlayer>(), static thing => thing.IsAlive);
        var hearts = Hearts;
        RunUntil(() => BossControl.instance is null && Hero.GetCurrentSpeed() > 8, limit: 15);
        Assert.Equal((hearts, 0), (Hearts, Pools.ReturnedTwice));
    }

    [Fact]
    public void WhoFallsGetsUpBeforeTheSameBossAndWhoLeavesTakesNothingAlong()
    {
        Meet(8);
        RunUnhurt(() => Boss.IsFighting && Hero.isStopRun, limit: 20);
        RunUntil(() => Hearts == 0, limit: 60);
        Run(1);
        Hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
        RunUnhurt(() => Master.IsGameRun, limit: 10);
        Assert.True(Hero.isStopRun && Boss.IsAlive);

        Gameplay.EndGame();
        Step();
        Assert.Equal((0, 1f), (Pools.LentCount, Clock.Scale));
        Assert.Null(BossControl.instance.OrNull());
    }

    [Fact]
    public void ARetreatLeavesTheBossBehind()
    {
        Meet(8);
        RunUnhurt(() => Boss.IsFighting && Hero.isStopRun, limit: 20);
        Gameplay.OnClickRetreat();
        Step();
        Assert.Null(BossControl.instance.OrNull());
        Assert.False(Hero.isStopRun || Hero.isDefendEnemyStop);
        RunUnhurt(() => BossControl.instance.OrNull() is { IsFighting: true } && Hero.isStopRun, limit: 90);
    }

    [Fact]
    public void TheMovieShowsAllOfTheBossAndMayBeLeftAtAnyMoment()
    {
        Meet(8);
        RunUntil(() => BossMovie.instance is not null, limit: 5);
        Run(1);
        Assert.False(View.IsOn);
        Assert.Equal(0, Material.Globals.GetVector("_Seen").W); // or what lies between the eye and the hero would have a hole
        Gameplay.EndGame();
        Step();
        Assert.Equal((true, GameState.Start, 0), (View.IsOn, Master.GameState, World.All<BossMovie>(includeInactive: true).Count));
    }

    [Fact]
    public void TheHeroFliesToABossAndBackWhileTheRunWaits()
    {
        Meet(8);
        RunUnhurt(() => Boss.IsFighting && Hero.isStopRun, limit: 20);
        var (place, attack, distance) = (Hero.Owner.Position, PlayerAttackBossControl.instance!, CameraFollow.Instance!.distance);
        attack.TestHurt();
        Run(1);
        Assert.True(attack.IsAttack() && Vector3.Distance(Hero.Owner.Position, Boss.Owner.Position) < 7);
        Run(2.2f);
        Assert.True(!attack.IsAttack() && Master.IsGameRun && Vector3.Distance(place, Hero.Owner.Position) < 0.1f);
        Assert.Equal(distance, CameraFollow.Instance.distance);
    }

    private static void Meet(int level)
    {
        StartLevel(level);
        RunUnhurt(() => BossControl.instance.OrNull() is not null, limit: 60);
    }

    private static void RunUnhurt(Func<bool> condition, float limit) => RunUntil(
        () =>
        {
            Hearts = 3;
            return condition();
        },
        limit);
}
