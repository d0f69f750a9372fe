/*
 * Checks probes, trigger notices and the capsule mover against small scenes built in code. Road
 * lays a strip of triangles from a height function, while Box and Runner place single objects.
 * Probes are asked straight after a shape is made or moved, but trigger notices need Step. The
 * mover tests call Move themselves and compare the owner's position with the ground.
 */
namespace Tumbleway.Engine.Tests;

public class CollisionTests : EngineTest
{
    /// <summary>
    /// A shift for one call of Move, not an acceleration, so it doesn't build up.
    /// </summary>
    private static readonly Vector3 Gravity = new(0, -0.1f, 0);

    [Fact]
    public void RaysHitEveryKindOfShapeInTheStepItIsMovedAndRespectLayers()
    {
        var road = Road(_ => 0);
        var box = Box("Box", new Vector3(0, 2, 0), Vector3.One, isTrigger: true);
        var ball = new SceneObject("Ball") { Position = new Vector3(0, 5, 0), LocalScale = new Vector3(2) }.Add<SphereShape>();
        var hits = Probe.RayAll(new Vector3(0, 10, 0), -Vector3.UnitY, [], 20, LayerMask.All);
        Assert.Equal([ball, box, road], hits.Select(hit => hit.Shape));
        // The ball, scaled to 2, has its top at y = 6, the box at 2.5 and the road at 0, which
        // makes 4, 7.5 and 10 from y = 10.
        Assert.Equal([4f, 7.5f, 10f], hits.Select(hit => MathF.Round(hit.Distance, 2)));

        // No Step follows, so the probe must see the move at once. The road is now 13 below the
        // start: within 20, beyond 12.
        road.Owner.Position = new Vector3(0, -3, 0);
        Assert.True(Probe.Down(new Vector3(0, 10, 0), out var ground, 20, Layer.Ground));
        AssertNear(new Vector3(0, -3, 0), ground.Point);
        AssertNear(Vector3.UnitY, ground.Normal);
        Assert.False(Probe.Down(new Vector3(0, 10, 0), out _, 12, Layer.Ground));
    }

    [Fact]
    public void AFlatBoxCastAndAnOverlapFindTriggersNearestFirst()
    {
        var far = Box("Far", new Vector3(1, 0, 9), Vector3.One, isTrigger: true);
        var near = Box("Near", new Vector3(-1, 0, 4), Vector3.One, isTrigger: true);
        Box("Beside", new Vector3(9, 0, 4), Vector3.One, isTrigger: true);

        var hits = Probe.BoxCast(Vector3.Zero, new Vector3(2, 2, 0), Quaternion.Identity, Vector3.UnitZ, [], 20, LayerMask.All);
        Assert.Equal([near, far], hits.Select(hit => hit.Shape));
        // Seen from z = 8 the order turns round: the far box begins about 0.7 away, the near one
        // 3.5.
        Assert.Equal([far, near], Probe.InSphere(new Vector3(0, 0, 8), 5, [], LayerMask.All));
    }

    [Fact]
    public void AFastRunnerTouchesAThinTriggerOnceAndAgainWhenItIsReused()
    {
        var coin = Box("Coin", new Vector3(0, 1, 5), new Vector3(1, 1, 0.1f), isTrigger: true).Owner;
        var diary = coin.Add<Diary>();
        var runner = Runner(Vector3.Zero).Owner;
        Step();
        diary.Read();
        // The strides lead from z = 3.3 to 6.6, past the coin at 5, so only a check of the way
        // between finds it.
        for (var i = 0; i < 5; i++)
        {
            runner.Position += Vector3.UnitZ * 3.3f;
            Step();
        }
        Assert.Equal("met:Runner left:Runner", diary.Read());

        coin.Position = runner.Position + Vector3.UnitY;
        Step(3);
        // Switching the coin off forgets the contact without a "left" notice, so the runner is met
        // afresh.
        coin.Active = false;
        coin.Active = true;
        Step(3);
        Assert.Equal("met:Runner deactivated activated met:Runner", diary.Read());
    }

    /// <summary>
    /// At 40,000 neighbouring floats are about 0.004 apart, which tests the mover with coarse
    /// positions. The longest run covers 150 * 1.7 = 255, short of the road's last row at 294.
    /// </summary>
    [Theory]
    [InlineData(0, 0.5f)]
    [InlineData(0, 1.7f)]
    [InlineData(40_000, 1.7f)]
    public void TheMoverStaysOnABumpyRoadAtFullSpeedAndInItsLane(float start, float stride)
    {
        static float Height(float z) => 2 * MathF.Sin(z / 15) + 0.1f * MathF.Sin(z);
        Road(Height).Owner.Position = new Vector3(0, 0, start);
        var runner = Runner(new Vector3(0, 0.5f, start));
        runner.Move(-Vector3.UnitY);

        for (var i = 1; i <= 150; i++)
        {
            runner.Move(Vector3.UnitZ * stride, holdGround: true);
            Assert.True(runner.IsGrounded, $"Airborne in move {i}.");
            AssertNear(new Vector3(0, Height(i * stride), start + i * stride), runner.Owner.Position, 0.3f);
        }
        runner.Move(new Vector3(0, 0.8f, stride));
        Assert.False(runner.IsGrounded);
    }

    [Theory]
    [InlineData(0.3f, 0.3f, 20)]
    [InlineData(1.5f, 0, 4.46f)]
    public void TheMoverTakesLowStepsAndSlidesAlongWalls(float height, float endY, float endZ)
    {
        Road(_ => 0);
        // The block's front is at z = 5. The moves ask for 2 sideways and 20 ahead: the low block
        // is climbed, the high one holds z near 4.46 while x still reaches 2.
        Box("Block", new Vector3(0, height / 2, 25), new Vector3(20, height, 40), isTrigger: false);
        var runner = Runner(Vector3.Zero);
        for (var i = 0; i < 40; i++)
        {
            runner.Move(new Vector3(0.05f, 0, 0.5f) + Gravity, holdGround: true);
        }
        AssertNear(new Vector3(2, endY, endZ), runner.Owner.Position, 0.1f);
        Assert.True(runner.IsGrounded);
    }

    [Fact]
    public void AMoverThatSankIntoTheRoadComesUpAndOneThatStandsOnASlopeStays()
    {
        Road(z => z * 0.4f);
        var runner = Runner(new Vector3(0, 3.2f, 10));
        for (var i = 0; i < 100; i++)
        {
            runner.Move(Gravity);
        }
        // The road is at 4 here, 0.8 above the start. A round end touches a slope beside its
        // lowest point, so the mover rests slightly higher.
        AssertNear(new Vector3(0, 4.08f, 10), runner.Owner.Position, 0.1f);
    }

    /// <summary>
    /// The raised centre puts the owner's position at the capsule's foot, so tests can compare it
    /// with the ground height.
    /// </summary>
    private static CapsuleMover Runner(Vector3 position) =>
        new SceneObject("Runner") { Position = position }.Add<CapsuleMover>(mover => mover.Centre = Vector3.UnitY);

    private static Shape Box(string name, Vector3 position, Vector3 size, bool isTrigger) =>
        new SceneObject(name) { Position = position }.Add<BoxShape>(box => (box.Size, box.IsTrigger) = (size, isTrigger));

    private static Shape Road(Func<float, float> height)
    {
        var rows = Enumerable.Range(-2, 150).Select(row => row * 2f).ToArray();
        Vector3[] positions = [.. rows.SelectMany(z => new Vector3[] { new(-6, height(z), z), new(6, height(z), z) })];
        // Corners 0 and 1 are the left and right of a row, 2 and 3 those of the next. This winding
        // turns the faces up.
        int[] square = [0, 2, 1, 1, 2, 3];
        int[] indexes = [.. Enumerable.Range(0, rows.Length - 1).SelectMany(row => square.Select(i => row * 2 + i))];
        var surface = new Mesh();
        surface.SetPositions(positions);
        surface.SetTriangles(indexes);
        return new SceneObject("Road") { Layer = Layer.Ground }.Add<MeshShape>(road => road.SetSurface(surface));
    }
}
