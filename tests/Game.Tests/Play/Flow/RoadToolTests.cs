/*
 * Exercises the tools with which road pieces, point lines and coin groups are authored, plus the
 * road's debug overlay and the time scale. The tests attach a tool to a fresh scene object, give
 * it hand-made input and read back the fields it fills. The overlay is read from a road that the
 * fixture lays.
 */
namespace Tumbleway.Game.Tests;

public class RoadToolTests : StreamerTest
{
    [Fact]
    public void TheMapOverlayNamesThePiecesAroundTheHero()
    {
        LayRoad(Piece(3, obstacles: 2, scenery: 1));
        var lines = DebugMapInfo.Describe(Road, DebugMapInfo.DebugType.地图信息).Split('\n');
        Assert.StartsWith("当前地图名称: Road_1_0", lines[0]);
        Assert.Equal("下张地图名称: Road_1_3, 障碍ID: 2, 装饰ID: 1, 速度: 20", lines[1]);
        Assert.StartsWith("国家名称: ", lines[2]);
    }

    [Fact]
    public void APlainRowOfPiecesIsReadInTurnAndStartsTheBoss()
    {
        var row = new SceneObject().Add<GroundsConfig>();
        row.CreateConfig();
        Assert.Equal((132, "1_1_0", "3_5_2", 3), (row.Config.Length, row.Config[0], row.Config[^1], row.GetSceneId(131)));

        row.Config = ["2_4_7", "2_Boss", "1_1_0"];
        // One call reads on until the boss entry: "2_4_7" is split into 2, 4 and 7, then "2_Boss"
        // sets the ground type. Had "1_1_0" been read as well, the scene would be 1.
        row.StringToID();
        Assert.Equal((2, 4, 7, 2, GroundType.Boss), (row.SceneID, row.GroundID, row.ObstaclesID, row.ID, Road.groundType));
    }

    [Fact]
    public void ALineTakesItsPointsInTheOrderOfTheirNumbers()
    {
        var holder = new SceneObject("Points");
        // The numbers are out of order and differ in length on purpose: sorted as text, 10 would
        // come before 2.
        var points = new[] { 10, 2, 7 }.Select(number => new SceneObject($"TargetPoint_{number}", holder)).ToArray();
        var line = new SceneObject().Add<RoadLine>(tool => tool.allPoints = holder);
        line.GetChilds();
        Assert.Equal([points[1], points[2], points[0]], line.ScenesPoint.Points);
    }

    [Fact]
    public void AHandMadePieceTakesItsNodesFromASpline()
    {
        var piece = new SceneObject().Add<Ground>();
        var tool = piece.Owner.Add<SpawnCreater>(spline => spline.splinePointsPos = [Vector3.Zero, new(0, 3, 5), new(0, 0, 10)]);
        tool.splineController.Duration = 5.5f;
        tool.ShowSpineController();
        piece.CreateSplineNode();
        // The second call must replace the nodes of the first, or "SplinePoints" would hold more
        // children than trackNode lists.
        piece.CreateSplineNode();
        Assert.Equal(piece.trackNode, piece.Owner.Child("SplinePoints")!.Children);
        AssertNear(new Vector3(0, 3, 5), piece.trackNode[2].Position);
        AssertNear(new Vector3(0, 0, 10), piece.EndPoint.Position);
    }

    [Fact]
    public void TheCoinToolHandsAnEditedSplineBackToItsGroup()
    {
        var group = new SceneObject().Add<PickupSpawnGroup>(coins =>
            (coins.position, coins.splinePointsPos) = (new Vector3[4], [Vector3.Zero, Vector3.UnitZ]));
        var tool = group.Owner.Add<SpawnCreater>();
        tool.CreateSpawnCreater();
        tool.ShowSpineController();
        tool.GetSplinePoints()[1].LocalPosition = Vector3.One;
        // Hiding the spline writes the moved handle back to the group, so the edit has to come
        // before it.
        tool.HideSplineController();
        Assert.Equal((4, Vector3.One), (tool.goldNum, group.splinePointsPos![1]));
    }

    [Fact]
    public void TheTimeScaleEasesToItsTargetAndBack()
    {
        var scale = new SceneObject().Add<TimeScaleManager>();
        scale.TweenTo(0.5f, 0.5f);
        Step();
        // Halfway from 1 to 0.5 after a single step.
        Assert.Equal(0.75f, Clock.Scale);
        RunUntil(() => !scale.isStart);
        Assert.Equal(0.5f, Clock.Scale);
        scale.Reset(isTween: false);
        Assert.Equal(1, Clock.Scale);
        TimeScaleManager.Savour();
        Assert.True(Clock.Scale < 1);
        // Nobody calls Reset here, so the slow motion has to end by itself.
        RunUntil(() => Clock.Scale == 1);
    }
}
