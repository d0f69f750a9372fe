/*
 * Places obstacles a known distance ahead of the hero, runs the clock and compares where they end
 * up with positions worked out by hand. Most cases go through the inherited Put or Show, so the
 * record, the pool and the motion code are exercised together. The sorting and timed-form cases
 * call the attribute classes directly. Expected places are measured from the hero, so the
 * constructor holds him before a case begins.
 */
namespace Tumbleway.Game.Tests;

public sealed class ObstacleMotionTests : ObstacleTest
{
    private static readonly Vector3[] Triangle = [Vector3.Zero, new(6, 0, 0), new(0, 0, 6)];

    public ObstacleMotionTests() => HoldHero();

    /// <summary>
    /// Covering 4 units at speed 4 takes one second, so 1.5 seconds give 6 units of travel: a
    /// single move rests at 4, a loop has come back to 2. The quarter turn swings PointB from ahead
    /// to aside in both spaces.
    /// </summary>
    [Theory]
    [InlineData(MoveSpaceType.相对世界位置移动, false, 4)]
    [InlineData(MoveSpaceType.相对世界位置移动, true, 2)]
    [InlineData(MoveSpaceType.相对局部位置移动, false, 4)]
    [InlineData(MoveSpaceType.相对局部位置移动, true, 2)]
    public void ATwoPointMoveStopsOnItsEndOrTurnsBack(MoveSpaceType space, bool loops, float offset)
    {
        var car = Put("ToyCar", 30, record =>
        {
            (record.spaceType, record.isLoop, record.activeType) = ((int)space, loops, (int)ActiveType.无条件激活);
            (record.PointB, record.moveSpeed, record.localRotation) = (new(0, 0, 4), 4, Rotations.FromEuler(0, 90, 0));
        });

        Run(1.5f);

        // A looping car is still moving when it is measured, so it gets a wider tolerance than one
        // at rest.
        AssertNear(Ahead(30, aside: offset), car.ObstacleTrans.Position, loops ? 0.3f : 1e-3f);
        Assert.Equal(!loops, car.isOnTargetPos);
    }

    /// <summary>
    /// The mover stands 40 ahead, so 41 reaches it and 39 does not. The other two starts get 99,
    /// which shows that being near is not enough for them.
    /// </summary>
    [Theory]
    [InlineData(ActiveType.距离激活, 41, true)]
    [InlineData(ActiveType.距离激活, 39, false)]
    [InlineData(ActiveType.触发器激活, 99, false)]
    [InlineData(ActiveType.原点激活, 99, false)]
    public void AMoverWaitsForItsStart(ActiveType start, float distance, bool starts)
    {
        var car = Put("ToyCar", 40, record => (record.activeType, record.activeDistance) = ((int)start, distance));
        Step(3);
        Assert.Equal(starts, car.Enabled);
    }

    /// <summary>
    /// A whole path lasts 10 / moveSpeed seconds whatever its length, here 5, shared equally
    /// between the legs. Closed, three legs reach guide 1 after 5/3 seconds and guide 0 after 5;
    /// open, two legs reach guide 1 after 2.5, and at 6 seconds the top still rests on guide 2.
    /// </summary>
    [Theory]
    [InlineData(true, 10 / 3f, 1)]
    [InlineData(true, 10, 0)]
    [InlineData(false, 5, 1)]
    [InlineData(false, 12, 2)]
    public void ASplinePassesItsGuidesEvenly(bool isClosed, float pathTime, int guide)
    {
        var top = Put("WanderingTop", 30, record =>
            (record.splineNodePos, record.AutoClose, record.moveSpeed, record.activeDistance) = (Triangle, isClosed, 2, 99));

        Run(pathTime / 2);

        AssertNear(Ahead(30) + Triangle[guide], top.ObstacleTrans.Position, 0.25f);
        Assert.Equal(["pivot01", "pivot02", "pivot03"], top.splineObstacleAttribute.mTransforms.Select(point => point.Name));
    }

    [Fact]
    public void ImportedGuidesAreSortedByTheirNumbers()
    {
        int[] numbers = [10, 2, 1];
        var spline = new SplineObstacleAttribute { mTransforms = [.. numbers.Select(n => new SceneObject($"ScenePoint__{n}"))] };
        // Sorted as text, 10 would come before 2; only numeric order gives this exact reverse. It
        // is copied before Sort changes the order.
        var expected = spline.mTransforms.Reverse().ToList();

        spline.Sort();

        Assert.Equal(expected, spline.mTransforms);
    }

    [Fact]
    public void TheTimedFormAnswersOffsetsThereAndBack()
    {
        var walker = new SceneObject { LocalEuler = new(0, 90, 0) };
        var move = new MoveObstacleAttribute { PointB = new(0, 0, 6), Speed = 6 };
        move.Init(walker, walker);

        // Each call advances a sixtieth of a second, or 0.1 units: 30 calls reach 3, 60 the end
        // and 120 the start again. A true result becomes NaN, which MaxBy ranks below real
        // numbers.
        Vector3[] offsets = [.. Enumerable.Range(0, 122).Select(_ => move.UpdateLocalPos(out var offset) ? Vector3.NaN : offset)];

        AssertNear(new(3, 0, 0), offsets[29], 0.01f);
        AssertNear(new(6, 0, 0), offsets.MaxBy(offset => offset.X));
        AssertNear(Vector3.Zero, offsets[^1], 0.25f);
    }

    [Fact]
    public void AFloatingObstacleBobsAboutTheHeightOfEachPlacement()
    {
        var name = Define("type='原地漂浮'");
        // This first use and return leave a used copy behind, so the height it remembers must be
        // replaced by the 5 of the next placement.
        var plan = Show(Record(name, 20));
        Run(0.3f);
        plan.PutbackObstacles();

        var buoy = Put(name, 20, record => record.localPosition.Y = 5);
        Step(7);

        var phase = Clock.Time + buoy.Owner.Position.Z;
        Assert.Equal(5 + WaveObstacleAttribute.GetCurve().Evaluate(phase), buoy.Owner.Position.Y, 0.02f);
    }

    [Fact]
    public void ContainersCarryTheirObstaclesAndEachOtherButNotWhilePaused()
    {
        // Container 1 stands still and is listed before its parent, container 2, so links cannot
        // depend on list order. After one second container 2 has moved 3 aside, container 3 is
        // halfway through its two-second curve, at guide 1, and container 4 is 3 further ahead.
        var plan = Show(new ObstacleGroupData
        {
            obstacleContainerList =
            [
                new() { containerId = 1, parentContainerId = 2, localScale = Vector3.One, moveSpeed = 0 },
                new()
                {
                    containerId = 2, localPosition = Ahead(30), localScale = Vector3.One,
                    PointB = new(9, 0, 0), moveSpeed = 3, activeDistance = 99,
                },
                new()
                {
                    containerId = 3, type = (int)ObstacleContainerType.曲线移动, localPosition = Ahead(60), localScale = Vector3.One,
                    splineNodePos = Triangle, moveSpeed = 5, activeDistance = 99,
                },
                new()
                {
                    containerId = 4, spaceType = (int)MoveSpaceType.相对局部位置移动, localPosition = Ahead(40), localScale = Vector3.One,
                    PointB = new(0, 0, 9), moveSpeed = 3, activeDistance = 99,
                },
            ],
            obstacleInfoList = [Record("Crate", 0, Inside(1)), Record("Crate", 0, Inside(3)), Record("Crate", 0, Inside(4))],
        });
        plan.obstacleContainers[0].IsOn = false;

        Run(1);
        Master.GameState = GameState.Pause;
        // If the pause did not hold the containers, this second would double the straight moves.
        Run(1);

        AssertNear(Ahead(30, aside: 3), plan.obstacleComps[0]!.Owner.Position, 0.2f);
        AssertNear(Ahead(60, aside: 6), plan.obstacleComps[1]!.Owner.Position, 0.3f);
        AssertNear(Ahead(43), plan.obstacleComps[2]!.Owner.Position, 0.2f);
        // The crate's own container has speed 0, so the 3 comes from the parent that carries it.
        Assert.Equal(3, plan.obstacleComps[0]!.GetMoveSpeed());

        static Action<ObstacleComponentFieldInfoData> Inside(int container) =>
            record => (record.containerId, record.localPosition) = (container, Vector3.Zero);
    }

    [Fact]
    public void APlacedObstacleGivesItsRecordBack()
    {
        // A trigger start keeps the top where it was placed, so the position read back is still
        // the one given.
        var top = Put("WanderingTop", 90, record =>
        {
            (record.splineNodePos, record.moveSpeed, record.isLoop, record.left) = (Triangle, 2, true, true);
            (record.activeType, record.triggerTargetInfo) =
                ((int)ActiveType.触发器激活, new() { localScale = Vector3.One, size = new(9, 2, 1) });
        });

        var info = top.Serialized();

        Assert.Equal(Triangle, info.splineNodePos);
        Assert.Equal((Ahead(90), 2, true, 35), (info.localPosition, info.moveSpeed, info.isLoop, info.activeAnimDis));
        Assert.Equal((new Vector3(9, 2, 1), 2), (info.triggerTargetInfo!.size, top.GetMoveDir()));
    }
}
