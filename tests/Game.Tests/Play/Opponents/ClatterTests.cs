namespace Tumbleway.Game.Tests;

/// <summary>Captain Clatter on his boss road: mines, then sailors, and the way on once he is beaten.</summary>
public class ClatterTests : RunTest
{
    private static BossCtrl Boat => BossManager.instance!.activeBoss!.Require<BossCtrl>();

    [Fact]
    public void FourGreenSailorsBeatHimAndTheLineIsNear()
    {
        MeetHim();
        var boat = Boat;
        RunUnhurt(() => boat.state == BossCtrl.BossState.Phase2, limit: 40);
        var captain = boat.robot.Require<RobotBossCtrl>();
        for (var left = 3; left >= 0; left--)
        {
            RunUnhurt(() => Coming(isGreen: true) is not null, limit: 40);
            var sailor = Coming(isGreen: true)!;
            if (left == 2)
            {
                Assert.NotEqual(Hero.character.trackId, sailor.trackID); // from now on one has to go for them
            }
            RunInto(sailor);
            RunUnhurt(() => captain.Health == left, limit: 4);
        }
        var time = LevelModelManager.Instance!.showNum;
        var coins = GameDataManager.getVali(G_DataType.Coin_Collection);
        RunUnhurt(() => GameDataManager.getVali(G_DataType.Kill_NPC) == 1, limit: 3);
        Assert.InRange(GameDataManager.getVali(G_DataType.Coin_Collection), coins + 100, coins + 120);

        // The line isn't far behind him.
        RunUnhurt(() => Master.GameState == GameState.LevelComplete, limit: 5);
        RunUnhurt(() => LevelModelManager.Instance!.isComplete, limit: 60);
        Assert.Equal((int)time, LevelModelManager.Instance!.Outcome!.Result); // the clock of the stars stood still
        RunUntil(() => !Pools.IsLent(boat.Owner), limit: 3);
    }

    [Fact]
    public void WhoDodgesAllIsFollowedUntilHeIsBeaten()
    {
        MeetHim();
        var (boat, end) = (Boat, Clock.Time + 100);
        RunUnhurt(
            () =>
            {
                World.All<ChildRobotCtrl>().FindAll(static sailor => sailor.IsOnItsWay && Hero.Owner.LeadOf(sailor.Owner.Position) < 4)
                    .ForEach(static sailor => sailor.Leave());
                return Clock.Time > end;
            },
            limit: 130);
        Assert.Equal(BossCtrl.BossState.Phase2, boat.state);
        RunUnhurt(() => LevelModelManager.Instance is { isComplete: true, Outcome.IsWon: true }, limit: 130);
    }

    [Fact]
    public void FriendsBeatHimAsOftenAsHeComesAndLeaveWithTheRun()
    {
        const int InWhite = 2;
        StartRun();
        for (var visit = 0; visit < 2; visit++)
        {
            RunUnhurt(() => BossManager.instance!.CreateBoss(InWhite) is not null, limit: 20);
            Boat.Owner.SetPose(Hero.Owner.Position + Vector3.UnitZ * 40, Quaternion.Identity);
            Boat.Owner.Active = true;
            RunUnhurt(() => Boat.state == BossCtrl.BossState.Phase2, limit: 40);
            var captain = Boat.robot.Require<RobotBossCtrl>();
            for (var hits = captain.Health; hits > 0; hits--)
            {
                captain.GetHurt();
            }
            Step();
            var friends = World.All<FriendsKick>().Single().friends.Where(static friend => friend.Active).ToList();
            Assert.Equal(5, friends.Count);
            Assert.All(friends, static friend => Assert.True(friend.Child("Green") is { Active: true, LocalPosition: { Y: < 1, Z: < 2 } } green
                && green.Require<ClipPlayer>().IsPlaying("march")));
            RunUnhurt(() => captain.Health == 0, limit: 6);
        }
        Gameplay.EndGame();
        Assert.Empty(World.All<FriendsKick>());
    }

    [Fact]
    public void ARainbowTakenOnHisRoadLeadsNobodyAway()
    {
        StartRun();
        Road.groundType = GroundType.Boss;
        RainbowManger.instance!.EnterRainbowRoad(1);
        Assert.False(RainbowManger.instance.isInRainbow);
        Road.groundType = GroundType.Normal;
        RainbowManger.instance.EnterRainbowRoad(1);
        Assert.True(RainbowManger.instance.isInRainbow);
    }

    [Fact]
    public void TheFightLeadsThroughOneQuarterOfTheTownAfterTheOther()
    {
        StartRun();
        var boss = Road.mapRandom.GotoNewSceneAndMap(2, 5);
        Assert.Equal((int)SpecialKind.Boss, boss!.mapID);
        Assert.NotNull(BossManager.instance!.CreateBoss(1));

        var first = Road.Boss.Begin(1)!.mapID;
        var quarters = Enumerable.Range(0, 15).Select(_ => Road.Boss.NextPiece()!.mapID % 4).Prepend(first % 4).ToList();
        Assert.Equal(4, quarters.Distinct().Count());
        Assert.All(quarters.Chunk(4), static street => Assert.Single(street.Distinct()));
    }

    [Fact]
    public void APauseJustBeforeHeComesOnlyHoldsHimUp()
    {
        StartLevel(24);
        RunUntil(static () => World.All<BossSpawn>().Any(static call => call.Owner.IsActiveInWorld), limit: 10);
        Assert.True(Gameplay.PauseGame());
        Run(2);
        Gameplay.ResumeGame();
        Run(1.1f);
        Assert.NotNull(BossManager.instance!.activeBoss);
    }

    [Fact]
    public void WhatLiesOnTheRoadDoesNotLeadIntoHisMines()
    {
        MeetHim();
        Run(3);
        for (var second = 0; second < 5; second++)
        {
            Run(1);
            var between = World.All<PickupSpawn>().FindAll(static pickup =>
                pickup.Owner.IsActiveInWorld && Hero.Owner.LeadOf(pickup.Owner.Position) is > 0 and < 24);
            Assert.All(between, static pickup => Assert.Null(pickup.Owner.GetInParents<PickupSpawnGroup>()));
        }
    }

    [Fact]
    public void RedSailorsAndMinesHurtAndWhoLeavesTakesNothingAlong()
    {
        MeetHim();
        RunUntil(() => World.All<BossBomb>().Any(mine => mine.Owner.IsActiveInWorld), limit: 10);
        var mine = World.All<BossBomb>().First(mine => mine.Owner.IsActiveInWorld);
        Hero.ResetPosition(mine.Owner.Position - Vector3.UnitZ * 3);
        RunUntil(() => Hero.character.healthy.HealthyValue == 2, limit: 2);

        RunUnhurt(() => Coming(isGreen: false) is not null, limit: 40);
        Run(3);
        Hero.character.healthy.HealthyValue = 3;
        RunUntil(
            () =>
            {
                if (Clock.StepCount % 60 == 0 && Coming(isGreen: false) is { } sailor)
                {
                    RunInto(sailor);
                }
                return Hero.character.healthy.HealthyValue == 2;
            },
            limit: 20);

        Gameplay.EndGame();
        Assert.Equal((0, 0), (Pools.LentCount, Pools.ReturnedTwice));
        Assert.Null(BossManager.instance!.activeBoss);
    }

    [Fact]
    public void TimeSlowsDownAndSailorsAndTheCaptainCanBeTapped()
    {
        MeetHim();
        RunUnhurt(() => Boat.state == BossCtrl.BossState.Phase2, limit: 40);
        var captain = Boat.robot.Require<RobotBossCtrl>();
        RunUnhurt(() => Coming(isGreen: false) is not null, limit: 40);
        captain.EnterMoveToPlayerState();
        Run(1);
        Assert.InRange(Clock.Scale, 0.1f, 0.3f);
        RunUntil(() => Clock.Scale < 0.02f, limit: 2);
        while (captain.Thrown is [var sailor, ..])
        {
            TapAt(sailor.Owner.Position + Vector3.UnitY);
            Assert.False(sailor.Owner.IsActiveInWorld);
        }
        Step();
        Assert.Equal(1, Clock.Scale);

        var health = captain.Health;
        captain.EnterRecoverState();
        TapAt(captain.Owner.Position + captain.getHurtPos);
        Assert.Equal(health - 1, captain.Health);
        captain.EnterWaitTapState();
        Gameplay.EndGame();
        Assert.Equal(1, Clock.Scale);
    }

    private static void TapAt(Vector3 place)
    {
        Input.FeedTap(Camera.Main!.WorldToScreen(place).XY);
        Step(3);
    }

    /// <summary>One that has come down onto its lane.</summary>
    private static ChildRobotCtrl? Coming(bool isGreen) => World.All<ChildRobotCtrl>().FirstOrDefault(
        sailor => sailor.Owner.IsActiveInWorld && sailor.IsOnItsWay && sailor.isBomb == isGreen && sailor.Owner.Position.Y < 1);

    private static void RunInto(ChildRobotCtrl sailor)
    {
        Hero.ResetPosition(sailor.Owner.Position - Vector3.UnitZ * 2);
        Hero.character.trackId = sailor.trackID;
    }

    private static void MeetHim()
    {
        StartLevel(24);
        RunUntil(() => BossManager.instance?.activeBoss is not null, limit: 30);
        RunUntil(() => Boat.state == BossCtrl.BossState.Active, limit: 30);
    }

    private static void RunUnhurt(Func<bool> condition, float limit) => RunUntil(
        () =>
        {
            Hero.character.healthy.HealthyValue = 3;
            return condition();
        },
        limit);
}
