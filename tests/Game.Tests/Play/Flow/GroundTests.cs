namespace Tumbleway.Game.Tests;

public class GroundTests : GameTest
{
    private static readonly Vector3[] Straight = [new(0, 0, 0), new(0, 0, 10), new(0, 0, 20), new(0, 0, 30), new(0, 0, 40)];

    [Theory]
    [InlineData(0, 5, 0)]
    [InlineData(5, 15, 1)]
    [InlineData(-5, 40, 3)]
    [InlineData(5.1f, 15, -1)]
    [InlineData(0, -0.1f, -1)]
    [InlineData(0, 40.1f, -1)]
    public void APointIsOnTheSegmentUnderItEdgesIncluded(float x, float z, int segment) =>
        Assert.Equal(segment, PieceThrough(Straight).GetWaypointIndex(new Vector3(x, 77, z)));

    [Fact]
    public void TheSearchNeverLooksBackUntilThePieceIsReset()
    {
        var (piece, sample) = (PieceThrough(Straight), new TrackInfo());
        Assert.True(piece.MoveDirection(new Vector3(1, 0, 32.5f), sample, true));
        Assert.Equal((3, 0.25f), (sample.id, sample.percent));
        Assert.False(piece.MoveDirection(new Vector3(0, 0, 15), sample, true));
        Assert.Equal(3, sample.id);

        piece.trackChunks = [[new TrackChunkInfo { isUsed = true }]];
        piece.Reset(1);
        Assert.True(piece.MoveDirection(new Vector3(0, 0, 15), sample, true));
        Assert.False(piece.trackChunks[0][0].isUsed);
    }

    [Theory]
    [InlineData(10, 0, 10, true)]
    [InlineData(10, -5, 10, true)]
    [InlineData(10, 1, 10, false)]
    [InlineData(10, 0, 12, false)]
    public void ACornerIsSharpBeyond85DegreesUnlessItRises(float x, float y, float z, bool isSharp) =>
        Assert.Equal(isSharp, Ground.IsBreakPoint(Vector3.Zero, new Vector3(0, 0, 10), new Vector3(x, y, z)));

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 2)]
    public void AKeptPathIsHandedOnToTheNextPiece(int path, int pathOfNext)
    {
        var (piece, next) = (PieceThrough(Straight, paths: 2), PieceThrough(Straight, paths: 2));
        (piece.keepRoadID, piece.keepRoadIDs, piece.nextGround) = (true, [2, 0], next);
        piece.Reset(path);
        Assert.Equal(pathOfNext, next.curRoadID);
    }

    [Fact]
    public void AnIdThatNamesNoPathChangesNothing()
    {
        var piece = PieceThrough(Straight, paths: 2);
        piece.keepRoadID = true;
        piece.Reset(2);
        piece.Reset(-1);
        Assert.Equal((2, 2), (piece.roadID, piece.curRoadID));
        ExpectError("RoadID:-1");
    }

    [Theory]
    [InlineData(1.5f, 1)]
    [InlineData(1.4f, 0)]
    [InlineData(-1.5f, -1)]
    [InlineData(-9, -1)]
    public void HalfALaneToTheSideIsTheNextLane(float x, int lane) =>
        Assert.Equal(lane, Ground.LaneAt(new Vector3(x, 0, 4), new TrackInfo { direct = Vector3.UnitZ * 10 }, laneWidth: 3));

    [Fact]
    public void MoversWalkAcrossPiecesAndKnowHowFarApartTheyAre()
    {
        var (near, far) = (PieceThrough(Straight), PieceThrough([new(0, 0, 40), new(10, 0, 40), new(20, 0, 40)]));
        (near.nextGround, far.preGround) = (far, near);
        var (mover, mark) = (new EnemyTrackInfo(), new EnemyTrackInfo());
        mark.Set(near, 1, 5);
        mover.Clone(mark);

        AssertNear(new Vector3(0, 0, 5), MovementBehaviour.MoveForward(mover, 5));
        Assert.Equal((2, 0, 5, -5), (mover.trackPoint.curIndex, mover.trackPoint.deltaDistance, mover - mark, mark - mover));
        AssertNear(new Vector3(12, 0, 20), MovementBehaviour.MoveForward(mover, 32));
        Assert.Equal((far, 37, -37), (mover.curGround, mover - mark, mark - mover));
        AssertNear(new Vector3(12, 0, 25), MovementBehaviour.MoveBack(mover, 37));
        AssertNear(mark.GetCurrentPosition(), mover.GetCurrentPosition());
    }

    [Fact]
    public void AWalkStopsAtTheEndOfThePieceOrOfTheRoad()
    {
        var (mover, elsewhere) = (new EnemyTrackInfo(), new EnemyTrackInfo());
        mover.Set(PieceThrough(Straight), 3, 4);
        elsewhere.Set(PieceThrough(Straight), 0, 0);
        Assert.True(float.IsNaN(mover - elsewhere));
        ExpectError("道路不相连");

        AssertNear(new Vector3(0, 0, 6), MovementBehaviour.MoveForward(mover, 50, checkNextGround: false));
        Assert.Equal(4, mover.trackPoint.deltaDistance);
        MovementBehaviour.MoveForward(mover, 50);
        Assert.Null(mover.curGround);
    }

    [Fact]
    public void ChunksShareTheirJointAndNoteTheirSplineRanges()
    {
        Template.Require("Road/Surfaces").Copy();
        var segment = (SegmentSequence)AssetManager.LoadRoadSystemSegment("Road_1_0")!;
        var (plain, guided) = (segment.chunks![0][0], segment.chunks[0][0].CloneConfiguration());
        guided.useSpline = true;
        (segment.chunks, segment.obstacles, segment.builds) = ([[plain, guided]], null, null);

        var root = new SceneObject("Piece");
        var piece = RoadModelConfig.CreateChunkFromSegmentGenerators(segment, root, new SceneObject("model", root))!;
        piece.Reset(1);
        var joint = piece.trackChunks[0][1].id;
        Assert.Equal(2 * joint + 1, piece.trackNode.Length);
        Assert.Equal([joint, 2 * joint, 0], piece.GetSplineNodesInfo(joint)!);
        Assert.Null(piece.GetSplineNodesInfo(joint - 1));
        AssertNear(piece.trackNode[joint].Position * 2, root.Child("Point_B")!.Position);
        Assert.NotNull(root.Child("model/track1/model2/Track"));
        Assert.True(root.Get<Spline>() is not null && root.Get<Obstacles>() is null);
    }

    private static Ground PieceThrough(Vector3[] points, int paths = 1)
    {
        var root = new SceneObject("Piece");
        var nodes = Array.ConvertAll(points, point => new SceneObject("Node", root) { Position = point });
        var waypoints = Array.ConvertAll(points, _ => new TrackWaypoint { halfWidth = 5 });
        var piece = root.Add<Ground>();
        (piece.trackNode, piece.trackNodes) =
            (nodes, [.. Enumerable.Range(0, paths).Select(_ => new GroundTrackNode(nodes, waypoints))]);
        piece.Reset(1);
        return piece;
    }
}
