/*
 * Exercises movement along curves, spline interpolation, easing and the drawing of ribbons and
 * path markers. Time passes only through Run, so positions can be compared with values worked out
 * by hand. The spline tests share Collecting, which places nodes at times 0, 1, 2 and so on, and
 * NoEase, which keeps the easing out of the expected numbers.
 */
namespace Tumbleway.Game.Tests;

public class CurveTests : GameTest
{
    /// <summary>
    /// With limits of 0 and 1 the easing has no bent ends, so time passes evenly: 0.3 stays 0.3 in
    /// the first row of EasingBendsOnlyTheEnds.
    /// </summary>
    private static readonly Vector2 NoEase = new(0, 1);

    [Fact]
    public void ABezierWaitsFliesReportsOnceAndIsGone()
    {
        var flight = new SceneObject().Add<Bezier>(bezier => (bezier.m_duration, bezier.m_delay) = (1, 0.5f));
        List<Vector3> arrivals = [];
        flight.initWithVec3(Vector3.Zero, new(0, 4, 0), new(4, 0, 0));
        flight.m_event.Add(() => arrivals.Add(flight.Owner.LocalPosition));

        Run(0.45f);
        AssertNear(Vector3.Zero, flight.Owner.LocalPosition);
        // One second has now passed, 0.5 of it waiting, so the flight is half done: 0.25 * start +
        // 0.5 * (0, 4, 0) + 0.25 * (4, 0, 0) = (1, 2, 0).
        Run(0.55f);
        AssertNear(new(1, 2, 0), flight.Owner.LocalPosition, 0.1f);
        Run(1);

        AssertNear(new(4, 0, 0), Assert.Single(arrivals));
        Assert.False(flight.Exists);
    }

    [Fact]
    public void AWalkerKeepsItsPaceAndReportsTheOvershootOnce()
    {
        var walker = new BezierUtil();
        List<float> overshoots = [];
        walker.Init([new SceneObject(), new SceneObject { Position = new(0, 0, 10) }], 3);
        walker.OnFinished(overshoots.Add);

        // Three points are put between the two nodes, which makes five.
        Assert.Equal(5, walker.position.Count);
        AssertNear(Vector3.Zero, walker.GetPointAtDistance(0));
        // Distances add up from call to call: 0 + 4 reaches 4, and 8 more makes 12 on a path of
        // length 10. The walker therefore stops at 10 and reports an overshoot of 2; the last call
        // finds it at the end and reports nothing more.
        AssertNear(new(0, 0, 4), walker.GetPointAtDistance(4));
        AssertNear(new(0, 0, 10), walker.GetPointAtDistance(8));
        AssertNear(new(0, 0, 10), walker.GetPointAtDistance(1));
        Assert.Equal(2, Assert.Single(overshoots), 1e-3f);
    }

    /// <summary>
    /// At 0.5 the curve swings to z = -0.25 because the tangent at the middle node already points
    /// towards the third: its z part is (4 - 0) / 2 = 2, and -2 / 8 = -0.25. Times outside the
    /// nodes stop at the first or last one. The closed spline reaches its third node at 2 and is
    /// back at the first at 3.
    /// </summary>
    [Theory]
    [InlineData(false, -1, 0, 0)]
    [InlineData(false, 0.5f, 2, -0.25f)]
    [InlineData(false, 1, 4, 0)]
    [InlineData(false, 9, 4, 4)]
    [InlineData(true, 2, 4, 4)]
    [InlineData(true, 3, 0, 0)]
    public void ASplinePassesThroughItsNodesAndStopsAtItsEnds(bool closed, float time, float x, float z)
    {
        var spline = Collecting(Vector3.Zero, new(4, 0, 0), new(4, 0, 4));
        if (closed)
        {
            spline.SetAutoCloseMode(3);
        }

        spline.StartInterpolation(true, GoldeWrapMode.ONCE);

        AssertNear(new(x, 0, z), spline.GetHermiteAtTime(time));
    }

    [Fact]
    public void ADrawnPathStaysWithAllItsSamples()
    {
        var walker = new BezierUtil();

        var line = walker.DrawSampledPath([new SceneObject(), new SceneObject { Position = Vector3.UnitZ * 2 }], Colour.White);
        // The count is taken five seconds later, so that samples lost with age would show.
        Run(5);

        Assert.Equal(21, line.Require<Trail>().PointCount);
    }

    [Fact]
    public void ASplineTurnsEvenlyBetweenEvenlyTurnedNodes()
    {
        var spline = Collecting(new Vector3[4]);
        spline.StartInterpolation(true, GoldeWrapMode.ONCE);

        // The nodes are turned by 0, 30, 60 and 90 degrees, so time 1.5 lies halfway between 30
        // and 60.
        Assert.Equal(0, Rotations.Angle(Rotations.FromEuler(0, 45, 0), spline.GetQuaternionAtTime(1.5f)), 0.1f);
    }

    [Fact]
    public void ASplineRefusesCallsOutOfOrder()
    {
        var spline = Collecting(Vector3.Zero);
        Assert.Equal("Invalid number of points", Refusal(() => spline.StartInterpolation(false, GoldeWrapMode.ONCE)));

        // A second node makes the start possible, and from then on the list of nodes is closed.
        spline.AddPoint(Vector3.One, Quaternion.Identity, 1, NoEase);
        spline.StartInterpolation(false, GoldeWrapMode.LOOP);
        Assert.Equal("Cannot add points after start", Refusal(() => spline.AddPoint(default, default, 2, NoEase)));

        static string Refusal(Action call) => Assert.Throws<InvalidOperationException>(call).Message;
    }

    /// <summary>
    /// Limits of 0 and 1 leave t unchanged, while two limits of 0.5 leave no straight middle: (1 -
    /// cos 45°) / 2 = 0.1464.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0, 1, 0.3f)]
    [InlineData(0.25f, 0.5f, 0.5f, 0.1464f)]
    [InlineData(0.5f, 0.2f, 0.8f, 0.5f)]
    [InlineData(1, 0.2f, 0.6f, 1)]
    public void EasingBendsOnlyTheEnds(float t, float k1, float k2, float eased) =>
        Assert.Equal(eased, GoldMathUtils.Ease(t, k1, k2), 1e-3f);

    [Fact]
    public void ARibbonGrowsInStepsToItsTarget()
    {
        var canvas = new SceneObject().Add<Canvas>().Owner;
        var ribbon = new SceneObject("Ribbon", canvas).Add<MeshImageCurve>(image => image.Sprite = Sprite.Find("block"));
        var (painter, arrivals) = (new Painter(), 0);
        ribbon.Layout.Size = new Vector2(8);
        ribbon.ShowEffect(new SceneObject { Position = new(0, 25, 0) }, () => arrivals++);

        Run(2);
        painter.PaintAll();

        Assert.Equal((1, 3), (arrivals, painter.Quads.Length));
        // The ribbon is 8 wide, so the far edge of its last quad lies 4 to either side of the
        // middle, at the target's height of 25.
        Assert.Equal((new Vector2(4, 25), new Vector2(-4, 25)), (painter.Quads[^1].A.Position, painter.Quads[^1].D.Position));
    }

    [Fact]
    public void APathShowsItsMarkersAndPutsItsControlsBack()
    {
        var path = new SceneObject().Add<BezierPath>(path => path.m_pathInterval = 0.25f);
        var end = new SceneObject { Position = new(8, 0, 0) };
        path.m_pathControlSceneNodeList = [new SceneObject(), end];

        path.switchingMode(true);
        // The end node is moved away after the switch, yet the markers below still span the old
        // length of 8, so the path has gone back to the positions it held at the switch.
        end.Position = Vector3.Zero;
        path.realtimeChangePosition();
        path.showParcelPath();

        // An interval of 0.25 on a length of 8 puts a marker every 2 units, with none on the end
        // itself.
        Assert.Equal([0, 2, 4, 6], path.Owner.Tree().Skip(1).Select(marker => marker.LocalPosition.X));
        path.deletePathParcelPoint();
        Assert.Single(path.Owner.Tree());
    }

    /// <summary>One node a second, each turned 30 degrees further.</summary>
    private static GoldSplineInterpolator Collecting(params Vector3[] points)
    {
        var spline = new GoldSplineInterpolator();
        spline.Reset();
        foreach (var (index, point) in points.Index())
        {
            spline.AddPoint(point, Rotations.FromEuler(0, 30 * index, 0), index, NoEase);
        }

        return spline;
    }
}
