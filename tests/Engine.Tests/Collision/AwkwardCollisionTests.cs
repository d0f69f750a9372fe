namespace Tumbleway.Engine.Tests;

/// <summary>The places where collision code likes to fail: exact alignments, shapes without extent, seams, high speed.</summary>
public class AwkwardCollisionTests : EngineTest
{
    private const float Tolerance = 0.01f;

    [Theory]
    [InlineData(2, 2, 2)]
    [InlineData(4, 1, 0)]
    [InlineData(0, 0, 2)]
    [InlineData(0, 0, 0)]
    [InlineData(200, 1, 200)]
    public void GapsToABoxAreExactOnEveryAxisEdgeAndCorner(float width, float height, float depth)
    {
        var box = Convex.Box(Vector3.Zero, new Vector3(width, height, depth) / 2, Quaternion.Identity);
        Assert.All(Lattice(), point =>
        {
            var nearest = box.Bounds.ClosestPoint(point);
            var gap = Convex.Sphere(point, 0.25f).GapTo(box);
            Assert.Equal(1, gap.Normal.Length(), Tolerance);
            if (nearest == point)
            {
                Assert.True(gap.Distance <= -0.25f + Tolerance);
                return;
            }
            Assert.Equal(Vector3.Distance(point, nearest) - 0.25f, gap.Distance, Tolerance);
            AssertNear((point - nearest).Normalized, gap.Normal, 2 * Tolerance);
            AssertNear(nearest, gap.Point, Tolerance);
        });
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(2, 0)]
    [InlineData(0, 0)]
    public void ACapsuleLandsExactlyOnTheFacesEdgesAndCornersOfAFlatMesh(float width, float depth)
    {
        var sheet = new Bounds(new(-width / 2, 0, -depth / 2), new(width / 2, 0, depth / 2));
        Convex[] halves =
        [
            Convex.Triangle(sheet.Min, sheet.Min with { Z = depth / 2 }, sheet.Max),
            Convex.Triangle(sheet.Min, sheet.Max, sheet.Min with { X = width / 2 }),
        ];
        Assert.All(Lattice().Where(point => point.Y == 0), point =>
        {
            const float Radius = 0.6f;
            var aside = Vector3.Distance(point, sheet.ClosestPoint(point));
            var capsule = Convex.Capsule(point with { Y = 5 }, Vector3.UnitY, Radius);
            var fall = halves.Min(half => capsule.Cast(-Vector3.UnitY, 10, half)?.Distance) ?? -1;
            Assert.Equal(aside < Radius ? 4 - MathF.Sqrt(Radius * Radius - aside * aside) : -1, fall, Tolerance);
        });
    }

    [Fact]
    public void GapsBetweenParallelCapsulesAreExact() =>
        Assert.All(Lattice(), point =>
        {
            var gap = Convex.Capsule(point, Vector3.UnitY / 2, 0.5f).GapTo(Convex.Capsule(default, Vector3.UnitY / 2, 0.5f));
            var between = (point with { Y = MathF.Max(0, MathF.Abs(point.Y) - 1) }).Length();
            Assert.Equal(between - 1, MathF.Max(gap.Distance, -1), Tolerance);
        });

    [Theory]
    [InlineData(0, 0.05f)]
    [InlineData(0, 1.7f)]
    [InlineData(20_000, 0.5f)]
    public void AMoverLosesNoWayOnTheSeamsOfAFloorAndAWall(float start, float stride)
    {
        for (var tile = 0; tile < 120; tile++)
        {
            Box(new(0, -0.5f, start + 3 * tile), new(9, 1, 3));
            Box(new(2, 2, start + 3 * tile), new(1, 4, 3));
        }
        var mover = Mover(new(0, 0.04f, start));

        for (var step = 0; step < 200; step++)
        {
            var before = mover.Owner.Position.Z;
            mover.Move(new(0.1f, -0.2f, stride), holdGround: true);
            Assert.Equal(stride, mover.Owner.Position.Z - before, Tolerance);
            Assert.True(mover.IsGrounded);
        }
        Assert.InRange(mover.Owner.Position.X, 0.9f, 1);
    }

    [Fact]
    public void NoRushGetsAMoverOutOfAThinWalledPen()
    {
        foreach (var side in new[] { Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ })
        {
            Box(side * 5, (Vector3.One - side) * 12);
            Box(side * -5, (Vector3.One - side) * 12);
        }
        Box(new(2, -5, 0), new(8, 0.2f, 4)).Owner.Euler = new(0, 0, 30);
        Box(new(-4, 0, 3), new(0.1f, 12, 6)).Owner.Euler = new(0, 20, 0);
        var (pen, mover) = (Bounds.Around(default, new(10.01f)), Mover(Vector3.Zero));

        for (var rush = 0; rush < 5000; rush++)
        {
            var (from, motion) = (mover.Bounds.Centre, Chance.InsideSphere() * (rush % 3 == 0 ? 30 : 1));
            mover.Move(motion, holdGround: rush % 2 == 0);
            Assert.True(pen.Including(mover.Bounds) == pen, $"{rush}: from {from} by {motion} to {mover.Bounds.Centre}");
        }
    }

    [Fact]
    public void AFastTriggerThatSensesMeetsAMoverThatStandsStill()
    {
        var diary = Mover(Vector3.Zero).Owner.Add<Diary>();
        var ball = Box(new(0, 1, 7.5f), new(0.2f), isTrigger: true).Owner;
        ball.Require<Shape>().Senses = true;
        for (var step = 0; step < 6; step++)
        {
            Step();
            ball.Position -= Vector3.UnitZ * 3;
        }

        Assert.Equal("created activated started met:Box left:Box", diary.Read());
    }

    [Fact]
    public void AHookOfTheMoverReadsTheGroundInTheWorld()
    {
        Box(new(0, -0.5f, 100), new(9, 1, 9));
        var mover = Mover(new(0, 0.1f, 100));
        var seen = Vector3.Zero;
        mover.Owner.Add<Meddler>().WhenTold = () => seen = mover.Ground.Point;

        mover.Move(-Vector3.UnitY);

        AssertNear(new(0, 0, 100), seen, Tolerance);
    }

    private static IEnumerable<Vector3> Lattice()
    {
        float[] marks = [-3, -1, -0.5f, 0, 0.5f, 1, 2];
        return from x in marks from y in marks from z in marks select new Vector3(x, y, z);
    }

    private static BoxShape Box(Vector3 position, Vector3 size, bool isTrigger = false) =>
        new SceneObject("Box") { Position = position }.Add<BoxShape>(box => (box.Size, box.IsTrigger) = (size, isTrigger));

    private static CapsuleMover Mover(Vector3 feet) =>
        new SceneObject("Mover") { Position = feet }.Add<CapsuleMover>(mover => mover.Centre = Vector3.UnitY);
}
