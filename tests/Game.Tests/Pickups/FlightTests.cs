namespace Tumbleway.Game.Tests;

/// <summary>Whatever ends a flight, nothing of it is left: neither vehicle nor stage, sky, height or pose.</summary>
public class FlightTests : HudTest
{
    // On the way up, behind the first curtain, aloft, behind the second, and just back.
    public static TheoryData<bool, float> Moments
    {
        get
        {
            TheoryData<bool, float> moments = [];
            foreach (var seconds in (float[])[0.5f, 1.8f, 3.2f, 8, 13.5f, 18, 19.2f])
            {
                moments.Add(false, seconds);
                moments.Add(true, seconds);
            }
            return moments;
        }
    }

    [Theory]
    [MemberData(nameof(Moments))]
    public void ARunThatEndsInAFlightLeavesNothingOfIt(bool isShuttle, float seconds)
    {
        var sky = Fly(isShuttle, seconds);
        Gameplay.PauseGame();
        Gameplay.EndGame();
        ShowHubStage();
        AssertOnFoot(sky);

        Fly(isShuttle, 8);
        Assert.True(Hero.curFlyingObject is RainbowFly || Hero.container.LocalPosition.Z > 50);
        RunUntil(() => Hero.curFlyingObject is null, limit: 40);
        Run(2);
        AssertOnFoot(sky);
        Assert.True(Master.IsGameRun && Hero.currentSpeed > 5 && Hero.charCtrl.IsGrounded);
    }

    [Theory]
    [MemberData(nameof(Moments))]
    public void AHeroWhoIsRevivedInAFlightFinishesIt(bool isShuttle, float seconds)
    {
        var sky = Fly(isShuttle, seconds);
        Hero.OnDead(DeathType.Land);
        Master.GameState = GameState.Die;
        Run(2);
        Hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
        AssertFinishes(sky);
    }

    [Theory]
    [MemberData(nameof(Moments))]
    public void APauseInAFlightChangesNothing(bool isShuttle, float seconds)
    {
        var sky = Fly(isShuttle, seconds);
        Gameplay.PauseGame();
        Run(3);
        Gameplay.ResumeGame();
        AssertFinishes(sky);
    }

    [Theory]
    [MemberData(nameof(Moments))]
    public void ALevelThatEndsInAFlightLeavesNothingOfIt(bool isShuttle, float seconds)
    {
        StartLevel(1);
        Run(1);
        var sky = Atmosphere.Sky;
        Hero.Flight.Begin(isShuttle ? Hero.shuttleFly! : Hero.rainbowFly!);
        Run(seconds);
        LevelModelManager.Instance!.End(isWon: true);
        Run(12);
        AssertOnFoot(sky);
    }

    private static Material? Fly(bool isShuttle, float seconds)
    {
        StartEmptyRun();
        Run(2);
        var sky = Atmosphere.Sky;
        Hero.Flight.Begin(isShuttle ? Hero.shuttleFly! : Hero.rainbowFly!);
        Run(seconds);
        return sky;
    }

    private void AssertFinishes(Material? sky)
    {
        RunUntil(() => Hero.curFlyingObject is null && Master.IsGameRun, limit: 40);
        Run(3);
        AssertOnFoot(sky);
        Assert.True(Hero.currentSpeed > 5);
    }

    private static void AssertOnFoot(Material? sky)
    {
        Assert.Null(Hero.curFlyingObject);
        Assert.Same(sky, Atmosphere.Sky);
        Assert.Equal(Vector3.Zero, Hero.container.LocalPosition);
        Assert.Equal(1.1f, Hero.charCtrl.Centre.Y, 0.01f);
        Assert.Equal(0, Hero.HeroAnimation?.animator?.GetNumber("Aircraft_ID") ?? 0);
        Assert.False(Hero.shuttleFly!.shuttltroad!.IsActiveInWorld);
        Assert.DoesNotContain(World.All<SceneObject>(), found => found.Name.StartsWith("GreatKite") || found.Name.StartsWith("TinRocket"));
        Assert.Empty(World.All<FlyCoinsRoad>());
        Assert.DoesNotContain(World.All<Ground>(), piece => piece.mapID is 60 or 61 && piece.Owner.IsActiveInWorld);
        Assert.InRange(Hero.Owner.Position.Y, -50, 200);
    }
}
