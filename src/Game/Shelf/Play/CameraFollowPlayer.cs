/*
 * Places a camera behind the hero through two objects: camTransform gets the place and direction
 * in the world, while Owner gets the small local offsets for lane, nod and roll. Initialize must
 * come first, since it finds the hero; Reset then puts the camera in place at once, and
 * UpdateCameraPosition eases it along from step to step. Each update settles the distance, then
 * the direction, then the place, because each needs the one before. Events change the view's goal,
 * and CameraDollyZoomFx takes over the distance while the hero rushes.
 */
namespace Tumbleway.Game;

/// <summary>A camera that follows the hero in the direction of their way, no faster than it may. Its owner calls it in each step.</summary>
public sealed class CameraFollowPlayer : Component
{
    private const float TurnDamping = 5;
    private const float FlightHaste = 4;
    private const float LaneShare = -0.4f;
    private const float NodDamping = 10;
    private const float NodReturnDamping = 5;
    private const float NodReached = 0.1f;
    private const float MostRoll = 15;
    private const float RollSmoothTime = 0.2f;

    /// <summary>The camera's place behind the hero, and the one that it is on its way to.</summary>
    public Vector3 FollowDelta = new(0, 3, -8.4f);
    public Vector3 targetFollowDelta = new(0, 3, -8.4f);
    public Vector3 defaultFollowDelta = new(0, 3, -8.4f);
    public float FollowDeltaChangeSpeed = 3;

    public float SmoothHeightTime = 0.3f;

    /// <summary>How far the camera's height may lag below and above its goal.</summary>
    public Vector2 HeightLag = new(-2, 1);

    public float MaxCameraMovementSpeed = 200;
    public float MaxCameraRotationSpeed = 90;

    /// <summary>While the hero rushes, the camera comes nearer by this share.</summary>
    public float WarpDistanceMultiplier = 0.35f;
    public float WarpSmoothTime = 0.5f;

    public bool Enable = true;

    /// <summary>Degrees of the nod when the hero lands.</summary>
    public float MaxLocalRotX = -1;
    public float shiftSpeed = 5;
    public float lookHeight;

    /// <summary>What is moved and turned.</summary>
    public SceneObject camTransform = null!;

    private CameraDollyZoomFx? dollyZoomFx;
    private PlayerControl player = null!;
    private Vector3 lastPlayerPosition;
    private Quaternion? lastDirection;
    private float heightVelocity;
    private float shiftAngle;
    private float curShiftAngle;
    private float localPosX;
    private float localRotX;
    private float targetLocalRotX;
    private float tilting;
    private float tiltVel;

    public static CameraFollowPlayer? instance { get; private set; }

    public Vector3 shakeOffset { get; set; }

    private float Haste => player.character.isFly ? FlightHaste : 1;

    /// <summary>
    /// PlayerControl.Instance must be set by now, as the hero is looked up only here. The listener
    /// added here is taken off in Destroyed.
    /// </summary>
    public void Initialize()
    {
        (instance, player, dollyZoomFx) = (this, PlayerControl.Instance!, Owner.Get<CameraDollyZoomFx>());
        GameEventDispatcher.addListener(ChangeCameraAttriEvent.Name, OnCameraAttriChange);
    }

    /// <summary>
    /// Forgetting the last direction lets the next update face the hero's way at once, instead of
    /// turning there from an old one at limited speed.
    /// </summary>
    public void Reset()
    {
        camTransform.SetPose(player.Owner.Position + FollowDelta, Rotations.Look(player.Owner.Forward));
        (lastDirection, lastPlayerPosition) = (null, player.Owner.Position);
        dollyZoomFx?.ResetFx();
    }

    /// <summary>The camera's place for a hero at that position. Nothing is ever in its way.</summary>
    public void CheckCameraCollisionAgainstTrack(ref Vector3 position, Quaternion rotation, Vector3 forward) =>
        position += rotation * FollowDelta;

    /// <summary>
    /// Only sets the goal; Nod moves towards it and then takes it back to 0.
    /// </summary>
    public void OnHitGround() => targetLocalRotX = MaxLocalRotX;

    public void UpdateCameraPosition()
    {
        if (!Master.IsGameRun || !Enable)
        {
            return;
        }
        var place = player.Owner.Position;
        // Comes before the test for movement, so that the distance and the zoom go on changing
        // while the hero stands still.
        ChangeDistance();
        if (place != lastPlayerPosition)
        {
            var direction = Direction();
            Approach(place + direction * FollowDelta + shakeOffset, direction);
            // Lane 1 moves the camera by -0.4 road widths and lane -1 by 0.4, so it is offset
            // against the hero's lane.
            localPosX = Maths.Blend(localPosX, player.roadWidth * player.character.trackId * LaneShare, shiftSpeed * Clock.Delta);
            Owner.LocalPosition = new(localPosX, 0, 0);
            Nod();
        }
        lastPlayerPosition = place;
    }

    protected override void Destroyed()
    {
        GameEventDispatcher.removeListener(ChangeCameraAttriEvent.Name, OnCameraAttriChange);
        // Another camera may have become the instance since, and that one must stay.
        instance = instance == this ? null : instance;
    }

    private void OnCameraAttriChange(object? sender, GameEvent news)
    {
        // A view without a delta means the default place, not a camera inside the hero.
        if (news is ChangeCameraAttriEvent view)
        {
            (shiftAngle, targetFollowDelta) = (view.shiftAngle, view.delta == Vector3.Zero ? defaultFollowDelta : view.delta);
        }
    }

    private void ChangeDistance()
    {
        var isZooming = dollyZoomFx is { FxActive: true } or { FxStopping: true };
        // While the zoom runs or returns, it rules the distance alone; height and sideways offset
        // still come from the current view.
        var goal = isZooming ? targetFollowDelta with { Z = dollyZoomFx!.DzDistance } : targetFollowDelta;
        FollowDelta = Vectors.MoveTowards(FollowDelta, goal, FollowDeltaChangeSpeed * Clock.Delta);

        if (player.character.acceleratorTime > 0)
        {
            // With the default Z of -8.4 and a share of 0.35, the zoom ends at -2.94. Both calls
            // are repeated in each update, and the zoom ignores those that change nothing.
            dollyZoomFx?.StartFx(targetFollowDelta.Z, targetFollowDelta.Z * WarpDistanceMultiplier, WarpSmoothTime);
        }
        else
        {
            dollyZoomFx?.StopFx();
        }
    }

    private Quaternion Direction()
    {
        curShiftAngle = Maths.Blend(curShiftAngle, shiftAngle, TurnDamping * Clock.Delta);
        // Without the Y part the camera stays level when the hero's way climbs or falls.
        var ahead = Rotations.Look(player.GetMoveDirect() with { Y = 0 }) * Rotations.AroundAxis(Vector3.UnitY, curShiftAngle);
        // At most 90 degrees a second, or 360 in flight. After a reset there is no last direction,
        // so the goal is taken as it is.
        ahead = MathUtils.RotateTowards(lastDirection ?? ahead, ahead, MaxCameraRotationSpeed * Haste * Clock.Delta);
        lastDirection = ahead;
        return ahead;
    }

    private void Approach(Vector3 goal, Quaternion direction)
    {
        var before = camTransform.Position;
        var place = Vectors.MoveTowards(before, goal, MaxCameraMovementSpeed * Haste * Clock.Delta);
        // Height is smoothed apart from the rest, starting from the old height, and then held near
        // the goal: for a place at height 10 and a lag of -2 to 1, it stays between 8 and 11.
        var height = MathUtils.SmoothDamp(before.Y, place.Y, ref heightVelocity, SmoothHeightTime);
        camTransform.Position = place with { Y = Math.Clamp(height, place.Y + HeightLag.X, place.Y + HeightLag.Y) };
        camTransform.Rotation =
            MathUtils.RotateTowards(camTransform.Rotation, direction, MaxCameraRotationSpeed * Haste * Clock.Delta);
    }

    private void Nod()
    {
        // A landing sets the goal to -1. Once the angle is past -0.9, the goal becomes 0 and the
        // slower return begins. A MaxLocalRotX smaller than NodReached would therefore give no nod
        // from rest.
        targetLocalRotX = MathF.Abs(targetLocalRotX - localRotX) < NodReached ? 0 : targetLocalRotX;
        var damping = targetLocalRotX == 0 ? NodReturnDamping : NodDamping;
        localRotX = Maths.Blend(localRotX, targetLocalRotX, damping * Clock.Delta);
        tilting = MathUtils.SmoothDamp(tilting, Input.Horizontal, ref tiltVel, RollSmoothTime);
        // Full input to one side rolls the camera by up to 15 degrees, eased by the smoothing
        // above.
        Owner.LocalEuler = new(lookHeight + localRotX, 0, -MostRoll * tilting);
    }
}
