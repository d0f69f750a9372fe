namespace Tumbleway.Game.Tests;

/// <summary>The running hero on pieces with more than one path, or with a stretch that is run as a spline.</summary>
public class PathTests : RunTest
{
    private const int TestMap = 99;

    public PathTests() => StartBareRun();

    /// <summary>Boats fill the canals, but a flight smashes them.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    public void NobodyFallsThroughACanal(int lane)
    {
        const int Canals = 65;
        LayRoad(Piece(Canals, scenery: 1), Piece(1));
        RunUntil(() => Road.curGround!.mapID == Canals, limit: 30);
        var lowest = 0f;
        RunUntil(() =>
        {
            Hero.character.trackId = lane;
            lowest = MathF.Min(lowest, Hero.Owner.Position.Y);
            return Road.curGround!.mapID != Canals || lowest < -1;
        }, limit: 40);
        Assert.InRange(lowest, -0.5f, 0);
    }

    [Fact]
    public void ASplineStretchTakesTheHeroOverAndHandsThemBack()
    {
        Lay([Street(Vector3.UnitZ * 100), Street(Vector3.UnitZ * 100, isSpline: true), Street(Vector3.UnitZ * 100)]);
        RunUntil(Hero.IsSplineRun);
        var entry = Hero.Owner.Position.Z;
        RunUntil(Hero.IsRuning);
        Assert.InRange(Hero.Owner.Position.Z - entry, 90, 105);
        RunUntil(() => Road.curGround!.mapID == 1);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(1)]
    public void TheCameraKeepsTheHeroInThePictureOnALoop(int lane)
    {
        const int Loop = 51;
        LayRoad(Piece(Loop), Piece(1));
        RunUntil(Hero.IsSplineRun, limit: 30);
        List<Vector3> places = [];
        RunUntil(() =>
        {
            Hero.character.trackId = lane;
            places.Add(CameraFollow.Instance!.cam.WorldToViewport(Hero.Owner.PointToWorld(Vector3.UnitY)));
            return Hero.IsRuning();
        }, limit: 20);
        Assert.All(places, place => Assert.True(
            place is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 1 }, $"The hero is at {place}."));
    }

    [Fact]
    public void ASwitchPutsTheNextPieceAtTheEndOfTheOtherPath()
    {
        var piece = LayFork();
        TriggerAhead().Add<ChangeTrackNode>().roadID = 2;
        RunUntil(() => piece.curRoadID == 2, 2);
        AssertNear(piece.trackNodes[1].nodes[^1].Position, piece.nextGround!.StartPoint.Position, 0.01f);
    }

    [Theory]
    [InlineData(TurnDir.Left, 1)]
    [InlineData(TurnDir.Right, 2)]
    public void AJunctionAnswersOnlyItsOwnTurn(TurnDir turn, int path)
    {
        var piece = LayFork();
        var junction = TriggerAhead().Add<ChangeTrackNodeByTouch>(added => (added.roadID, added.turnInput) = (2, TurnDir.Right));
        RunUntil(() => Hero.Owner.Position.Z > junction.Owner.Position.Z);
        Hero.character.turnInput = turn;
        Step(2);
        Assert.Equal(path, piece.curRoadID);
    }

    /// <summary>The signpost shows two ways. Nobody who is in the right lane expects to be led to the left.</summary>
    [Theory]
    [InlineData(0, null, 30, 1)]
    [InlineData(1, null, 30, 2)]
    [InlineData(0, Key.Right, 30, 2)]
    [InlineData(0, Key.Right, 66, 2)]
    [InlineData(-1, Key.Right, 56, 2)]
    [InlineData(-1, Key.Right, 66, 1)]
    [InlineData(1, Key.Left, 30, 1)]
    public void WhereTheRoadForksTheLaneAndTheTurnDecide(int lane, Key? turn, float metres, int path)
    {
        const int Fork = 64;
        const float Parted = 100;
        LayRoad(Piece(Fork, scenery: 1), Piece(1));
        RunUntil(() => Road.curGround!.mapID == Fork, limit: 30);
        var start = Hero.Owner.Position.Z;
        Hero.character.trackId = lane;
        RunUntil(() => Hero.Owner.Position.Z > start + metres);
        if (turn is { } key)
        {
            Input.FeedKeyStroke(key);
        }
        RunUntil(() => Hero.Owner.Position.Z > start + Parted);
        Assert.Equal(path, Road.curGround!.curRoadID);
        Assert.Equal(path == 2, Hero.Owner.Position.X > 0);
        Assert.Equal(Hero.running.Lanes.PlaceIn(Hero.character.trackId).X, Hero.Owner.Position.X, 0.1f);
    }

    private static SceneObject TriggerAhead()
    {
        var trigger = new SceneObject("Trigger") { Position = Hero.Owner.Position + Vector3.UnitZ * 15, Layer = Layer.Obstacle };
        trigger.Add<BoxShape>(box => (box.IsTrigger, box.Size) = (true, new Vector3(10)));
        return trigger;
    }

    private static TrackChunk Street(Vector3 end, bool isSpline = false)
    {
        var chunk = ((SegmentSequence)AssetManager.LoadRoadSystemSegment("Road_1_0")!).chunks![0][0];
        chunk.waypoints = [chunk.waypoints[0], chunk.waypoints[0] with { position = end }];
        chunk.useSpline = isSpline;
        return chunk;
    }

    private Ground LayFork()
    {
        Lay([Street(Vector3.UnitZ * 300)], [Street(Vector3.UnitZ * 60), Street(new Vector3(40, 0, 240))]);
        RunUntil(() => Road.curGround!.mapID == TestMap);
        Road.curGround!.Reset(1);
        return Road.curGround;
    }

    private void Lay(params TrackChunk[][] tracks)
    {
        WriteContent($"Segments/Road_1_{TestMap}.bytes", SegmentFile.Write(new SegmentSequence { chunks = tracks }));
        LayRoad(Piece(TestMap), Piece(1));
    }
}
