namespace Tumbleway.Game;

/// <summary>Takes pieces from their pools, joins and links them end to start, and takes them out of the road again.</summary>
public sealed class RoadChain(GroundManager road)
{
    private static readonly Vector3 OutOfSight = new(0, 1000, 0);

    private Vector3? placeOfFirst;

    /// <summary>The scene whose camera settings are in use.</summary>
    public int CameraScene { get; set; }

    /// <summary>Where the road ends.</summary>
    public Vector3 EndPosition { get; set; }

    /// <summary>Where the next piece starts instead of at the end of the road; holds for one piece.</summary>
    public (Vector3 Position, Quaternion Rotation)? NextJoin { get; set; }

    /// <summary>At most two pieces lie ahead of the hero's.</summary>
    public bool HasRoomAhead => road.HasRoad && road.curGround!.nextGround?.nextGround is null;

    private Ground? Last
    {
        get
        {
            var last = road.curGround;
            while (last?.nextGround is { } next)
            {
                last = next;
            }
            return last;
        }
    }

    /// <summary>Gives a piece the speeds and ids of a record and starts showing its plans.</summary>
    public static Ground? InitMapData(SceneObject? piece, MapConfig record, string key, int sceneList, bool onlyCoins = false)
    {
        piece?.Active = true;
        piece?.Get<RoadModelGenerator>()?.CreateRoadModel();
        if (piece?.Get<Ground>() is not { } ground)
        {
            return null;
        }
        (ground.moveSpeed, ground.pipeMoveSpeed) = (record.speed, record.pipeSpeed);
        (ground.sceneID, ground.mapID, ground.obstacleID, ground.buildID) =
            (record.sceneID, record.mapID, record.obstacleID, record.decorationID);
        (ground.SceneID, ground.key, ground.isDistanceFlag) = (sceneList, key, record.distanceFlag);
        ground.SetDefaultTrackNode(record.pathID);
        piece.Get<Obstacles>()?.SetObstacleID(
            record.sceneID, record.mapID, record.obstacleID, record.decorationID, ground.buildLoadType, onlyCoins);
        return ground;
    }

    /// <summary>Puts a piece's start on a pose, taking over its heading and pitch but not its roll.</summary>
    public static void Join(Ground piece, Vector3 position, Quaternion rotation)
    {
        var firstNode = piece.DefaultStartPoint;
        var joint = piece.isStartPos ? piece.start! : firstNode;
        var turn = Rotations.Look(Quaternion.Conjugate(firstNode.LocalRotation) * rotation * Vector3.UnitZ);
        piece.Owner.SetPose(position - turn * joint.LocalPosition, turn);
    }

    public Ground? Load(PieceChoice choice) => InitMapData(
        AssetManager.instance?.GetRoad(choice.Record.sceneID, choice.Record.mapID),
        choice.Record, choice.Key, road.mapRandom.SceneID);

    /// <summary>Makes the scene's own first piece the whole road.</summary>
    public void StartWith(Ground first)
    {
        // It may still be waiting to go, if the last run ended soon after a flight had taken it away.
        (first.Owner.Active, first.isOld) = (true, false);
        PutUnderHero(first);
        if (first.HasPath(first.defaultRoadID))
        {
            first.Reset(first.defaultRoadID);
        }
        if (LevelModelManager.Instance is { IsRunAfterLevel: true } && first.Owner.Child("Point_B1") is { } chaseEnd)
        {
            first.Owner.Child(Ground.EndName)?.Destroy();
            chaseEnd.Name = Ground.EndName;
            first.EndPoint = chaseEnd;
        }
        ShowSceneryOf(first);
        first.moveSpeed = GroundManager.StartSpeed;
        EndPosition = first.endPos = first.DefaultEndPoint.Position;
        (road.curGround, road.nextMapGround, CameraScene, NextJoin) = (first, null, 0, null);
    }

    /// <summary>Lays a piece at the end of the road; without a road it becomes the hero's piece.</summary>
    public void Append(Ground piece, bool isJoinedAtStart = false)
    {
        CheckCameraState();
        var last = Last;
        var end = last?.DefaultEndPoint ?? road.firstGround.OrNull()?.DefaultEndPoint ?? road.Owner;
        var (position, rotation) = NextJoin ?? (end.Position, end.Rotation);
        NextJoin = null;
        piece.isStartPos = isJoinedAtStart && piece.start is not null;
        Join(piece, position, rotation);

        piece.preGround = last;
        last?.nextGround = piece;
        road.curGround ??= piece;
        road.nextMapGround = piece;
        piece.Reset(PathOfNewPiece(road.curGround));
        EndPosition = piece.EndPoint.Position;
        road.Restarts.NotePiece(piece);
        DataController.instance?.SkateBoardMgr?.GameReset();
    }

    /// <summary>Moves the next piece to the end of the path that the hero has switched to.</summary>
    public void RejoinNext()
    {
        if (road.curGround is not { nextGround: { } next } current)
        {
            return;
        }
        var turn = Quaternion.Conjugate(next.StartPoint.LocalRotation) * current.EndPoint.Rotation;
        next.Owner.SetPose(current.EndPoint.Position - turn * next.StartPoint.LocalPosition, turn);
        (current.endPos, next.endPos) = (current.EndPoint.Position, next.EndPoint.Position);
        EndPosition = Last!.EndPoint.Position;
    }

    /// <summary>Moves a piece out of sight; it goes back to its pool when the hero is far enough from where it ended.</summary>
    public void RemoveGround(Ground piece)
    {
        piece.Unlink();
        piece.SetOldFlag(true);
        if (piece != road.firstGround)
        {
            piece.Owner.Position = OutOfSight;
        }
    }

    public void RemoveAhead() => RemoveBehind(road.curGround);

    /// <summary>Makes a piece of the road its last one.</summary>
    public void RemoveBehind(Ground? piece)
    {
        while (Last is { } last && last != piece)
        {
            RemoveGround(last);
        }
    }

    public void RemoveAll()
    {
        PiecesAround(road.curGround).ForEach(RemoveGround);
        road.curGround = null;
    }

    /// <summary>Returns every piece of the road to its pool at once.</summary>
    public void HideAll() => Hide(road.curGround);

    /// <summary>Returns a piece and all that are linked with it to their pools.</summary>
    public static void Hide(Ground? piece) => PiecesAround(piece).ForEach(linked => linked.HideGround());

    private static List<Ground> PiecesAround(Ground? piece)
    {
        List<Ground> pieces = [];
        if (piece.OrNull() is not { Owner.Active: true } middle)
        {
            return pieces;
        }
        for (var behind = middle.preGround; behind is not null; behind = behind.preGround)
        {
            pieces.Add(behind);
        }
        for (var ahead = middle; ahead is not null; ahead = ahead.nextGround)
        {
            pieces.Add(ahead);
        }
        return pieces;
    }

    /// <summary>The first piece wears the scenery with which the country's style begins.</summary>
    private void ShowSceneryOf(Ground first)
    {
        if (first.Owner.Get<Obstacles>() is { } plans)
        {
            first.buildID = road.mapRandom.buildStyleIDs is [var plan, ..] ? plan : 1;
            plans.SetObstacleID(first.sceneID, first.mapID, first.obstacleID, first.buildID, first.buildLoadType, false);
        }
    }

    private int PathOfNewPiece(Ground current)
    {
        var keeper = current.nextGround is { keepRoadID: true, curRoadID: >= 1 } next ? next : current;
        return keeper is { keepRoadID: true, curRoadID: >= 1 } ? keeper.PathAfter(keeper.curRoadID) : road.mapConfig?.pathID ?? 1;
    }

    private void CheckCameraState()
    {
        const float DelayBeforeRun = 5;
        if (road.mapConfig is { } record && record.sceneID != CameraScene)
        {
            CameraScene = record.sceneID;
            CameraFollow.Instance?.SetCameraState(CameraScene, Master.IsGameRun ? 0 : DelayBeforeRun);
        }
    }

    /// <summary>Where something is to happen at once, the street on which the hero stands lies further back.</summary>
    private void PutUnderHero(Ground first)
    {
        first.Owner.LocalPosition = placeOfFirst ??= first.Owner.LocalPosition;
        if (road.startMapRandom is { firstMetres: > 0 and var metres })
        {
            first.Owner.LocalPosition += Vector3.UnitZ * (metres - first.DefaultEndPoint.Position.Z);
        }
    }
}
