namespace Tumbleway.Game;

/// <summary>
/// Climbing walls beside the road: the runner stays in its lane while its models cling to the wall and rise with it.
/// </summary>
public sealed class WallClimb(Running state)
{
    private const float climpDistance = 2.5f;
    private const float climpSpeed = 10;
    private const float ProbeHeight = 2;
    private const float BackOnRoad = 1;

    /// <summary>Of the way to the wall the camera goes along this much, or the runner would stand at the picture's edge.</summary>
    private const float CameraShare = 0.7f;

    private bool isClimpLeft;
    private bool isClimpStart;

    private SceneObject Runner => state.Owner;
    private SceneObject Models => state.playerCtrl.shipsContrl!.Owner;
    private SceneObject? CameraTarget => state.playerCtrl.IsPlayer() ? CameraFollow.Instance?.target : null;
    private PlayerSliderControl? Board => state.playerCtrl.shipsContrl?.PlayerSliderCtrl;
    private Vector3 Chest => Runner.Position + Runner.Up * ProbeHeight;

    internal void UpdateClimpWall(float dt)
    {
        if (!state.character.isClimp)
        {
            CheckClimpWall();
            return;
        }

        var before = Models.LocalPosition;
        if (!isClimpStart)
        {
            ComeDown(dt);
        }
        else if (Probe.Ray(Chest, isClimpLeft ? -Runner.Right : Runner.Right, out var wall, climpDistance, Layer.Climp))
        {
            var grip = Runner.DirectionToLocal(wall.Owner.Position - Runner.Position) with { Z = 0 };
            Models.LocalPosition = Vectors.Blend(Models.LocalPosition, grip, climpSpeed * dt);
        }
        else
        {
            isClimpStart = false;
            Animate(AnimatorEventType.Climp_Down, 0);
        }
        var way = Models.LocalPosition - before;
        CameraTarget?.Position += Vector3.UnitY * way.Y + Runner.Right * way.X * CameraShare;
    }

    internal void End()
    {
        if (state.character.isClimp)
        {
            Models.LocalPosition = Vector3.Zero;
            (state.character.isClimp, state.character.isCanShift) = (false, true);
            Board?.GoOn();
        }
    }

    private void CheckClimpWall()
    {
        if (!Probe.Ray(Chest - Runner.Right * climpDistance, Runner.Right, out var wall, 2 * climpDistance, Layer.Climp)
            && !Probe.Ray(Chest, -Runner.Right, out wall, climpDistance, Layer.Climp))
        {
            return;
        }
        isClimpLeft = Vector3.Dot(wall.Point - Runner.Position, Runner.Right) < 0;
        isClimpStart = true;
        ForceTargetPoint();
        Board?.Rest();
        Animate(AnimatorEventType.Climp_Up, isClimpLeft ? 1 : 0);
        state.character.isClimp = true;
        if (state.playerCtrl.IsPlayer())
        {
            MusicManager.PlayOneShotUI("climbWall");
        }
    }

    /// <summary>Puts the runner in the middle of its lane, unseen: the models stay where they are.</summary>
    private void ForceTargetPoint()
    {
        var seenAt = Models.Position;
        state.Lanes.TakeLaneFromPosition();
        Runner.Position += state.Lanes.WayToLane;
        Models.Position = seenAt;
    }

    private void ComeDown(float dt)
    {
        Models.LocalPosition = Vectors.Blend(Models.LocalPosition, Vector3.Zero, climpSpeed * dt);
        if (Models.LocalPosition.Length() < BackOnRoad)
        {
            End();
        }
    }

    private void Animate(AnimatorEventType action, int param) => (state.playerCtrl as PlayerControl)?.Animate(action, param);
}
