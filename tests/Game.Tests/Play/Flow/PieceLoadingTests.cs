namespace Tumbleway.Game.Tests;

public class PieceLoadingTests : RunTest
{
    private static AssetManager Assets => AssetManager.instance!;

    [Fact]
    public void TheBarOnlyRisesAndEveryPieceOfTheSequenceIsReadyAfterwards()
    {
        StartServices();
        Scenes.Load("Main");
        List<float> seen = [];
        RunUntil(() =>
        {
            seen.Add(Gameplay.getLoadAssetPercent());
            return seen[^1] >= 1;
        });
        Assert.Equal(seen.Order(), seen);
        Assert.True(seen.Distinct().Count() > 20);
        Assert.All(Enumerable.Range(1, 20), map => Assert.InRange(Assets.Pieces.Count(1, map), 1, 2));
        Assert.Equal(GameState.Start, Master.GameState);
    }

    [Fact]
    public void PiecesAreParkedOnceAndBuiltWhenNoneIsLeft()
    {
        StartBareRun();
        var taken = Enumerable.Range(0, 4).Select(_ => Assets.GetRoad(1, 20)!).ToArray();
        foreach (var piece in taken.Append(taken[0]))
        {
            Assets.addObject(piece, 1, 20);
        }
        Assert.Equal(4, Assets.Pieces.Count(1, 20));
        Assert.Same(taken[0], Assets.GetRoad(1, 20));
    }

    [Fact]
    public void ScenesAreLoadedOneAfterTheOtherWhileTheRoadGoesOnWhereItWas()
    {
        foreach (var scene in new[] { 2, 3 })
        {
            WriteContent($"Segments/Road_{scene}_1.bytes", Content.ReadBytes("Segments/Road_1_0", ".bytes")!);
        }
        StartBareRun();
        Master.GameState = GameState.Pause;
        Road.mapRandom.mapContentArrList =
            [.. Enumerable.Range(1, 3).Select(scene => new MapContentArr { SceneID = scene, mapContents = [Piece(1)] })];

        var place = (Road.mapRandom.SceneID, Road.mapRandom.SceneMapId);
        Assets.LoadNewGround(2);
        Assets.LoadNewGround(3);
        RunUntil(() => Assets.SceneId == 3);
        Assert.Equal((0, 1), (Assets.Pieces.Count(2, 1), Assets.Pieces.Count(3, 1)));
        Assert.NotEqual(0, Assets.Pieces.Count(1, 20));
        Assert.Equal(place, (Road.mapRandom.SceneID, Road.mapRandom.SceneMapId));
    }

    [Theory]
    [InlineData("Road_1_0")]
    [InlineData("Road_1_1")]
    public void ADamagedPieceIsReportedAndTheRunStartsAllTheSame(string piece)
    {
        WriteContent($"Segments/{piece}.bytes", [1, 2, 3, 4, 5, 6, 7, 8, 9]);
        StartBareRun();
        Assert.NotNull(Road.curGround!.nextGround);
        ExpectError(piece);
    }

    [Theory]
    [InlineData(new float[] { 50, 300 }, 2)]
    [InlineData(new float[] { 50 }, 1)]
    [InlineData(new float[] { 10, 60, 110 }, 3)]
    public void CopiesAreCountedByWhatIsOnShowAtOnce(float[] places, int copies)
    {
        Template.Require("Road/Surfaces").Copy();
        var street = (SegmentSequence)AssetManager.LoadRoadSystemSegment("Road_1_0")!;
        var segment = SegmentSequence.GenerateStraightSegment(360, street.chunks![0][0]);
        segment.chunks![0][0].trackType = TrackMaterialType.室外;
        var records = places.Select(z => new ObstacleComponentFieldInfoData { obstacleID = 5, localPosition = new(0, 0, z) });
        segment.obstacles = [new() { obstacleInfoList = [.. records] }];
        WriteContent("Segments/Road_1_50.bytes", SegmentFile.Write(segment));
        var tool = new SceneObject().Add<PreloadingResources>();
        var sequence = tool.Owner.Add<MapRandom>(road =>
            road.mapContentArrList = [new() { mapContents = [Piece(50, obstacles: 1)] }]);

        var entry = Assert.Single(tool.CalculateData(sequence).obstacleDataList);
        Assert.Equal((5, copies), (entry.obstacleID, entry.count));
    }
}
