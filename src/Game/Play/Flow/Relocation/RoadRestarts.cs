namespace Tumbleway.Game;

/// <summary>Lays the road anew: from a level's back point, with a loop stretch, or into and out of the rainbow.</summary>
public sealed class RoadRestarts(GroundManager road)
{
    private (Vector3 Position, Quaternion Rotation, int SequenceId)? backPoint;
    private bool isNextTheBackPoint;

    public void MarkNextPiece() => isNextTheBackPoint = true;

    public void NotePiece(Ground piece)
    {
        if (isNextTheBackPoint)
        {
            isNextTheBackPoint = false;
            backPoint = (piece.Owner.Position, piece.Owner.Rotation, road.mapRandomID);
        }
    }

    public void FromBackPoint()
    {
        if (backPoint is not { } point || !CheckBackMap(point.SequenceId))
        {
            return;
        }
        road.RemoveAllRoad();
        if (LayAloneAt(point.Position, point.Rotation) is { } piece)
        {
            PlayerControl.Instance?.roadWidth = road.LaneWidthOf(piece.sceneID);
            NPCManager.SetRoadWidth(road.LaneWidthOf(piece.sceneID));
            road.PlayerTriggleBuildStyle = BuildStyle.普通;
            road.AddNextRoad(true);
        }
    }

    /// <summary>Replaces the hero's piece by the first of a loop stretch.</summary>
    public void WithLoop(SpecialKind kind)
    {
        if (road.curGround is not { } current)
        {
            return;
        }
        road.mapRandom.SetMapData((int)kind);
        road.Markers.EnterLoop(kind);
        var (position, rotation) = (current.Owner.Position, current.DefaultEndPoint.Rotation);
        int? keptPath = current.keepRoadID ? current.PathAfter(current.curRoadID) : null;
        road.RemoveAllRoad();
        LayAloneAt(position, Rotations.Look(rotation * Vector3.UnitZ), keptPath);
    }

    /// <summary>Replaces what lies ahead by the other kind of road, and takes the hero to its start.</summary>
    public void SwitchRainbow(bool isEnter)
    {
        for (var unseen = isEnter ? road.curGround?.nextGround : null; unseen is not null; unseen = unseen.nextGround)
        {
            road.mapRandom.Drawn.Forget(unseen.mapID);
        }
        road.groundType = isEnter ? GroundType.Rainbow : GroundType.Normal;
        if (!isEnter && AssetManager.instance is { } pieces)
        {
            road.Chain.CameraScene = pieces.SceneId;
        }
        road.RemoveNextGround();
        // Toys that have come already would stand among the coins of the other road.
        EnemyManager.Instance?.SendAway();
        road.AddNextRoad(true);
        MoveToRoadStart();
    }

    public void MoveToRoadStart()
    {
        if (road.nextMapGround is { isOld: false } piece && PlayerControl.Instance is { } hero)
        {
            var start = piece.StartPoint.Position;
            hero.ResetPosition(start with { Y = MathF.Max(start.Y, hero.Owner.Position.Y) });
        }
    }

    /// <summary>Winds the sequencer to just after its back marker.</summary>
    private bool CheckBackMap(int sequenceId)
    {
        road.Sequences.SwitchTo(sequenceId);
        var sequencer = road.mapRandom;
        var records = Enumerable.Range(1, sequencer.mapContentArrList.Length).Sum(sequencer.GetRoadCount);
        return Enumerable.Range(0, records)
            .Any(_ => sequencer.GetNextMapContent() is { type: MapType.特殊, mapID: (int)SpecialKind.Back });
    }

    private Ground? LayAloneAt(Vector3 position, Quaternion rotation, int? path = null)
    {
        road.groundType = GroundType.Normal;
        road.AddNextRoad(true);
        if (road.curGround is { } piece)
        {
            piece.Owner.SetPose(position, rotation);
            piece.Reset(path ?? piece.roadID);
            road.Chain.EndPosition = piece.EndPoint.Position;
        }
        return road.curGround;
    }
}
