namespace Tumbleway.Game;

/// <summary>
/// One piece of the streamed road: its paths, its neighbours and what it was loaded as. It tells where on it a point lies, and
/// hides itself once the hero has left it behind.
/// </summary>
public sealed class Ground : Component
{
    public const string NamePrefix = "Road_";
    public const string StartName = "Point_A";
    public const string EndName = "Point_B";

    private const string SplineNodesName = "SplinePoints";
    private const float SharpCornerDegrees = 85;
    private const float SharpCornerMaxRise = 1;
    private const float HideCheckInterval = 0.1f;

    public readonly Dictionary<int, List<int[]>> splineSegmentInfo = [];
    public bool isSpline;
    public BuildLoadType buildLoadType;
    public float moveSpeed;
    public float pipeMoveSpeed;

    /// <summary>Where the piece is joined when a marker of the sequence asks for it.</summary>
    public SceneObject? start;

    /// <summary>The nodes of the current path.</summary>
    public SceneObject[] trackNode = [];

    /// <summary>All paths; path ids count from 1.</summary>
    [NotAuthored] public GroundTrackNode[] trackNodes = [];

    [NotAuthored] public TrackChunkInfo[][] trackChunks = [];
    [NotAuthored] public TrackWaypoint[] waypoints = [];
    [NotAuthored] public bool[] roadBreakPoint = [];

    /// <summary>For each path, the one that the next piece takes; below 1 means the same id.</summary>
    public int[] keepRoadIDs = [];

    public bool keepRoadID;
    public bool isOld;
    public Ground? preGround;
    public Ground? nextGround;

    /// <summary>The search for a runner starts at this segment and never looks back.</summary>
    public int startNodeId;

    public int roadID = 1;
    public int defaultRoadID = 1;
    public int curRoadID = -1;
    public int sceneID = 1;
    public int mapID;
    public int obstacleID;
    public int buildID;
    public bool isDefaultChanged;
    public bool isStartPos;
    public float roadWidth;

    /// <summary>The sequencer's scene list when the piece was loaded.</summary>
    public int SceneID;

    /// <summary>The saved flag that story triggers on the piece set.</summary>
    public string key = "";

    public bool isDistanceFlag;
    public PipeRoadType pipeType;

    /// <summary>Where the piece ended at its last <see cref="Reset"/>.</summary>
    public Vector3 endPos;

    private float untilHideCheck;

    public bool IsSpline => isSpline;

    public SceneObject StartPoint
    {
        get => trackNode[0];
        set => trackNode[0] = value;
    }

    public SceneObject EndPoint
    {
        get => trackNode[^1];
        set => trackNode[^1] = value;
    }

    public SceneObject DefaultStartPoint =>
        HasPath(defaultRoadID) ? trackNodes[defaultRoadID - 1].nodes[0] : Owner.Child(StartName)!;
    public SceneObject DefaultEndPoint => HasPath(defaultRoadID) ? trackNodes[defaultRoadID - 1].nodes[^1] : Owner.Child(EndName)!;

    /// <summary>The nodes that movers follow when they walk onto this piece.</summary>
    public SceneObject[] FirstPath => HasPath(1) ? trackNodes[0].nodes : trackNode;

    public static string NameOf(int sceneId, int mapId) => $"{NamePrefix}{sceneId}_{mapId}";

    public static bool IsBreakPoint(Vector3 a, Vector3 b, Vector3 c) =>
        b.Y - a.Y < SharpCornerMaxRise && c.Y - b.Y < SharpCornerMaxRise && Vectors.Angle(b - a, c - b) > SharpCornerDegrees;

    /// <summary>-1 left, 0 middle, 1 right.</summary>
    public static int LaneAt(Vector3 position, TrackInfo info, float laneWidth)
    {
        var toTheRight = -GroundUtil.Cross(info.direct.Flat.Normalized, position - info.start);
        return Math.Clamp((int)(toTheRight / (laneWidth / 2)), -1, 1);
    }

    public bool HasPath(int pathId) => pathId >= 1 && pathId <= trackNodes.Length;

    /// <summary>The path on the next piece that continues a path of this one.</summary>
    public int PathAfter(int pathId) => pathId >= 1 && pathId <= keepRoadIDs.Length && keepRoadIDs[pathId - 1] >= 1
        ? keepRoadIDs[pathId - 1]
        : pathId;

    /// <summary>Makes the piece ready to be run on a path. With an id that names none, it keeps the path it has.</summary>
    public void Reset(int pathId)
    {
        startNodeId = 0;
        endPos = EndPoint.Position;
        if (keepRoadID && pathId >= 1)
        {
            nextGround?.Reset(PathAfter(pathId));
        }
        SetTrackNode(pathId);
        roadID = HasPath(curRoadID) ? curRoadID : roadID;
        foreach (var chunks in trackChunks)
        {
            foreach (var chunk in chunks)
            {
                chunk.isUsed = false;
            }
        }
    }

    public void SetTrackNode(int pathId)
    {
        if (!HasPath(pathId))
        {
            BriscoLog.Error("路径点配置错误或路径ID无效！ RoadID:" + pathId);
        }
        else if (pathId != curRoadID)
        {
            defaultRoadID = isDefaultChanged ? pathId : defaultRoadID;
            Select(pathId);
        }
    }

    public void SetDefaultTrackNode(int pathId)
    {
        if (HasPath(pathId) && pathId != defaultRoadID)
        {
            defaultRoadID = pathId;
            Select(pathId);
        }
    }

    /// <summary>The range [first, last, 0] of waypoints around this one that is run as a spline, if there is one.</summary>
    public int[]? GetSplineNodesInfo(int waypointIndex)
    {
        if (splineSegmentInfo.TryGetValue(roadID, out var ranges))
        {
            foreach (var range in ranges)
            {
                if (range[0] <= waypointIndex && waypointIndex < range[1] - 1)
                {
                    return range;
                }
            }
        }
        return null;
    }

    /// <summary>Fills the sample if the position lies over the piece; otherwise leaves it alone.</summary>
    public bool MoveDirection(Vector3 position, TrackInfo info, bool changeStartNode)
    {
        var segment = GetWaypointIndex(position, startNodeId);
        if (segment >= 0)
        {
            SetTrackInfo(segment, position, info, changeStartNode);
        }
        return segment >= 0;
    }

    /// <summary>The segment of the current path under a position, or -1.</summary>
    public int GetWaypointIndex(Vector3 position, int firstSegment = 0)
    {
        for (var segment = firstSegment; segment < waypoints.Length - 1; segment++)
        {
            if (IsOver(segment, position))
            {
                return segment;
            }
        }
        return -1;
    }

    public void SetTrackInfo(int id, Vector3 position, TrackInfo info, bool changeStartNode)
    {
        info.id = id;
        info.start = trackNode[id].Position;
        info.end = trackNode[id + 1].Position;
        info.direct = info.end - info.start;
        info.nextDirect = id + 2 < trackNode.Length
            ? trackNode[id + 2].Position - info.end
            : nextGround is { } next ? next.trackNode[1].Position - next.trackNode[0].Position : info.direct;
        info.percent = info.direct.Length() is > 0 and var length
            ? Vector3.Dot(info.direct.Normalized, position - info.start) / length
            : 0;
        if (changeStartNode)
        {
            startNodeId = id;
        }
    }

    /// <summary>Gives the hero the lane that a position lies in.</summary>
    public void ResetTrackID(Vector3 position, TrackInfo info)
    {
        if (LevelModelManager.Instance is not { IsEnemyLevel: true } && PlayerControl.Instance is { } hero)
        {
            hero.character.trackId = LaneAt(position, info, hero.roadWidth);
        }
    }

    public void ResetTrackIDNPC(Vector3 position, TrackInfo info, PlebControl pleb) =>
        pleb.character.trackId = LaneAt(position, info, PlayerControl.Instance?.roadWidth ?? pleb.roadWidth);

    /// <summary>For authoring: makes the path of a hand-made piece from the spline tool on it, a node for each second.</summary>
    public void CreateSplineNode()
    {
        var spline = Owner.Require<SpawnCreater>().splineController;
        spline.Setup(isRot: true);
        Owner.Child(SplineNodesName)?.DestroyNow();
        var holder = new SceneObject(SplineNodesName, Owner);
        trackNode = new SceneObject[Math.Max(2, (int)spline.Duration)];
        for (var i = 0; i < trackNode.Length; i++)
        {
            var share = i / (trackNode.Length - 1f);
            trackNode[i] = new SceneObject($"point{i + 1}", holder);
            trackNode[i].SetPose(spline.getPoint(share), spline.getQuaternion(share));
        }
    }

    public void SetOldFlag(bool old)
    {
        if (!isOld)
        {
            (isOld, untilHideCheck) = (old, 0);
        }
    }

    public void CheckOutScene()
    {
        if (IsHideGround())
        {
            HideGround();
        }
    }

    public bool IsHideGround() => PlayerControl.Instance is not { } hero || GroundManager.instance is not { } road
        || Vector3.DistanceSquared(hero.Owner.Position, endPos) > road.HideDistance * road.HideDistance;

    /// <summary>Takes the piece out of the road and, unless it is the scene's first, back to its pool.</summary>
    public void HideGround()
    {
        Unlink();
        isOld = false;
        if (!Owner.Active)
        {
            return;
        }
        if (Owner.Get<Obstacles>() is { } plans)
        {
            plans.OnDisableObstacle();
        }
        if (Owner.Active)
        {
            AssetManager.instance?.addObject(Owner, sceneID, mapID, false);
        }
    }

    public void Unlink()
    {
        if (nextGround?.preGround == this)
        {
            nextGround.preGround = null;
        }
        if (preGround?.nextGround == this)
        {
            preGround.nextGround = null;
        }
        preGround = nextGround = null;
    }

    protected override void Created()
    {
        if (Owner.Name.StartsWith(NamePrefix) && int.TryParse(Owner.Name.Split('_')[1], out var sceneId))
        {
            roadWidth = GroundManager.instance?.LaneWidthOf(sceneId) ?? 0;
        }
    }

    protected override void Step()
    {
        if (isOld && (untilHideCheck -= Clock.Delta) <= 0)
        {
            untilHideCheck = HideCheckInterval;
            CheckOutScene();
        }
    }

    private void Select(int pathId)
    {
        var path = trackNodes[pathId - 1];
        (curRoadID, trackNode, waypoints, roadBreakPoint) = (pathId, path.nodes, path.waypoints, path.SharpCorners);
        for (var i = 0; i < trackNode.Length - 2; i++)
        {
            roadBreakPoint[i] = IsBreakPoint(trackNode[i].Position, trackNode[i + 1].Position, trackNode[i + 2].Position);
        }
    }

    // Neighbouring segments share the edge at their common node. At the piece's ends and at sharp corners, where that edge would
    // leave a gap, the node's own sideways axis is tried as well.
    private bool IsOver(int segment, Vector3 point)
    {
        var (near, far) = (trackNode[segment], trackNode[segment + 1]);
        var (nearWidth, farWidth) = (waypoints[segment].halfWidth, waypoints[segment + 1].halfWidth);
        var isLast = segment == trackNode.Length - 2;
        if ((segment == 0 && GroundUtil.IsPointInQuad(point, near, far, nearWidth, farWidth))
            || ((isLast || roadBreakPoint[segment]) && GroundUtil.IsPointInQuad(point, near.Position, far, nearWidth, farWidth)))
        {
            return true;
        }
        return !isLast
            && ((segment > 0 && roadBreakPoint[segment - 1] && GroundUtil.IsPointInQuad(point, far.Position, near, farWidth, nearWidth))
                || GroundUtil.IsPointInQuad(point, near.Position, far.Position, trackNode[segment + 2].Position, nearWidth, farWidth));
    }
}
