/*
 * Follows the ankles, the pose and the height of the hero's figure to judge whether its legs move
 * believably. The running test collects ankle and body places in slow motion and works out
 * footfalls, stride and slip from them afterwards. The others check the clip speed during a long
 * stop, the time a landing foot is down, and the figure's height after a death in the air.
 */
namespace Tumbleway.Game.Tests;

public sealed class StrideTests : HeroTest
{
    /// <summary>Slow motion, for a foot stands for less than two steps.</summary>
    private const float Slowed = 1f / 16;

    /// <summary>
    /// An ankle no higher than this above the hero's feet, with 0.006 to spare, counts as down.
    /// </summary>
    private const float AnkleHeight = 0.19f;

    [Theory]
    [InlineData(6, false, 1)]
    [InlineData(16, false, 1)]
    [InlineData(24, false, 1)]
    [InlineData(32, false, 1)]
    [InlineData(32, true, 1)]
    [InlineData(24, false, 2)]
    public void AFootOnTheGroundStandsStillAndTheLegsNeverBlur(float cruise, bool isBoosted, float size)
    {
        const float Seconds = 1.5f;
        Hero.shipsContrl.PlayerContainer.LocalScale = new Vector3(size);
        Hero.SetMoveSpeed(cruise);
        if (isBoosted)
        {
            Hero.running.StartAcc(10, null, speedUp: true, isenergySpeed: false);
        }
        Run(1);

        // Slowed only after a second of running, so that the samples show a settled stride.
        Clock.Scale = Slowed;
        var (foot, end) = (Hero.Owner.Descendant("FootL")!, Clock.Time + Seconds);
        var steps = new List<(Vector3 Ankle, Vector3 Body)>();
        while (Clock.Time < end)
        {
            Step();
            steps.Add((foot.Position, Feet));
        }

        // The limit grows with the figure: at size 2 it is (0.19 + 0.006) * 2 = 0.392.
        var isDown = steps.ConvertAll(step => step.Ankle.Y - step.Body.Y < (AnkleHeight + 0.006f) * size);
        // Only steps with the foot down at both ends count. Down in samples 1, 2 and 3 gives the
        // standing steps 2 and 3, and a single footfall at 1.
        var standing = Enumerable.Range(1, steps.Count - 1).Where(i => isDown[i - 1] && isDown[i]).ToList();
        var slip = standing.Sum(i => (steps[i].Ankle - steps[i - 1].Ankle).Flat.Length());
        var way = standing.Sum(i => steps[i].Body.Z - steps[i - 1].Body.Z);
        var footfalls = Enumerable.Range(1, steps.Count - 1).Count(i => isDown[i] && !isDown[i - 1]);

        Assert.InRange(footfalls / Seconds, 1.3f, 4.1f);
        // How far the body passes over the standing foot each time, divided by the size so that
        // one range fits both figures.
        Assert.InRange(way / footfalls / size, 0.3f, 0.7f);
        // The ankle may drift by at most 12 % of the way the body makes meanwhile.
        Assert.InRange(slip / way, 0, 0.12f);
    }

    /// <summary>Braking takes a tenth off the speed again and again, until hardly a number can hold it.</summary>
    [Fact]
    public void ALongStopNeverFreezesTheLegs()
    {
        // Takes some 900 rounds and ends among the subnormal floats, where a division by the speed
        // could overflow. An infinite or NaN result fails the range check too.
        for (var speed = 1f; speed > 1e-42f; speed *= 0.9f)
        {
            Assert.InRange(Stride.ClipSpeed(progress: 0.3f, speed, Clock.StepLength), 0, 1);
        }
    }

    [Fact]
    public void ALandingIsOneShortFootfallAndNoSkid()
    {
        Hero.SetMoveSpeed(16);
        Run(1);
        Hero.HandleSwipe(SwipeDir.Up);
        RunUntil(() => Pose == "Land");

        Clock.Scale = Slowed;
        SceneObject[] ankles = [Hero.Owner.Descendant("FootL")!, Hero.Owner.Descendant("FootR")!];
        var secondsDown = 0f;
        for (; Pose == "Land"; Step())
        {
            // Time with both feet down is added once, not twice.
            secondsDown += ankles.Any(ankle => ankle.Position.Y - Feet.Y < AnkleHeight + 0.006f) ? Clock.Delta : 0;
        }

        Assert.InRange(secondsDown, 0, 0.04f);
    }

    [Fact]
    public void WhoFallsInAJumpDoesNotStayStretched()
    {
        Hero.HandleSwipe(SwipeDir.Up);
        Run(0.15f);
        // Makes sure that the figure is stretched at all before the crash, or the last check would
        // prove nothing.
        Assert.True(Height() > 1.03f);
        // With one heart left the crash is deadly.
        Health.HealthyValue = 1;
        Crash();
        RunUntil(() => Master.GameState == GameState.Die);
        Run(1);
        Assert.Equal(1, Height(), 0.01f);

        static float Height() => Hero.characterModelCtrl!.Owner.LocalScale.Y;
    }
}
