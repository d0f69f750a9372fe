namespace Tumbleway.Game.Tests;

public sealed class CameraTests : HeroTest
{
    private static Vector3 Eye => View.Owner.Position;

    [Theory]
    [InlineData(0, Lane)]
    [InlineData(0.5f, Lane / 2)]
    [InlineData(1, 0)]
    public void TheCameraGoesPartOfTheWayWithALaneChange(float centring, float expected)
    {
        View.cameraPercent = centring;
        Press(Key.Right);
        Run(1);

        Assert.Equal(expected, Eye.X, 0.02f);
    }

    [Fact]
    public void TheCameraBeginsARunBehindTheHeroWhereverTheLastOneEnded()
    {
        View.cameraPercent = 1;
        Press(Key.Right);
        Run(1);
        View.Reset();
        Step();

        Assert.Equal(Feet.X, Eye.X, 0.5f);
    }

    [Theory]
    [InlineData(Lane, 0, false, true)]
    [InlineData(-Lane, 0, false, true)]
    [InlineData(-Lane, Lane, false, false)]
    [InlineData(-Lane, Lane, true, false)]
    public void TheCameraCirclesAFallenHeroOnTheSideWithoutAWagon(float wagon, float otherWagon, bool inAJump, bool circles)
    {
        foreach (var side in new[] { wagon, otherWagon }.Where(side => side != 0))
        {
            Box(new Vector3(side, 0, 0), new Vector3(2.7f, 3.2f, 30));
        }
        Health.HealthyValue = 1;
        if (inAJump)
        {
            Press(Key.Up);
            Run(0.3f);
        }
        Crash();
        Run(1.5f);
        Assert.Equal(circles, View.Owner.Position.Z > Feet.Z);
    }

    [Fact]
    public void AJumpLeavesTheCameraLevel()
    {
        var level = Eye.Y;
        Press(Key.Up);

        Assert.All(Record(() => Eye.Y, () => Flags.IsJump), height => Assert.Equal(level, height, 0.02f));
    }

    [Fact]
    public void TheCameraRisesOntoARoofAndComesDownAgainWithoutAJolt()
    {
        var level = Eye.Y;
        var end = Box(new Vector3(0, 0, 28), new Vector3(2.7f, 3.2f, 40)).Position.Z + 20;
        Press(Key.Up);
        var heights = Record(() => Eye.Y, () => Feet.Z < end);
        Assert.Equal(level + 3.2f, Eye.Y, 0.05f);

        heights.AddRange(Record(() => Eye.Y, () => Feet.Z < end + 30));
        Assert.Equal(level, Eye.Y, 0.05f);
        Assert.All(heights.Zip(heights.Skip(1)), pair => Assert.Equal(pair.First, pair.Second, 0.3f));
    }

    [Fact]
    public void AZoneLendsItsViewAndAnotherTakesItBack()
    {
        var (usual, lens) = (View.distance, View.cam.FieldOfView);
        Zone(5).distance = 20;
        Zone(40).restorePreParam = true;

        Run(1.5f);
        Assert.Equal(20, View.currentDistance, 0.1f);
        Assert.Equal((true, lens), (View.isCameraRecorderChange, View.cam.FieldOfView));
        Run(2);
        Assert.Equal(usual, View.currentDistance, 0.1f);
        Assert.False(View.isCameraRecorderChange);
    }

    [Fact]
    public void WhatAZoneLentGoesBackWithItsPieceOfRoad()
    {
        var usual = View.distance;
        var zone = Zone(5);
        zone.distance = 20;
        Run(1);
        zone.Owner.Active = false;

        Assert.Equal((false, usual), (View.isCameraRecorderChange, View.distance));
    }

    [Fact]
    public void AZoneForAStopWaitsForTheStopsWord()
    {
        var zone = Zone(5);
        (zone.isTimeTrigger, zone.distance) = (true, 20);
        Run(1);
        zone.TriggerResult();
        Assert.False(View.isCameraRecorderChange);

        zone.UpdateCameraParameter();
        Assert.Equal((true, 20), (View.isCameraRecorderChange, View.distance));
    }

    /// <summary>The places of a path are those before its own turns, or a path round the hero would go astray.</summary>
    [Fact]
    public void ACameraPathGoesAheadWhileItsEyeLooksAside()
    {
        var zone = Zone(500);
        var aside = Rotations.FromEuler(0, 90, 0);
        zone.Deserialize(new()
        {
            useSpline = true, duration = [0.5f, 0.5f], mTransformsPos = [Vector3.UnitZ * 2, Vector3.UnitZ * 2, Vector3.UnitZ * 2],
            mTransformsRot = [aside, aside, aside],
        });
        zone.TriggerResult();
        Run(0.5f);

        var eye = View.cam.Owner;
        AssertNear(View.Owner.PointToWorld(Vector3.UnitZ * 2), eye.Position);
        Assert.Equal(1, eye.Forward.X, 0.01f);
        Run(2);
        AssertNear(View.Owner.Position, eye.Position);
    }

    [Theory]
    [InlineData(new float[0], 1)]
    [InlineData(null, 181)]
    [InlineData(new[] { 0.5f, 0.5f }, 61)]
    public void ACameraPathEndsEvenWithoutTimes(float[]? times, int steps)
    {
        var zone = Zone(500);
        Vector3[] nodes = [Vector3.Zero, Vector3.UnitY * 4, Vector3.Zero];
        zone.Deserialize(new() { useSpline = true, duration = times, mTransformsPos = nodes });
        zone.TriggerResult();
        var heights = Record(() => View.cam.Owner.Position.Y, () => View.cameraSplineEvt is not null);

        Assert.InRange(heights.Count, steps, steps + 1);
        Assert.Equal(times is not [], heights.Max() > heights[0] + 3);
    }

    [Fact]
    public void AShakeTriggerFiresOnceForEachShowing()
    {
        var trigger = Box(new Vector3(0, 0, 3), new Vector3(9, 3, 1), "Marker", Layer.Obstacle).Add<ShakeCameraTrigger>();
        (trigger.shakeIntensity, trigger.shakeTime) = (1, 0.5f);
        RunUntil(() => View.shakeOffset != Vector3.Zero, limit: 1);
        Assert.True(trigger.isTriggered);

        trigger.Owner.Active = false;
        trigger.Owner.Active = true;
        Assert.False(trigger.isTriggered);
    }

    [Fact]
    public void EveryThirdQuickHitBobsTheCamera()
    {
        var bob = new CameraUpDownEffect { amplitude = 1, frequency = 1, loop = 1 };
        bob.Refresh();
        bob.Refresh();
        Assert.Equal(0, bob.Update());

        bob.Refresh();
        float[] heights = [.. Enumerable.Range(0, 70).Select(_ => bob.Update())];
        AssertNear(new Vector3(1, -1, 0), new Vector3(heights[14], heights[44], heights[^1]));
    }

    [Fact]
    public void ABendIsEasedInAndStraightenedAtOnce()
    {
        var bends = CurvedShaderManager.Instance!;
        bends.SetCurved(new() { target = new Vector2(10, -4), duration = 2 });
        Run(1);
        Assert.Equal(5, Material.Globals.GetVector("_Offset").X, 0.1f);

        bends.SetCurved(new() { isOpen = false });
        Step();
        Assert.Equal(Vector4.Zero, Material.Globals.GetVector("_Offset"));
    }

    [Fact]
    public void TheHerosHeadHidesLessThanAThirdOfASecondOfItsLane()
    {
        var crest = Feet + Vector3.UnitY * 2.8f;
        var hiddenUpTo = Eye.Z + (crest.Z - Eye.Z) * (Eye.Y - Feet.Y) / (Eye.Y - crest.Y);

        Assert.InRange(hiddenUpTo - Feet.Z, 0, Cruise / 3);
    }

    [Fact]
    public void ALevelsViewComesFromTheTableAndCanBeNotedAgain()
    {
        new SceneObject("Level").Add<LevelModelManager>().AdjustCamera(3);
        var noted = new CameraAdjustData();
        noted.Serialize(View);

        Assert.Equal((13, 6, View.InitCameraFieldOfView), (View.currentDistance, noted.height, noted.fieldOfView));
        Assert.Equal([0, 3.7f, 4], noted.targetPos);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheRigOfALevelsOutcomeTakesOverAndPlaysFromItsStart(bool isSuccess)
    {
        const string Rig = """<Camera /><ClipPlayer clips="Players/Machines/Leans" defaultClip="BankLeft" />""";
        var finish = Template.Parse($"""
            <Object>
              <WinCamera success="Won" failed="Lost" successAni="Won" failedAni="Lost" />
              <Object name="Won" active="false">{Rig}</Object>
              <Object name="Lost" active="false">{Rig}</Object>
            </Object>
            """).Copy().Require<WinCamera>();
        finish.PlayAnimation(isSuccess);
        Run(0.2f);
        finish.PlayAnimation(isSuccess);

        Assert.Equal((isSuccess, !isSuccess, false), (finish.success.Active, finish.failed.Active, View.cam.Owner.Active));
        Assert.Equal(0, (isSuccess ? finish.successAni : finish.failedAni).Current!.Progress);
    }

    private static CameraParameterRecorder Zone(float ahead) =>
        Box(new Vector3(0, 0, ahead), new Vector3(9, 3, 1), "Zone", Layer.Obstacle).Add<CameraParameterRecorder>();
}
