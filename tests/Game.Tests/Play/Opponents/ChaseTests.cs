namespace Tumbleway.Game.Tests;

/// <summary>The runaway cart, behind which the camera looks back.</summary>
public class ChaseTests : RunTest
{
    [Fact]
    public void TheOpeningTakesNothingOfTheStreetAway()
    {
        StartLevel(6);
        var piece = (Ground?)null;
        RunUntil(
            () =>
            {
                Hero.character.healthy.HealthyValue = 3;
                return (piece = Hero.playerTrackInfo?.curGround) is { mapID: > 100 } && LeadOf(piece.DefaultEndPoint.Position) < 200;
            },
            limit: 60);
        var scenery = piece!.Owner.GetAllInChildren<BuildGroup>().Single();
        var passed = scenery.Slots.Index().Where(entry => LeadOf(scenery.Owner.PointToWorld(entry.Item.localPosition)) < 40).ToList();
        Assert.True(passed.Count > 20);
        Assert.All(passed, entry => Assert.NotNull(scenery.builds[entry.Index]));

        static float LeadOf(Vector3 place) => Hero.Owner.LeadOf(place);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachBlowThrowsAChaserBack(bool isCalm)
    {
        StartLevel(22);
        List<EnemyBase> chasers = [];
        RunUntil(
            () =>
            {
                Hero.character.healthy.HealthyValue = 3;
                if (!isCalm && Clock.StepCount % 10 == 0)
                {
                    Input.FeedKeyStroke(Key.Space);
                }
                chasers = World.All<EnemyBase>().FindAll(static toy =>
                    toy is { Owner.IsActiveInWorld: true, IsMarked: true, curState: EnemyState.Run } && LagOf(toy) is > 7 and < 10.5f);
                return chasers.Count > 0;
            },
            limit: 60);
        chasers.ForEach(static toy => toy.enemyLogic.hp = 5000);
        var before = chasers.ConvertAll(LagOf);
        Input.FeedKeyStroke(Key.Space);
        Run(0.25f);
        var farthest = chasers.Select(LagOf).Zip(before, static (now, then) => now - then).Max();
        Assert.True(farthest > 5, $"{farthest:0.0} m");

        static float LagOf(EnemyBase toy) => -Hero.Owner.LeadOf(toy.Owner.Position);
    }

    /// <summary>Who presses as fast as he can still has time to read what had better not be pressed.</summary>
    [Fact]
    public void TheFirstRedRingComesWellAfterItsWarning()
    {
        RunUntilSomethingIsThrown();
        Assert.True(GameRunBossUI.instance!.IsAdvising);
        for (var press = 0; press < 20; press++)
        {
            Hero.character.healthy.HealthyValue = 3;
            Input.FeedKeyStroke(Key.Space);
            Run(0.1f);
        }
        Assert.True(TouchMeNot.IsComing);
    }

    [Fact]
    public void WhatIsThrownAfterTheCartDoesNoHarmAndGoesWithTheRun()
    {
        RunUntilSomethingIsThrown();
        var thrown = World.All<TouchMeNot>().Single();
        Assert.True(Hero.Owner.LeadOf(thrown.Owner.Position) < -10);
        Gameplay.EndGame();
        Step();
        Assert.Equal((0, false), (Pools.LentCount, TouchMeNot.IsComing));
    }

    private static void RunUntilSomethingIsThrown()
    {
        StartLevel(38);
        RunUntil(
            static () =>
            {
                Hero.character.healthy.HealthyValue = 3;
                return TouchMeNot.IsComing;
            },
            limit: 60);
    }
}
