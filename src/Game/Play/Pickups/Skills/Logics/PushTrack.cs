namespace Tumbleway.Game;

/// <summary>
/// The way of a pushing skill. At the end of each piece it feels for the next, which may be one branch of a fork; where there is
/// none it goes on in a straight line.
/// </summary>
public sealed class PushTrack
{
    private readonly EnemyTrackInfo trackInfo = new();
    private SceneObject mover = null!;
    private int trackId;
    private bool goesBack;
    private float rayDistance;

    /// <summary>The way left on the current piece.</summary>
    private float lastTrackDis;

    private Vector3 Heading => goesBack ? -mover.Forward : mover.Forward;

    /// <param name="place">Null for a straight line from the start.</param>
    public void Begin(SceneObject thing, EnemyTrackInfo? place, int lane, bool isBackwards, float probeLength)
    {
        (mover, trackId, goesBack, rayDistance, trackInfo.curGround) = (thing, lane, isBackwards, probeLength, null);
        if (place is not null)
        {
            trackInfo.Clone(place);
            MeasurePiece();
        }
    }

    public void Advance(float distance)
    {
        while (trackInfo.curGround is { } piece && distance > lastTrackDis)
        {
            distance -= lastTrackDis;
            WalkToEnd();
            Enter(FindNextPiece(piece));
        }
        if (trackInfo.curGround is null)
        {
            mover.Position += Heading * distance;
        }
        else
        {
            Walk(distance);
        }
    }

    private void Walk(float distance)
    {
        lastTrackDis -= distance;
        var forwards = goesBack ? -distance : distance;
        if (forwards < 0)
        {
            MovementBehaviour.MoveBack(trackInfo, -forwards, checkPreGround: false);
        }
        else
        {
            MovementBehaviour.MoveForward(trackInfo, forwards, checkNextGround: false);
        }
        PlaceMover();
    }

    // A walk of exactly the way left can stop a whole segment short, from where the probes would find the same piece.
    private void WalkToEnd()
    {
        GoToEdge(atStart: goesBack);
        PlaceMover();
    }

    private void GoToEdge(bool atStart)
    {
        if (atStart)
        {
            trackInfo.Start();
        }
        else
        {
            trackInfo.End();
        }
        trackInfo.Refresh();
    }

    private void PlaceMover() => mover.SetPose(trackInfo.GetCurrentPosition(), MovementBehaviour.GetQuaternionLerp(trackInfo));

    private void Enter(Ground? piece)
    {
        if ((trackInfo.curGround = piece) is null)
        {
            return;
        }
        trackInfo.curGroundNodes = piece!.FirstPath;
        GoToEdge(atStart: !goesBack);
        MeasurePiece();
    }

    private void MeasurePiece() => lastTrackDis = goesBack ? trackInfo.GetPreDistance() : trackInfo.GetLastDistance();

    /// <summary>The piece ahead of the own lane. Failing that, if both others go on: the middle one's, or either side's.</summary>
    private Ground? FindNextPiece(Ground left)
    {
        if (PieceAhead(trackId) is { } own)
        {
            return own;
        }
        var (first, second) = trackId == 0 ? (PieceAhead(-1), PieceAhead(1)) : (PieceAhead(0), PieceAhead(-trackId));
        return first is null || second is null ? null : trackId != 0 || Chance.Happens(0.5f) ? first : second;

        Ground? PieceAhead(int lane)
        {
            var origin = mover.Position + Heading + mover.Up + mover.Right * lane * left.roadWidth;
            var isHit = Probe.Ray(origin, -mover.Up, out var hit, rayDistance, Layer.Ground);
            var piece = isHit ? hit.Owner.GetInParents<Ground>() : null;
            return piece == left ? null : piece;
        }
    }
}
