namespace Tumbleway.Game;

/// <summary>A position on the chain of road pieces. The difference of two is their signed distance along the road.</summary>
public sealed class EnemyTrackInfo
{
    public readonly TrackIndexAndOffset trackPoint = new();

    /// <summary>Null once a walk has run off the road.</summary>
    public Ground? curGround;

    public SceneObject[] curGroundNodes = [];

    /// <summary>Start, unit direction and length of the segment, as of the last <see cref="Refresh"/>.</summary>
    public Vector3 start;

    public Vector3 moveDir;
    public float wayPointDis;

    public int LastSegment => curGroundNodes.Length - 2;

    public bool IsUnderRoof => Surface == TrackMaterialType.室内;

    public bool IsInCavern => Chunk is { IsInCavern: true };

    /// <summary>What the road is made of at this place; none before the first place is known.</summary>
    public TrackMaterialType? Surface => Chunk?.Surface;

    private TrackChunkInfo? Chunk
    {
        get
        {
            TrackChunkInfo? here = null;
            if (curGround is { curRoadID: >= 1 } piece && piece.curRoadID <= piece.trackChunks.Length)
            {
                foreach (var chunk in piece.trackChunks[piece.curRoadID - 1])
                {
                    here = chunk.id <= trackPoint.curIndex ? chunk : here;
                }
            }
            return here;
        }
    }

    /// <summary>Positive when the first lies ahead. Not a number unless both are on one piece or on neighbours.</summary>
    public static float operator -(EnemyTrackInfo first, EnemyTrackInfo second)
    {
        if (first.curGround is { } piece && second.curGround is { } other)
        {
            if (piece == other)
            {
                var (from, to) = (second.trackPoint.curIndex, first.trackPoint.curIndex);
                var wholeSegments = from <= to
                    ? LengthOf(first.curGroundNodes, from, to)
                    : -LengthOf(first.curGroundNodes, to, from);
                return wholeSegments + first.trackPoint.deltaDistance - second.trackPoint.deltaDistance;
            }
            if (other == piece.preGround)
            {
                return second.GetLastDistance() + first.GetPreDistance();
            }
            if (other == piece.nextGround)
            {
                return -(first.GetLastDistance() + second.GetPreDistance());
            }
        }
        Log.ErrorOnce($"错误: t1({first.curGround?.Owner.Name})和t2({second.curGround?.Owner.Name})道路不相连");
        return float.NaN;
    }

    /// <summary>Whether the way between the two can be measured.</summary>
    public bool IsJoinedWith(EnemyTrackInfo other) => curGround is { } piece && other.curGround is { } second
        && (piece == second || second == piece.preGround || second == piece.nextGround);

    /// <summary>The way from one node of a path to a later one.</summary>
    public static float LengthOf(SceneObject[] nodes, int firstNode, int lastNode)
    {
        var length = 0f;
        for (var i = firstNode; i < Math.Min(lastNode, nodes.Length - 1); i++)
        {
            length += Vector3.Distance(nodes[i].Position, nodes[i + 1].Position);
        }
        return length;
    }

    /// <summary>Takes over the position of <paramref name="other"/>.</summary>
    public void Clone(EnemyTrackInfo other)
    {
        trackPoint.Clone(other.trackPoint);
        (curGround, curGroundNodes) = (other.curGround, other.curGroundNodes);
        (start, moveDir, wayPointDis) = (other.start, other.moveDir, other.wayPointDis);
    }

    /// <summary>Moves to a place on a piece's current path.</summary>
    public void Set(Ground ground, int segment, float distanceAlong)
    {
        (curGround, curGroundNodes) = (ground, ground.trackNode);
        (trackPoint.curIndex, trackPoint.deltaDistance) = (Math.Clamp(segment, 0, LastSegment), distanceAlong);
        Refresh();
    }

    public void Refresh()
    {
        start = curGroundNodes[trackPoint.curIndex].Position;
        var segment = curGroundNodes[trackPoint.curIndex + 1].Position - start;
        (moveDir, wayPointDis) = (segment.Normalized, segment.Length());
    }

    public Vector3 GetCurrentPosition() => start + moveDir * trackPoint.deltaDistance;

    /// <summary>The way left to the end of the path.</summary>
    public float GetLastDistance() =>
        LengthOf(curGroundNodes, trackPoint.curIndex, curGroundNodes.Length) - trackPoint.deltaDistance;

    /// <summary>The way from the start of the path.</summary>
    public float GetPreDistance() => LengthOf(curGroundNodes, 0, trackPoint.curIndex) + trackPoint.deltaDistance;

    public void Start() => (trackPoint.curIndex, trackPoint.deltaDistance) = (0, 0);

    public void End() =>
        (trackPoint.curIndex, trackPoint.deltaDistance) = (LastSegment, LengthOf(curGroundNodes, LastSegment, LastSegment + 1));
}
