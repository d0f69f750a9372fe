namespace Tumbleway.Game;

/// <summary>Lane changes of a running runner: whether there is room for one, and the sideways step towards the lane.</summary>
public sealed class LaneShift(Running state)
{
    /// <summary>Seconds ahead at which a lane change looks for walls.</summary>
    private const float changeTrackTime = 0.1f;

    private const float WallProbeHeight = 0.15f;

    /// <summary>Higher than any ramp.</summary>
    private const float RampProbeHeight = 4;

    /// <summary>A lane that was waited for is free for so many seconds, or the runner would get between two cars of a train.</summary>
    private const float ClearSeconds = 0.5f;

    private const float ChestHeight = 1;

    /// <summary>Within this distance of an outer lane's middle a runner is at the edge.</summary>
    private const float EdgeTolerance = 0.2f;

    private static readonly LayerMask InTheWay = LayerMask.Of(Layer.Ground, Layer.Obstacle);

    private Vector3 shiftDir;

    /// <summary>How far the runner is to the right of the road's middle.</summary>
    public float Offset => Vector3.Dot(Runner.Position - state.groundTrackInfo.start, RoadRight);

    /// <summary>The middle of a lane beside the runner.</summary>
    public Vector3 PlaceIn(int lane) => Runner.Position + RoadRight * (lane * LaneWidth - Offset);

    /// <summary>The level way to the middle of the runner's lane.</summary>
    internal Vector3 WayToLane => RoadRight * (Character.trackId * LaneWidth - Offset);

    /// <summary>What the next forward move adds.</summary>
    internal Vector3 PendingStep => Character.isCanShift ? shiftDir : Vector3.Zero;

    private SceneObject Runner => state.Owner;
    private Character Character => state.character;
    private float LaneWidth => state.playerCtrl.roadWidth;
    private Vector3 RoadRight => Vector3.Cross(Vector3.UnitY, state.groundMoveDirection).Normalized;

    /// <summary>Makes the lane that the runner stands in its own.</summary>
    public void TakeLaneFromPosition()
    {
        state.SampleRoad();
        Character.trackId = Ground.LaneAt(Runner.Position, state.groundTrackInfo, LaneWidth);
        Stop();
    }

    /// <summary>Whether an obstacle beside the runner keeps it out of the next lane. It may be gone by in a moment.</summary>
    internal bool IsBarred(int side) => Character is { isFly: false, isChangeToMecha: false } && Character.trackId != side
        && FindWall(side, out _)?.Owner.GetInParents<ObstacleComponent>() is not null;

    /// <summary>Whether what barred the next lane has gone by, and nothing follows.</summary>
    internal bool IsClear(int side)
    {
        var chest = Runner.Position + Runner.Up * ChestHeight;
        var beside = PlaceIn(Character.trackId + side) + Runner.Up * ChestHeight;
        var ahead = beside + state.groundMoveDirection * (state.moveDir.Flat.Length() * ClearSeconds);
        return FindWall(side, out _) is null && IsFree(chest, beside) && IsFree(beside, ahead);
    }

    /// <param name="side">-1 left, 1 right.</param>
    internal void Turn(int side)
    {
        if (Character.isFly)
        {
            // It keeps to the middle, and only leans: whoever steers is answered.
            state.AnnounceTurn(side, isTurnBack: false);
            return;
        }
        if (Character.isClimp || Character.isAutoMove || Character.isPlayFlyAni || !CanTurn(side, out var hop))
        {
            return;
        }
        var isAtEdge = Character.trackId == side;
        Character.isCanShiftMove = !isAtEdge || Offset * side < LaneWidth - EdgeTolerance;
        var path = state.GetTurnChangePathState(state.playerCtrl, isLeft: side < 0);
        if (path == PathTurn.Refused)
        {
            Knock(side);
            return;
        }

        Character.isJumpDouble = false;
        state.speedY = hop ?? state.speedY;
        if (!isAtEdge || !(state.playerCtrl.isRowing || Character.isBounce || Character.isDriverTiger || Character.isRide))
        {
            state.AnnounceTurn(side, isTurnBack: isAtEdge);
        }
        if (path == PathTurn.SamePath)
        {
            Character.ChangeTrack(side);
        }
        Character.isShiftMove = true;
    }

    internal void CheckTrack(float deltaTime)
    {
        var way = WayToLane;
        var curve = Character.IsJump ? state.jumpShiftCurve : state.shiftCurve;
        var share = curve.Evaluate(way.LengthSquared() / (LaneWidth * LaneWidth));
        var reach = state.shiftSpeed * state.playerCtrl.speedRatio * share * deltaTime;
        shiftDir = way.LimitedTo(reach);
        Character.isShiftMove &= way.Length() > reach;
    }

    internal void Stop() => shiftDir = Vector3.Zero;

    private static bool IsFree(Vector3 from, Vector3 to) =>
        !Probe.Ray(from, (to - from).Normalized, out var met, Vector3.Distance(from, to), InTheWay) || met.Owner.Tag == Tags.Slope;

    /// <param name="hop">With what speed upwards the runner gets there, if it isn't level.</param>
    private bool CanTurn(int side, out float? hop)
    {
        if (FindWall(side, out hop) is not { } wall)
        {
            return true;
        }
        if (!Character.isChangeToMecha)
        {
            Knock(side);
        }
        else if (wall.Owner.GetInParents<ObstacleComponent>() is { } obstacle)
        {
            (state.playerCtrl as PlayerControl)?.Mecha.Knock(obstacle, wall);
            return true;
        }
        return side > 0 && state.playerCtrl.tutorialManager is { IsTutorial: true, curGesture: Gesture.None or Gesture.Right };
    }

    /// <summary>What stands between the runner and the next lane.</summary>
    private Shape? FindWall(int side, out float? hop)
    {
        hop = null;
        var lookAhead = changeTrackTime / state.playerCtrl.speedRatio;
        var origin = GetTurnKnockStartPoint(lookAhead) + state.moveDir.Flat * lookAhead + Runner.Up * WallProbeHeight;
        var wayToLane = LaneWidth + side * (Character.trackId * LaneWidth - Offset);
        if (wayToLane <= 0 || !Probe.Ray(origin, Runner.Right * side, out var wall, wayToLane, Layer.Ground))
        {
            return null;
        }
        if (!Character.isChangeToMecha && wall.Owner.Tag == Tags.Slope)
        {
            hop = HopOnto(origin + Runner.Right * side * wayToLane, lookAhead);
        }
        return hop is null ? wall.Shape : null;
    }

    /// <summary>The foot of a ramp is no wall: the player's hero hops onto it from beside, as long as a jump would get it up there.</summary>
    /// <returns>The speed upwards that has it there after so many seconds, or null.</returns>
    private float? HopOnto(Vector3 place, float seconds)
    {
        if (!state.playerCtrl.IsPlayer()
            || !Probe.Down(place + Vector3.UnitY * RampProbeHeight, out var top, 2 * RampProbeHeight, Layer.Ground))
        {
            return null;
        }
        var hop = (top.Point.Y - Runner.Position.Y) / seconds + state.playerCtrl.GetCurrentGravity() * seconds / 2;
        return hop <= state.playerCtrl.verticalSpeed ? hop : null;
    }

    /// <summary>The runner's place at the height that it will have in a moment.</summary>
    private Vector3 GetTurnKnockStartPoint(float seconds)
    {
        var rise = state.speedY * seconds - 0.5f * state.playerCtrl.GetCurrentGravity() * seconds * seconds;
        return rise < 0 && Probe.Down(Runner.Position, out var ground, -rise, Layer.Ground)
            ? ground.Point + Vector3.UnitY * state.playerCtrl.SkinWidth
            : Runner.Position + Runner.Up * rise;
    }

    private void Knock(int side)
    {
        Character.isJumpDouble = Character.isRoll = false;
        if (state.playerCtrl.IsPlayer())
        {
            state.playerCtrl.characterModelCtrl.OrNull()?.Knock(side);
        }
    }
}
