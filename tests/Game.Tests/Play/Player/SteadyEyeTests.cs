/*
 * Samples the places of the hero and the camera step by step while a jump, flight, slingshot or
 * bounce begins, and fails when two neighbouring samples lie too far apart. A test first brings
 * the hero into the situation, then gives AssertSmooth a condition that says how long to go on
 * watching. The last test watches only the height, and asks that a descent takes its time.
 */
namespace Tumbleway.Game.Tests;

/// <summary>Whatever begins or ends under way, neither the hero nor the eye behind it leaps from one step to the next.</summary>
public sealed class SteadyEyeTests : HeroTest
{
    /// <summary>
    /// Measured over all three axes between neighbouring samples, so the ordinary way forward in a
    /// step counts towards it too.
    /// </summary>
    private const float MostPerStep = 0.9f;

    [Fact]
    public void AFlightMayBeginInAJump()
    {
        Press(Key.Up);
        RunUntil(() => Feet.Y > 3);
        Assert.True(Road.flyRewardRoad!.StartFly(1));
        // Goes on through the steps before the flag is set as well as through the climb, up to a
        // height of 10.
        AssertSmooth(() => !Flags.isFlyReward || Feet.Y < 10);
    }

    [Fact]
    public void ASlingshotTakesTheHeroIn()
    {
        var sling = Template.Require("Build/Slingshot").Copy(Feet + Vector3.UnitZ * 10, Hero.Owner.Rotation).Require<SlingShotControl>();
        AssertSmooth(() => !sling.isInSlingShotReady);
    }

    [Fact]
    public void ATrampolineTakesTheHeroToItsMiddle()
    {
        var start = Feet + Vector3.UnitZ * 2;
        Raise(new CharacterBounceEvent(Feet + Vector3.UnitZ * 20, start, gravity: 30, speedX: 20, Hero, null));
        // The shift of two units onto the start is checked here, for AssertSmooth takes its first
        // sample only afterwards.
        AssertNear(start, Feet, 0.1f);
        AssertSmooth(() => Flags.isBounce);
        Assert.Equal(Vector3.Zero, Hero.shipsContrl.Owner.LocalPosition);
    }

    [Fact]
    public void AFlightMayEndOverACurve()
    {
        Assert.True(Road.flyRewardRoad!.StartFly(20));
        RunUntil(() => Feet.Y > 14);
        var piece = Road.curGround!.nextGround!;
        piece.Owner.GetOrAdd<Spline>();
        // One segment from the first track node to the last makes the piece count as a curve,
        // which IsSplineRun then confirms.
        piece.splineSegmentInfo[piece.roadID] = [[0, piece.trackNode.Length - 1, 0]];
        RunUntil(Hero.IsSplineRun);
        Run(0.5f);
        Road.flyRewardRoad.ComeDown();

        var heights = Record(() => Feet.Y, () => Feet.Y > 0.5f);
        // A hero put down in a single step would leave far fewer samples above half a unit.
        Assert.True(heights.Count > 10, string.Join(" ", heights));
    }

    private static void AssertSmooth(Func<bool> goesOn)
    {
        var start = Seen();
        // The place before the recording heads the list, so that a leap right at the beginning is
        // compared too.
        List<(Vector3 Feet, Vector3 Eye)> places = [start, .. Record(Seen, goesOn)];
        for (var step = 1; step < places.Count; step++)
        {
            var (before, now) = (places[step - 1], places[step]);
            Assert.True(Vector3.Distance(before.Feet, now.Feet) < MostPerStep, $"The hero leaps from {before.Feet} to {now.Feet}");
            Assert.True(Vector3.Distance(before.Eye, now.Eye) < MostPerStep, $"The eye leaps from {before.Eye} to {now.Eye}");
        }
    }

    private static (Vector3 Feet, Vector3 Eye) Seen() => (Hero.shipsContrl.Owner.Position, View.cam.Owner.Position);
}
