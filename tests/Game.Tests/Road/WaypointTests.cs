using static Tumbleway.Game.WaypointInterpolatorType;

namespace Tumbleway.Game.Tests;

public class WaypointTests : TrackTest
{
    [Theory]
    [InlineData(三次插值样条曲线, 20, new[] { 0, 6.667f, 13.333f, 20 })]
    [InlineData(直线, 20, new[] { 0, 6.667f, 13.333f, 20 })]
    [InlineData(贝塞尔曲线, 20, new[] { 0, 7.407f, 12.593f, 20 })]
    [InlineData(三次插值样条曲线, 16, new[] { 0, 8f, 16 })]
    [InlineData(圆弧曲线, 20, new float[0])]
    public void AStraightIsSampledAtTheResolution(WaypointInterpolatorType type, float length, float[] expected)
    {
        var samples = Sample(type, At(0, 0), At(0, length));

        Assert.Equal(expected.Length, samples.Length);
        Assert.All(samples.Zip(expected), pair =>
        {
            AssertNear(new(0, 0, pair.Second), pair.First.position);
            AssertNear(Vector3.UnitY, pair.First.normal);
            Assert.Equal(pair.Second / length, pair.First.trackDistanceNormalized, 0.001f);
        });
    }

    [Fact]
    public void StretchesNoteWhereTheyBeginAndBlendTheirProfiles()
    {
        TrackWaypoint[] authored = [At(0, 0), At(0, 0), At(0, 16), At(0, 32) with { halfWidth = 10, trackColor = new(0, 0, 0, 255) }];
        var samples = Sample(三次插值样条曲线, authored);

        Assert.Equal([0, 0, 2], authored[..3].Select(waypoint => waypoint.interpolatedStartAt));
        Assert.Equal((8, new Colour32(127, 127, 127, 255)), (samples[3].halfWidth, samples[3].trackColor));
        AssertNear(new(0, 0, 24), WaypointInterpolator.InterpolateFromTrackDistance(samples, 0.75f).position);
        AssertNear(new(0, 0, 32), WaypointInterpolator.InterpolateFromTrackDistance(samples, 1.5f).position);
        AssertNear(new(0, 0, 12), WaypointInterpolator.Interpolate(samples, new(4, 50, 12)).position);
    }

    [Fact]
    public void ARightAngleIsMitred()
    {
        var samples = Sample(直线, At(0, 0), At(0, 16), At(30, 22, 90));

        Assert.Equal(1 + 2 + 3 + 2, samples.Length);
        AssertNear(new(0, 0, 16), samples[2].position);
        AssertNear(new(-6, 0, 28), samples[3].positionLeft);
        AssertNear(new(6, 0, 16), samples[3].positionRight);
        AssertNear(Vector3.UnitX, samples[^1].forward);
    }

    [Fact]
    public void AnArcStaysOnItsCircle()
    {
        var samples = Sample(圆弧曲线, At(0, 0), At(20, 20), At(40, 0));

        Assert.Equal(9, samples.Length);
        Assert.All(samples, sample => Assert.Equal(20, Vector3.Distance(sample.position, new(20, 0, 0)), 0.001f));
        Assert.Empty(Sample(圆弧曲线, At(0, 0), At(0, 10), At(0, 20)));
    }

    [Fact]
    public void TheProfileIsAHollowWithSlopingSides()
    {
        var waypoint = TrackChunk.GetStraightChunk(10, null).FirstWaypoint();

        AssertNear(new(0, -2, 0), waypoint.positionMiddle);
        AssertNear(new(-11, -1, 0), waypoint.GetTrackPosition(-11));
        AssertNear(waypoint.positionRight, waypoint.GetTrackPosition(17));
        AssertNear(Vector3.Normalize(new(2, 12, 0)), waypoint.GetTrackNormal(-11));
        AssertNear(Vector3.Normalize(new(-2, 12, 0)), waypoint.GetTrackRotation(11) * Vector3.UnitY);
        Assert.Equal(19, waypoint.GetFloorCeilDistance(0));
    }

    [Fact]
    public void ChunksAreChainedWithoutRollAndAnswerWherePointsLie()
    {
        var turning = Straight(40);
        turning.waypoints[1] = At(20, 20) with { rotation = Rotations.FromEuler(0, 90, 30) };
        var segment = new SegmentSequence { chunks = [[turning, Straight(40)], [Straight(8)]] };

        var second = segment.FindClosestTrackChunk(new Vector3(50, 2, 19), out int number, 0)!;
        Assert.Equal(1, number);
        AssertNear(Vector3.UnitY, second.rotation * Vector3.UnitY);
        Assert.True(second.IsPointInside(new(50, 2, 19), out var hit));
        AssertNear(new(50, 0, 19), hit.hitPoint);
        AssertNear(new(1, 2, turning.Length() + 30), new(hit.pathTangetDistance, hit.pathPlaneDistance, hit.pathDistanceAbsolute));
        Assert.False(second.IsPointInside(new(61, 0, 20)));
        Assert.NotNull(segment.FindClosestTrackChunk(Bounds.Around(new(50, 0, 20), new(2)), out number, 0));
        Assert.Equal(1, number);
        Assert.Null(segment.GetTrackChunkByNumber(2, 0));
        Assert.False(segment.HasNextChunk(1));
        Assert.Equal(-1, segment.GetFirstTrackChunkNumber(second, 0));
    }

    [Fact]
    public void FlippingAndMatchingLeaveTheAuthoredWaypointsAlone()
    {
        var authored = new TrackChunk { waypoints = [At(0, 0), At(10, 30, 20) with { leftSegment = new(-4, 1) }] };
        var copy = authored.CloneConfiguration();
        copy.Flip();
        copy.MatchLastChunkLastWaypoint(authored);

        AssertNear(authored.LastWaypoint().positionSegmentLeft * new Vector3(-1, 1, 1), copy.LastWaypoint().positionSegmentRight);
        Assert.Equal((Vector3.Zero, new Vector2(-4, 1)), (copy.FirstWaypoint().position, copy.FirstWaypoint().leftSegment));
        Assert.Equal((10, -3), (authored.LastWaypoint().position.X, authored.FirstWaypoint().leftSegment.X));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 16807, 282475249)]
    [InlineData(-1, 2147466844, 1865075626)]
    public void TheSeededGeneratorRepeatsItself(int seed, int first, int second)
    {
        var generator = new RandomGenerator();
        generator.Init(seed);
        Assert.Equal((first, second), (generator.valueInt, generator.valueInt));
        generator.Reset();
        Assert.Equal((float)(first / (double)int.MaxValue), generator.value);
    }

    [Fact]
    public void ASplineMeasuresAlongItsNodes()
    {
        var spline = new SceneObject().Add<Spline>();
        spline.nodes = [Node(0, 0, 0), Node(0, 10, 40), Node(10, 10, 80)];
        spline.Init();

        Assert.Equal(new SplineTrackInfo(new(5, 0, 10), 1, 5), spline.GetPointAtDistance(15));
        Assert.Equal(new SplineTrackInfo(new(10, 0, 10), 1, 10), spline.GetPointAtDistance(25));
        Assert.Equal(new Vector3(15, 0, 10), spline.GetPointAtLineDistance(25).position);
        Assert.Equal((5, 20), (spline.GetDistanceByPosition(new(0, 0, 5)), spline.GetDistanceByPosition(new(10, 0, 10))));
        Assert.Equal((Vector3.UnitX, Vector3.Zero), (spline.GetForward(12, 20), spline.GetForward(20, 20)));
        Assert.Equal(40, Rotations.ToEuler(spline.GetQuaternionAtDistance(0)).Y, 0.01f);
        Assert.Equal(60, Rotations.ToEuler(spline.GetQuaternionAtDistance(5)).Y, 0.01f);

        static SceneObject Node(float x, float z, float heading) => new() { Position = new(x, 0, z), Euler = new(0, heading, 0) };
    }

    private static TrackWaypoint[] Sample(WaypointInterpolatorType type, params TrackWaypoint[] waypoints) =>
        WaypointInterpolatorFactory.GetInterpolator(type).Generate(waypoints, 8, false);
}
