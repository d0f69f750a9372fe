namespace Tumbleway.Game.Tests;

public sealed class LendingTests : RunTest
{
    private static readonly int Minutes = LongForm.Choose(brief: 10, full: 60);

    private static readonly Key[] Moves = [Key.Left, Key.Right, Key.Up, Key.Down];

    [Fact]
    public void AllThatAClumsyLongRunBorrowsGoesBackExactlyOnce()
    {
        StartRun();
        Step();
        HashSet<int> met = [];
        var mostLent = 0;

        for (var second = 0; second < Minutes * 60; second++)
        {
            Hero.character.healthy.HealthyValue = 9;
            Input.FeedKeyStroke(Chance.Pick(Moves));
            Run(1);
            if (Master.GameState == GameState.Die) // even nine hearts don't carry over a gap
            {
                Hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
                Run(3);
            }
            Assert.True(Master.IsGameRun || Hero.curFlyingObject is not null, $"{Master.GameState} after {second} s on {Road.curGround?.Owner.Name}");
            met.UnionWith(World.All<ObstacleComponent>().Select(obstacle => obstacle.obstacleID));
            mostLent = Math.Max(mostLent, Pools.LentCount);
        }
        BossManager.instance!.Init(); // takes back whoever is on the road just now
        World.All<EnemyBase>().ForEach(static toy => toy.Recycle()); // a toy leaves in its own time, not with its piece
        Master.GameState = GameState.Pause;
        Run(1); // the road and the sky road lay the pieces that are due even now
        World.All<Obstacles>(includeInactive: true).ForEach(piece => piece.OnDisableObstacle());
        Run(3); // sparkles go back by themselves when they have burnt out

        Assert.Equal((0, 0), (Pools.LentCount, Pools.ReturnedTwice));
        Assert.InRange(mostLent, 100, 900); // the road below waits while a flight has its own

        // Some obstacles stand in levels and races only; an hour without most of the others would prove little.
        var kinds = SpawnManager.instance!.prefabNames.Count(static name => name is not null);
        Assert.True(!LongForm.IsOn || met.Count > 0.75f * kinds, $"Only {met.Count} of {kinds} obstacles were met.");
    }
}
