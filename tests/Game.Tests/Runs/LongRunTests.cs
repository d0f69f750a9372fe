namespace Tumbleway.Game.Tests;

public class LongRunTests : RunTest
{
    private const int Minute = 60 * Clock.StepsPerSecond;

    [Fact]
    public void LongRunningLeavesMemoryFlatAndNothingLent()
    {
        StartRun();

        // What comes rarely comes late, and the pools keep its copies: only after an hour is the last of it there.
        RunUnharmed(LongForm.Choose(brief: 30, full: 90) * Minute);
        var (memory, objects) = (GC.GetTotalMemory(forceFullCollection: true), CountObjects());
        RunUnharmed(LongForm.Choose(brief: 5, full: 120) * Minute);

        Assert.True(DynamicData.RunDistance > LongForm.Choose(brief: 37_000, full: 300_000));

        // The arrays that a country's models were read into are kept for a while, up to four megabytes. A leak has two hours to show.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 5_000_000);

        // Some pieces of the road have two thousand objects more than others.
        Assert.InRange(CountObjects() - objects, int.MinValue, objects / 10);
        RunUntil(() => World.All<Ground>().Count <= 3, limit: 60); // a sky road has many short pieces

        // Whoever is on the road just now goes back.
        BossManager.instance!.Init();
        World.All<EnemyBase>().ForEach(toy => Pools.ReturnIfLent(toy.Owner));
        Master.GameState = GameState.Pause;
        Road.RemoveAllRoadWinthDisJug();
        Run(3);
        Assert.Equal(0, Pools.LentCount);
    }

    [Fact]
    public void PiecesAndTheirPlansComeAndGoWithoutAllocating()
    {
        StartBareRun();
        LayRoad([.. new[] { 1, 8, 16 }.Select(map => Piece(map, obstacles: 3, speed: 32, scenery: 1))]);

        // The hero passes through everything: what knocks and power-ups cost is not the road's affair.
        Hero.Owner.Require<CapsuleMover>().Senses = false;
        RunUnharmed(10 * Minute);

        var before = GC.GetAllocatedBytesForCurrentThread();
        RunUnharmed(2 * Minute);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    public void NoPieceThrowsTheHeroOffTheRoad(int lane)
    {
        StartRun();
        MapContent[] all =
            [.. from map in Enumerable.Range(1, 20) from plan in Enumerable.Range(1, 3) select Piece(map, plan, speed: 30)];
        LayRoad(all);
        while (Road.Distance.curRoadCount < all.Length)
        {
            Hero.character.trackId = lane;
            RunUnharmed(1);
        }
    }

    private static int CountObjects() => World.Roots.Sum(root => root.Tree().Count());

    private static void RunUnharmed(int steps)
    {
        for (var i = 0; i < steps && (Master.IsGameRun || Hero.curFlyingObject is not null); i++)
        {
            Hero.character.isInvicinble = GameHelper.isCoverShow = true;
            World.Step();
        }
        if (!Master.IsGameRun && Hero.curFlyingObject is null)
        {
            Assert.Fail($"The run ended on {Road.curGround?.Owner.Name}, plan {Road.curGround?.obstacleID}.");
        }
    }
}
