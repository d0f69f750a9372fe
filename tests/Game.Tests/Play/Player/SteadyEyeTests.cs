namespace Tumbleway.Game.Tests;

/// <summary>Whatever begins or ends under way, neither the hero nor the eye behind it leaps from one step to the next.</summary>
public sealed class SteadyEyeTests : HeroTest
{
    private const float MostPerStep = 0.9f;

    [Fact]
    public void AFlightMayBeginInAJump()
    {
        Press(Key.Up);
        RunUntil(() => Feet.Y > 3);
        Assert.True(Road.flyRewardRoad!.StartFly(1));
        AssertSmooth(() => !Flags.isFlyReward || Feet.Y < 10);
    }

    [Fact]
    public void ASlingshotTakesTheHeroIn()
    {
        var sling = Template.Require("Build/Slingshot").Copy(Feet + Vector3.UnitZ * 10, Hero.Owner.Rotation).Require<SlingShotControl>();
        AssertSmooth(() => !sling.isInSlingShotReady);
    }

    [Fact]
    public void AFlightMayEndOverACurve()
    {
        Assert.True(Road.flyRewardRoad!.StartFly(20));
        RunUntil(() => Feet.Y > 14);
        var piece = Road.curGround!.nextGround!;
        piece.Owner.GetOrAdd<Spline>();
        piece.splineSegmentInfo[piece.roadID] = [[0, piece.trackNode.Length - 1, 0]];
        RunUntil(Hero.IsSplineRun);
        Run(0.5f);
        Road.flyRewardRoad.ComeDown();

        var heights = Record(() => Feet.Y, () => Feet.Y > 0.5f);
        Assert.True(heights.Count > 10, string.Join(" ", heights));
    }

    private static void AssertSmooth(Func<bool> goesOn)
    {
        var places = Record(() => (Feet, Eye: View.cam.Owner.Position), goesOn);
        for (var step = 1; step < places.Count; step++)
        {
            var (before, now) = (places[step - 1], places[step]);
            Assert.True(Vector3.Distance(before.Feet, now.Feet) < MostPerStep, $"The hero leaps from {before.Feet} to {now.Feet}");
            Assert.True(Vector3.Distance(before.Eye, now.Eye) < MostPerStep, $"The eye leaps from {before.Eye} to {now.Eye}");
        }
    }
}
