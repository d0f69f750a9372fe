namespace Tumbleway.Game.Tests;

/// <summary>A restless thumb on the real road, with everything that stands on it.</summary>
public sealed class WholeRunTests : RunTest
{
    private static readonly Key[] Keys = [Key.Left, Key.Right, Key.Up, Key.Down];

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void TheHeroNeverSticksLeavesTheRoadOrLeavesThePicture(int seed)
    {
        var lastSecond = new Queue<Vector3>();
        var (stepsInWrongPose, stepsOffLane) = (0, 0);
        foreach (var place in Play(seed, seconds: 300))
        {
            if (Hero.curFlyingObject is not null)
            {
                lastSecond.Clear(); // a show has an eye and a way of its own
                continue;
            }

            // Who climbs a wall is seen there, and not in the lane below.
            var onScreen = CameraFollow.Instance!.cam.WorldToViewport(Hero.shipsContrl.Owner.Position + Vector3.UnitY * 1.2f);
            var where = $"on {Road.curGround!.Owner.Name} at {Road.curGround.Owner.PointToLocal(place)}, step {Clock.StepCount}";
            Assert.True(onScreen is { X: > 0.1f and < 0.9f, Y: > 0.03f and < 0.9f }, $"Seen at {onScreen} {where}");

            // Where two ways join, the hero is on the other one for a moment. A guide line, as on a loop, carries its lanes along.
            stepsOffLane = Hero.IsSplineRun() || MathF.Abs(Hero.running.Lanes.Offset) < 3.3f ? 0 : stepsOffLane + 1;
            Assert.True(stepsOffLane < 20, $"Off its lanes {where}");

            var fliesOnFoot = Hero.HeroAnimation!.HasTag("Flight") && Hero.character is { isFly: false, isFlyReward: false };
            stepsInWrongPose = fliesOnFoot ? stepsInWrongPose + 1 : 0;
            Assert.True(stepsInWrongPose < 60, $"Flying on foot {where}");

            if (CuterItem.Current is not null)
            {
                lastSecond.Clear(); // time runs slowly
            }
            lastSecond.Enqueue(place);
            Assert.True(lastSecond.Count < 60 || Vector3.Distance(lastSecond.Dequeue(), place) > 3, $"Stuck {where}");
        }
    }

    [Fact]
    public void TheSameSeedAndKeysGiveTheSameRunInAnyWindow()
    {
        Vector3[] first = [.. Play(7, seconds: 40)];
        Settings.RemoveAll();
        Restart();
        Device.SightWidth = 1700;

        Assert.Equal(first, Play(7, seconds: 40));
    }

    private static IEnumerable<Vector3> Play(int seed, int seconds)
    {
        var thumb = new Random(seed);
        Chance.Seed(seed);
        StartRun();
        for (var step = 0; step < seconds * Clock.StepsPerSecond; step++)
        {
            Hero.character.healthy.HealthyValue = 3;
            if (thumb.Next(20) == 0)
            {
                Input.FeedKeyStroke(Keys[thumb.Next(Keys.Length)]);
            }
            Step();
            yield return Hero.Owner.Position;
        }
    }
}
