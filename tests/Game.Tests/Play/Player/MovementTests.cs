/*
 * Checks how the hero moves: plain running, speed changes, bounces, climbing, spline sections,
 * marker paths and timed curves. Most tests put the hero into one of these ways of moving, sample
 * its height, speed or place on each step with Record until the matching flag or state ends, and
 * then check that ordinary running resumes. Lanes are numbered -1, 0 and 1 from left to right, one
 * Lane apart, and the hero starts in the middle. ReachSpline prepares the road for the tests on
 * spline sections.
 */
namespace Tumbleway.Game.Tests;

public sealed class MovementTests : HeroTest
{
    [Fact]
    public void RunningCountsTimeDistanceAndScoreAndStandingOnlyTime()
    {
        DynamicData.Clear();
        Run(2);
        Assert.Equal(2 * Cruise, DynamicData.RunDistance, 0.6f);
        Assert.Equal(DynamicData.RunDistance, DynamicData.RunScore, 0.1f);
        // The clock makes 60 steps a second, so one step covers a sixtieth of the cruising speed.
        Assert.Equal(Cruise / 60, Hero.running.GetDeltaDistance(), 0.01f);
        Assert.Equal(Feet.Z, Hero.playerTrackInfo!.GetCurrentPosition().Z, 0.01f);

        Hero.StopRunTurnBased();
        // The new speed is set while the hero stands. It may not move the hero yet, but has to be
        // in force after ResetRun.
        Hero.SetMoveSpeed(12);
        DynamicData.Clear();
        Run(1);
        Assert.Equal(0, DynamicData.RunDistance, 0.01f);
        Assert.Equal(1, DynamicData.RunTime, 0.02f);
        Assert.Equal("Halt", Pose);

        Hero.ResetRun();
        Assert.Equal(12, Hero.currentSpeed);
    }

    [Theory]
    [InlineData(true, 80, 90)]
    [InlineData(false, 5, 8)]
    public void AnAccelerationPassesAndNeverStopsTheHero(bool speedUp, float least, float most)
    {
        Raise(new CharacterAccEvent(true, Hero, 0.6f, speedUp: speedUp));
        // The last sample is the speed at the moment the acceleration runs out: far above the
        // cruising speed or well below it, but still above zero.
        var speeds = Record(() => Hero.speed, () => Flags.isAcc);
        Assert.InRange(speeds[^1], least, most);

        Run(2);
        Assert.Equal(Cruise, Hero.speed, 0.1f);
    }

    [Fact]
    public void ABounceComesDownOnItsTargetAndTakesTheLaneThere()
    {
        // Twenty metres at speed 10 take 2 seconds. Going up for half of that against a gravity of
        // 30 needs 30 * 1 = 30. At speed 4 the flight would take 5 seconds and need 75, and the
        // answer is 0 instead.
        Assert.Equal(30, BounceArc.GetBounceSpeedY(Vector3.Zero, Vector3.UnitZ * 20, speed: 10, gravity: 30));
        Assert.Equal(0, BounceArc.GetBounceSpeedY(Vector3.Zero, Vector3.UnitZ * 20, speed: 4, gravity: 30));

        var target = Feet + new Vector3(-2, 0, 30);
        // Switched off beforehand, so finding it on again shows that the landing gave lane changes
        // back.
        Flags.isCanShift = false;
        Raise(new CharacterBounceEvent(target, Feet, gravity: 30, speedX: 20, Hero, null));
        var heights = Record(() => Feet.Y, () => Flags.isBounce);

        // About 30 metres at speed 20 take 1.5 seconds, so the hero rises for 0.75 seconds and
        // reaches 30 * 0.75 * 0.75 / 2, about 8.4 metres.
        Assert.Equal(8.5f, heights.Max(), 0.2f);
        AssertNear(target, Feet, 0.4f);
        Assert.Equal((-1, true, "Land"), (Flags.trackId, Flags.isCanShift, Pose));
    }

    [Fact]
    public void ALaneChangeThatBeginsAsABounceEndsIsFinished()
    {
        Raise(new CharacterBounceEvent(Feet + new Vector3(0, 0, 30), Feet, gravity: 30, speedX: 20, Hero, null));
        // The bounce lasts 30 / 20 = 1.5 seconds, so the swipe comes some three steps before the
        // landing and the lane change has to outlive the change of state.
        Run(1.45f);
        Hero.HandleSwipe(SwipeDir.Left);
        Run(0.8f);
        Assert.Equal((false, -1), (Flags.isBounce, Flags.trackId));
        Assert.Equal(-Hero.roadWidth, Feet.X, 0.1f);
    }

    [Fact]
    public void TheModelsClimbAWallAndComeBack()
    {
        var wall = Box(new Vector3(2, 0, 20), new Vector3(0.4f, 8, 20), layer: Layer.Climp);
        RunUntil(() => Flags.isClimp);
        Hero.skillControl.EquipShield(5);
        Run(0.7f);
        Assert.Equal("Climb", Pose);
        // Only the models move over to the wall, while the hero's own object stays on its course.
        // A shield put on during the climb has to go with them.
        AssertNear(wall.Position with { Z = Feet.Z }, Hero.shipsContrl.Owner.Position, 0.1f);
        AssertNear(Hero.shipsContrl.Owner.Position, Hero.Owner.Children.Single(static child => child.Name.StartsWith("Shield")).Position, 0.1f);
        // Without the shield it is the climb itself that keeps the crash from costing a heart.
        Hero.skillControl.ClearShield();
        Crash();
        Assert.Equal(3, Health.HealthyValue);

        RunUntil(() => !Flags.isClimp);
        Assert.Equal(Vector3.Zero, Hero.shipsContrl.Owner.LocalPosition);
    }

    [Fact]
    public void ALeapFromHighUpGoesOnOverASplineSection()
    {
        ReachSpline();
        // The height of six metres makes the leap long enough to go on into the spline section.
        Hero.ResetPosition(Feet + Vector3.UnitY * 6);
        Hero.characterState.MechaEndJump();
        var heights = Record(() => Feet.Y, () => Flags.IsJump);

        Assert.True(Hero.IsSplineRun());
        // Neighbouring samples may differ by one metre at most, so a sudden drop or lift on
        // entering the section would show.
        Assert.All(heights.Zip(heights.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, -1, 1));
    }

    [Fact]
    public void ASplineSectionCarriesTheHeroWithLanesAndJumpsAndHandsItBack()
    {
        ReachSpline();
        RunUntil(Hero.IsSplineRun);

        Press(Key.Right);
        Press(Key.Up);
        Assert.InRange(Record(() => Feet.Y, () => Flags.IsJump).Max(), 3.2f, 3.5f);
        // Leaves time for the lane change to finish. The same offset is expected again after the
        // section, so the lane has to survive the change back to running.
        Run(0.3f);
        Assert.Equal(Lane, Feet.X, 0.05f);

        RunUntil(Hero.IsRuning);
        Run(0.5f);
        Assert.True(Hero.charCtrl.IsGrounded);
        Assert.Equal(Lane, Feet.X, 0.05f);
    }

    [Theory]
    [InlineData(PipeRoadType.变道换路径, true, PathTurn.OtherPath, 2)]
    [InlineData(PipeRoadType.禁止变道, true, PathTurn.Refused, 1)]
    [InlineData(PipeRoadType.禁止变道, false, PathTurn.SamePath, 1)]
    public void APieceDecidesWhetherALaneChangeMayLeadOntoAnotherPath(PipeRoadType rule, bool isLeft, PathTurn answer, int path)
    {
        // Both entries use the same track node, so the piece counts as having two paths without a
        // second one being built.
        var piece = Road.curGround!;
        (piece.trackNodes, piece.pipeType) = ([piece.trackNodes[0], piece.trackNodes[0]], rule);
        var secondPath = new SceneObject("model", new SceneObject("track2", piece.Owner));
        // Gives the second path a surface one lane to the left, which is the side the turn is
        // tried on.
        Box(new Vector3(-Lane, 0, 0), new Vector3(2, 0.2f, 10)).SetParent(secondPath);
        Step();

        Assert.Equal(answer, Hero.running.GetTurnChangePathState(Hero, isLeft));
        // Asking can itself move the hero to the other path, so a second answer need not equal the
        // first. Only the refusal has to stay the same.
        Assert.Equal(answer == PathTurn.Refused, Hero.running.GetTurnChangePathState(Hero, isLeft) == PathTurn.Refused);
        Assert.Equal(path, piece.curRoadID);
    }

    [Fact]
    public void AMarkersPathLeadsARunnerToItsEndAndBackToRunning()
    {
        var (marker, start) = (new SceneObject("Marker").Add<PlebObstacle>(), Feet);
        // The points are relative to the marker, which stands where the hero starts.
        Vector3[] points = [new(0, 5, 20), new(0, 0, 40)];
        marker.SetData(new PlebData { points = points, splineTime = 2, localPosition = start, localScale = Vector3.One });
        Hero.pathRun = Hero.Owner.Add<PathRun>();
        Hero.ResetPathRun(marker);
        var places = Record(() => Feet, Hero.IsPathRun);

        // Two seconds are 120 steps. The first point is due halfway, at sample 60, and the second
        // at the end.
        Assert.InRange(places.Count, 120, 122);
        AssertNear(start + points[0], places[60], 0.4f);
        AssertNear(start + points[1], places[^1], 0.1f);
        Assert.True(Hero.IsRuning());
    }

    [Fact]
    public void ATimedCurveHasLanesAndJumpsAndEndsWithItsTime()
    {
        var course = new GoldSplineController { Duration = 2 };
        var nodes = new[] { 0, 20, 40 }.Select(z => new SceneObject("Node") { Position = Feet + Vector3.UnitZ * z });
        course.SetupSplineController([.. nodes]);
        course.Setup(isRot: true, new GoldSplineInterpolator());
        // The end lies one lane to the right of the last node, since the key pressed below shifts
        // the hero and the curve must keep that shift.
        var (state, end) = (Hero.Owner.Add<SplineRun11>(), Feet + new Vector3(Lane, 0, 40));
        state.Reset(course);
        Hero.SetCharacterState(state);
        Press(Key.Right);
        Press(Key.Up);

        Assert.InRange(Record(() => Feet.Y, () => !Hero.IsRuning()).Max(), 3.2f, 3.5f);
        AssertNear(end, Feet, 0.5f);
    }

    [Fact]
    public void ARunnerCanFindItsOwnRoad()
    {
        Hero.running.isSelfGround = true;
        var before = Feet;
        Run(6);

        Assert.NotNull(Hero.running.selfGround);
        AssertNear(before + Vector3.UnitZ * 6 * Cruise, Feet, 0.5f);
    }

    [Fact]
    public void AStalledHeroAndOneLeftWithoutABodyGetGoingAgain()
    {
        Hero.currentSpeed = 4;
        Step();
        Assert.True(Hero.currentSpeed >= 10);

        // The buff is given a length of 100, yet the hero gets its body back after five seconds.
        // The two runs lie on either side of that.
        Hero.BuffProps.onHited(new BuffPropInfo { buffKeepDuration = 100 });
        Run(4.9f);
        Assert.Equal((false, "Stunned"), (Hero.charCtrl.IsOn, Pose));
        Run(0.2f);
        Assert.True(Hero.charCtrl.IsOn);
    }

    [Fact]
    public void ALaneMarkerPushesTheHeroOverAndLeavesItsUsualPaceAlone()
    {
        var usual = Hero.running.shiftSpeed;
        Box(new Vector3(0, 0, 5), new Vector3(9, 3, 1), "Marker", Layer.Obstacle).Add<PlayerActionUtils>().param = -1;
        Box(new Vector3(0, 0, 7), new Vector3(9, 3, 1), "Marker", Layer.Obstacle).Add<PlayerActionUtils>().param = 1;
        Run(1);

        // The second marker leads to lane 1. If its value were a step to the side, the hero would
        // come from lane -1 back to the middle.
        Assert.Equal(Lane, Feet.X, 0.01f);
        Assert.Equal(usual, Hero.running.shiftSpeed);
    }

    /// <summary>The next piece is run as a spline from its start.</summary>
    private static void ReachSpline()
    {
        var start = Road.curGround!;
        // Waits for a change of piece, so that the hero meets the spline at its start and not
        // halfway along.
        RunUntil(() => Road.curGround != start);
        var piece = Road.curGround!;
        piece.Owner.GetOrAdd<Spline>();
        // One segment spans the whole track, from the first node to the last.
        piece.splineSegmentInfo[piece.roadID] = [[0, piece.trackNode.Length - 1, 0]];
    }
}
