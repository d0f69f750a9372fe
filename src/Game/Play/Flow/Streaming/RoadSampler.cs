namespace Tumbleway.Game;

/// <summary>Tells runners where on the road they are, and follows the hero from piece to piece.</summary>
public sealed class RoadSampler(GroundManager road)
{
    private const float ProbeHeight = 10;
    private const float ProbeLength = 100;
    private const float PathProbeLength = 10;

    private CharacterStateChangeEvent? toRunning;
    private bool keepsFirstTune;

    /// <summary>The waypoint at which the stretch that the hero was last led along ends.</summary>
    private int splineEnd;

    public TrackInfo HeroSample { get; } = new();
    public TrackInfo RacerSample { get; } = new();
    public TrackInfo RivalSample { get; } = new();

    /// <summary>Whether there is any road under a position.</summary>
    public static bool InGround(Vector3 position) =>
        Probe.Down(position + Vector3.UnitY * ProbeHeight, out _, ProbeLength, Layer.Ground);

    public void Restart(Ground first)
    {
        keepsFirstTune = true;
        (HeroSample.start, HeroSample.end) = (first.DefaultStartPoint.Position, first.endPos);
        HeroSample.direct = HeroSample.nextDirect = (HeroSample.end - HeroSample.start).Normalized;
        (HeroSample.id, HeroSample.percent) = (0, 0);
    }

    /// <returns>Null when the racer is not on one of the pieces around the hero.</returns>
    public TrackInfo? SampleRacer(Vector3 position, CharacterControl racer) => road.curGround is { } current
        && (current.MoveDirection(position, RacerSample, changeStartNode: false)
            || Sample(current.nextGround, position, RacerSample, changeStartNode: false, racer) is not null) ? RacerSample : null;

    /// <summary>The sample stays as it was when no piece holds the position.</summary>
    public TrackInfo SampleHero(Vector3 position, bool changeCurGround, CharacterControl control)
    {
        if (road.curGround is { } current
            && !TryNeighbour(current.nextGround, position, changeCurGround, control)
            && !current.MoveDirection(position, HeroSample, changeCurGround))
        {
            TryNeighbour(current.preGround, position, changeCurGround, control);
        }
        return HeroSample;
    }

    public TrackInfo SampleRival(PlebControl pleb, Ground? own, Vector3 position, bool changeStartNode, CharacterControl control)
    {
        if (own is null || own.MoveDirection(position, RivalSample, changeStartNode))
        {
            return RivalSample;
        }
        var piece = Sample(own.nextGround, position, RivalSample, changeStartNode, control)
            ?? Sample(own.preGround, position, RivalSample, changeStartNode, control);
        if (piece is not null && (piece.isStartPos || !pleb.character.isShiftMove))
        {
            piece.ResetTrackIDNPC(position, RivalSample, pleb);
        }
        return RivalSample;
    }

    /// <summary>Makes a piece the hero's.</summary>
    public void Enter(Ground piece, CharacterControl? asking)
    {
        if (road.curGround is { } left)
        {
            road.Distance.NotePassed(left);
            left.SetOldFlag(true);
        }
        road.curGround = piece;
        road.Distance.Show();
        road.TimeTravel.NotePieceChange();
        ChangeTune(piece);
        if (Device.HasDeveloperTools)
        {
            BriscoLog.Log("进入新路段：" + piece.Owner.Name);
        }

        if (PlayerControl.Instance is { } hero)
        {
            if (hero.curFlyingObject is null && !hero.character.isFlyReward)
            {
                hero.SetMoveSpeed(piece.moveSpeed);
                NPCManager.instance?.SetMoveSpeed(piece.moveSpeed);
            }
            if (piece.trackNodes.Length > 1 && asking == hero)
            {
                TakePathUnder(hero, piece);
            }
        }
        ChooseRunningState(0);
    }

    /// <summary>Lets the hero follow a spline if one begins around that waypoint, and run freely otherwise.</summary>
    public void ChooseRunningState(int waypointIndex)
    {
        if (!TryEnterSpline(waypointIndex))
        {
            RunFreely();
        }
    }

    public bool TryEnterSpline(int waypointIndex)
    {
        if (road.curGround is not { } piece || piece.GetSplineNodesInfo(waypointIndex) is not [var first, var last, _]
            || PlayerControl.Instance is not { } hero)
        {
            return false;
        }
        splineEnd = last;
        road.spline = piece.Owner.Require<Spline>();
        road.spline.nodes = piece.trackNodes[piece.roadID - 1].nodes[first..(last + 1)];
        GameEventDispatcher.dispatcherEvent(road, new CharacterStateChangeEvent(CharacterStateType.SplineRun, hero));
        return true;
    }

    public void LeaveSpline(CharacterControl control)
    {
        const int LookAhead = 2;
        // Seen from above a loop lies over the road behind it, so what has been passed must not be found again.
        road.curGround?.startNodeId = Math.Max(road.curGround.startNodeId, splineEnd - 1);
        if (road.curGround is { } piece && piece.GetWaypointIndex(control.Owner.Position, piece.startNodeId) is >= 0 and var segment
            && segment + LookAhead < piece.trackNode.Length)
        {
            ChooseRunningState(segment + LookAhead);
        }
        else
        {
            RunFreely();
        }
    }

    private static void TakePathUnder(PlayerControl hero, Ground piece)
    {
        if (Probe.Ray(hero.Owner.Position + hero.Owner.Up, -hero.Owner.Up, out var hit, PathProbeLength, Layer.Ground)
            && hero.running.GetPathId(hero, hit.Shape) is var path
            && piece.HasPath(path))
        {
            piece.Reset(path);
        }
    }

    private bool TryNeighbour(Ground? neighbour, Vector3 position, bool changeCurGround, CharacterControl control)
    {
        if (Sample(neighbour, position, HeroSample, changeCurGround, control) is not { } piece)
        {
            return false;
        }
        if (changeCurGround)
        {
            Enter(piece, control);
        }
        if (piece.isStartPos)
        {
            piece.ResetTrackID(control.Owner.Position, HeroSample);
        }
        return true;
    }

    /// <returns>The piece, if the position is on it; the runner then has its lane width.</returns>
    private Ground? Sample(Ground? piece, Vector3 position, TrackInfo sample, bool changeStartNode, CharacterControl control)
    {
        if (piece is not { isOld: false } || piece.GetWaypointIndex(position, piece.startNodeId) is not (>= 0 and var segment)
            || !InGround(position))
        {
            return null;
        }
        piece.SetTrackInfo(segment, position, sample, changeStartNode);
        control.roadWidth = road.LaneWidthOf(piece.sceneID);
        if (!GameHelper.isPkEnd)
        {
            // Beyond the line they have closed ranks.
            NPCManager.SetRoadWidth(control.roadWidth);
        }
        return piece;
    }

    private void ChangeTune(Ground piece)
    {
        if (MusicManager.instance is not { } music || piece.preGround == road.firstGround)
        {
            return;
        }
        if (!keepsFirstTune)
        {
            music.PlayRandominRuning();
        }
        keepsFirstTune = false;
    }

    private void RunFreely()
    {
        if (PlayerControl.Instance is { } hero)
        {
            toRunning ??= new CharacterStateChangeEvent(CharacterStateType.Running, hero);
            GameEventDispatcher.dispatcherEvent(road, toRunning);
        }
    }
}
