/*
 * Follows obstacles from the moment a plan shows them until they are back in the pool. Show builds
 * a plan from records, Step and Run let it compare distances with the held hero, and an entry in
 * obstacleComps stays null while nothing has been shown for it. Obstacles leave because the hero
 * has passed, because they ask to, or because the plan puts them back, and the lent count tells
 * whether each return happened once. The last case drives a whole road piece, which chooses among
 * its plans.
 */
namespace Tumbleway.Game.Tests;

public sealed class ObstaclePlanTests : ObstacleTest
{
    public ObstaclePlanTests() => HoldHero();

    /// <summary>
    /// The common show distance lies between 179 and 181. An own distance of 40 replaces it, so a
    /// crate at 41 stays hidden although the common one would show it.
    /// </summary>
    [Theory]
    [InlineData(179, 0, true)]
    [InlineData(181, 0, false)]
    [InlineData(39, 40, true)]
    [InlineData(41, 40, false)]
    public void AnObstacleAppearsWithinItsShowDistance(float ahead, float ownDistance, bool isShown)
    {
        var plan = Show(Record("Crate", ahead, record =>
            (record.useOwnShowDistance, record.showDistance) = (ownDistance > 0, ownDistance)));
        Assert.Equal(isShown, plan.obstacleComps[0] is { IsLive: true });
    }

    /// <summary>
    /// An obstacle normally goes back once it is about 30 behind the hero, or past its own
    /// recycleDistance, as with 6 against 5. In a chase level it stays until about 200.
    /// </summary>
    [Theory]
    [InlineData("", 29, false, true)]
    [InlineData("", 31, false, false)]
    [InlineData("isObstacleRecycle='true' recycleDistance='5'", 6, false, false)]
    [InlineData("", 190, true, true)]
    [InlineData("", 201, true, false)]
    public void ItGoesBackFarEnoughBehindTheHero(string settings, float behind, bool isChase, bool stays)
    {
        if (isChase)
        {
            new SceneObject().Add<LevelModelManager>().type = LevelType.RunAfter;
        }
        var obstacle = Put(Define(settings), 10);

        // The obstacle lies at 10, so the hero has to stand at 10 + behind to have passed it by
        // that much.
        Hero.Owner.Position = Ahead(10 + behind);
        Step();

        Assert.Equal(stays, obstacle.IsLive);
    }

    [Fact]
    public void AnObstacleCanAskToGoOrToStayAndComesAgainOnlyWithThePlan()
    {
        var plan = Show(Record("Crate", 10), Record("Crate", 20));
        var (leaving, staying) = (plan.obstacleComps[0]!, plan.obstacleComps[1]!);

        (leaving.isRecycle, staying.isPause) = (true, true);
        // The hero has passed neither crate yet, so only isRecycle can send the first one back.
        Step(3);
        Assert.False(leaving.IsLive);
        // The second crate is now 80 behind, well over the usual limit of about 30, and only
        // isPause keeps it. Putting back the whole plan below overrides that.
        Hero.Owner.Position = Ahead(100);
        Step();
        Assert.True(staying.IsLive);

        plan.PutbackObstacles();
        Assert.False(staying.IsLive);
        plan.ShowObstacles(BuildStyle.普通, false);
        Step();
        // Both flags must be cleared for the next use, or a reused crate would leave at once or
        // refuse to go.
        Assert.All(plan.obstacleComps, obstacle => Assert.True(obstacle is { IsLive: true, isRecycle: false, isPause: false }));
    }

    [Fact]
    public void AnObstacleThatWentBackByItselfIsNotTakenFromItsNextUser()
    {
        var name = Define("");
        var first = Show(Record(name, 10));
        var obstacle = first.obstacleComps[0]!;
        // While paused, the plan gets no chance to notice that its obstacle has gone, so it may
        // still hold the reference when the next plan borrows the same object.
        Master.GameState = GameState.Pause;
        obstacle.ReturnToPool();
        first.IsOn = false;
        Master.GameState = GameState.Running;

        Assert.Same(obstacle, Put(name, 50));
        // The obstacle is live again, but for another plan. Being live is therefore not enough to
        // decide that this plan may return it.
        first.PutbackObstacles();

        Assert.True(obstacle.IsLive);
    }

    /// <summary>
    /// Seven things are lent: two coins through each way of adding, and three crates. One coin of
    /// each pair and two crates end by themselves, each crate by a different call, which leaves two
    /// coins and a crate for the plan. The lent count must fall back to its start without any
    /// second return.
    /// </summary>
    [Fact]
    public void WhatIsDroppedOnAPieceGoesBackOnceHoweverItEnds()
    {
        var lent = Pools.LentCount;
        var plan = Show(new ObstacleGroupData());
        var coins = Enumerable.Range(0, 4).Select(_ => PickupSpawn.LayCoin(Ahead(100), Quaternion.Identity)!).ToList();
        var crates = Enumerable.Range(0, 3).Select(_ => Pools.Take(Template.Require("Obstacle/Crate"))).ToList();
        coins[..2].ForEach(plan.AddDropItem);
        coins[2..].ForEach(coin => plan.addPickupSpawnToList(coin.Owner, isSetParent: true));
        crates.ForEach(crate => crate.Active = true);
        crates.ForEach(crate => plan.AddDropObstacles(crate.Require<ObstacleComponent>()));

        coins[0].DestroySelf();
        coins[2].DestroySelf();
        crates[0].Require<ObstacleComponent>().ReturnToPool();
        crates[1].Require<ObstacleComponent>().Remove();
        plan.PutbackObstacles();

        Assert.Equal((lent, 0), (Pools.LentCount, Pools.ReturnedTwice));
    }

    [Fact]
    public void NothingAppearsOnARoadFarAbove()
    {
        // The pause keeps the crate from showing before the road is raised. Its -250 cancels the
        // plan's 250, so it lies level with the hero and 10 ahead, and only the height of the road
        // can keep it away.
        Master.GameState = GameState.Pause;
        var plan = Show(Record("Crate", 10, record => record.localPosition.Y = -250));
        plan.Owner.Position = new Vector3(0, 250, 0);
        Master.GameState = GameState.Running;
        Step();
        Assert.Null(plan.obstacleComps[0]);
    }

    [Fact]
    public void EveryObstacleComesActsAndGoesWithoutAllocating()
    {
        // Names that are null are skipped. The path, the speed and the start distance of 99 make
        // obstacles that can move do so within the run, so their update code is measured too.
        var plan = Show([.. SpawnManager.instance!.prefabNames.OfType<string>().Select(name => Record(name, 30, record =>
            (record.splineNodePos, record.activeDistance, record.moveSpeed) = ([Vector3.Zero, Vector3.One], 99, 1)))]);

        // Each spare copy sets itself up at its first use.
        for (var use = 0; use < 20; use++)
        {
            ShowAgain();
        }

        // This counter covers the current thread and does not fall when memory is collected, so
        // even one small allocation in the round shows up.
        var before = GC.GetAllocatedBytesForCurrentThread();
        ShowAgain();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void ShowAgain()
        {
            plan.ShowObstacles(BuildStyle.普通, false);
            Run(2);
        }
    }

    [Fact]
    public void ChanceThinsOutAPlan()
    {
        // About 200 × 0.25 = 50 are expected. The limits lie 20 away, more than three standard
        // deviations of about 6, so chance rarely breaks the test.
        var plan = Show([.. Enumerable.Range(0, 200).Select(_ => Record("Cones", 50, record =>
            (record.random, record.randomRate) = (true, 0.25f)))]);
        Assert.InRange(plan.obstacleComps.Count(obstacle => obstacle is not null), 30, 70);
    }

    /// <summary>
    /// Cones and Puddle share one place. When the cones come up they displace the puddle, otherwise
    /// the puddle stays; the crate at 60 is unaffected either way.
    /// </summary>
    [Theory]
    [InlineData(0, "Puddle")]
    [InlineData(1, "Cones")]
    public void WhatComesByChanceTakesThePlaceOfWhatLiesThere(float chance, string shown)
    {
        var plan = Show(Record("Cones", 50, record => (record.random, record.randomRate) = (true, chance)), Record("Puddle", 50), Record("Crate", 60));
        Assert.Equal([shown, "Crate"], plan.obstacleComps.Where(static obstacle => obstacle is not null).Select(static obstacle => obstacle!.Owner.Name));
    }

    [Fact]
    public void APlanWithMistakesShowsTheRestAndReportsEachOnce()
    {
        var data = new ObstacleGroupData
        {
            obstacleInfoList =
            [
                Record("Crate", 10, record => record.obstacleID = 999),
                Record("WanderingTop", 20, record =>
                    (record.splineNodePos, record.activeDistance, record.moveSpeed) = ([Vector3.One], 99, 1)),
                Record("Crate", 30, record => record.containerId = 7),
                null!,
                Record("Barrier", 40),
            ],
            obstacleContainerList = [null!, new() { containerId = 1, parentContainerId = 8, localScale = Vector3.One }],
        };

        // The same data is shown twice so that a mistake reported on every showing would give more
        // than the four errors expected below.
        Show(data);
        var plan = Show(data);
        Run(1);

        // Five records give four entries because the null one is dropped. Only the unknown id
        // shows nothing; the top with one guide point stays where it was placed, and the crate
        // without its container still appears.
        Assert.Equal([false, true, true, true], plan.obstacleComps.Select(obstacle => obstacle is { IsLive: true }));
        AssertNear(Ahead(20), plan.obstacleComps[1]!.ObstacleTrans.Position);
        // The null container creates nothing, and the one whose parent 8 does not exist hangs
        // directly under the plan.
        Assert.Equal("Plan/障碍组容器2", plan.obstacleContainers.Single().Owner.Path);
        // Containers are built before obstacles, so their error comes first; the rest follow the
        // order of the records.
        Assert.Collection(
            TakeErrors(),
            error => Assert.Contains("no container 8", error),
            error => Assert.Contains("999", error),
            error => Assert.Contains("Invalid number of points", error),
            error => Assert.Contains("no container 7", error));
    }

    [Fact]
    public void APieceShowsTheChosenPlansAStepLaterAndGivesAllBackOnce()
    {
        var piece = new SceneObject("Piece");
        RoadModelConfig.CreateObstacles(SegmentFile.Read("Road_1_1", Content.ReadBytes("Segments/Road_1_1", ".bytes")!)!, piece);
        var plans = piece.Require<Obstacles>();
        var lentBefore = Pools.LentCount;

        plans.SetObstacleID(1, 1, obstacleID: 1, buildID: 1, BuildLoadType.允许动态加载, false);
        // Choosing a plan only notes the choice; the objects come in later steps.
        Assert.Null(plans.obstacleGroup);
        Step(3);
        Assert.True(Pools.LentCount > lentBefore + 20);

        plans.SetObstacleID(1, 1, obstacleID: 2, buildID: 0, BuildLoadType.允许动态加载, false);
        // No step lies between the new choice and this check, so the old plan's objects must be
        // returned within the call itself.
        Assert.Equal(lentBefore, Pools.LentCount);
        Step(3);
        Assert.Equal(("Piece障碍方案2", null), (plans.GetObstacleName(), plans.buildGroup));
        Assert.Same(plans.obstacle[1], plans.obstacle.Single(plan => plan.Active));

        plans.OnDisableObstacle();
        // Hiding a second time must not return anything again, or the count would drop below its
        // start.
        plans.OnDisableObstacle();
        Assert.Equal((lentBefore, false), (Pools.LentCount, piece.Active));

        // Used again, and hidden before its plans have shown.
        piece.Active = true;
        plans.SetObstacleID(1, 1, obstacleID: 1, buildID: 1, BuildLoadType.允许动态加载, false);
        // The choice is still waiting here. Hiding must cancel it, or the following steps would
        // fill a hidden piece with borrowed objects.
        plans.OnDisableObstacle();
        Step(3);
        Assert.Equal((lentBefore, false), (Pools.LentCount, piece.Active));
    }
}
