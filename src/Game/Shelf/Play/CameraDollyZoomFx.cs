/*
 * Keeps the hero's size on screen by tying the field of view to the distance. StartFx notes the
 * frustum height at the start distance, and each step eases DzDistance towards its goal and sets
 * the angle that gives that same height there. CameraFollowPlayer starts and stops the effect and
 * reads DzDistance to place the camera. A stop eases back for ReturnSeconds, after which ResetFx
 * restores the defaults.
 */
namespace Tumbleway.Game;

/// <summary>Moves a camera nearer while its view widens, so that the hero stays as big and the street rushes away.</summary>
public sealed class CameraDollyZoomFx : Component
{
    private const float ReturnSeconds = 2;
    private const float ReturnSmoothTime = 0.4f;

    private Camera cam = null!;
    private float defaultFOV;
    private float defaultFollowZ;
    private float initHeightAtDist;
    private float dzStart;
    private float dzEnd;
    private float dzSmoothTime;
    private float dzVelocity;
    private float time;

    public bool FxActive { get; private set; }
    public bool FxStopping { get; private set; }
    public float DzDistance { get; private set; }

    public static float FrustumHeightAtDistance(float distance, float fov) =>
        2 * distance * MathF.Tan(fov / 2 * Maths.DegreesToRadians);

    /// <summary>
    /// A distance behind the hero is negative, but so is the height worked out from it, and the
    /// signs cancel. A view of 60 degrees at 8.4 is 9.7 high; at 2.94 that height needs about 118
    /// degrees, unless MaxFOV is lower.
    /// </summary>
    public static float FOVForHeightAndDistance(float height, float distance) => MathF.Min(
        2 * MathF.Atan(height / (2 * distance)) * Maths.RadiansToDegrees, CameraFollow.Instance?.MaxFOV ?? float.MaxValue);

    public void StartFx(float startDistance, float endDistance, float smoothTime)
    {
        // CameraFollowPlayer calls this throughout a rush, so only the first call may set the
        // speed and time to zero.
        if (FxActive)
        {
            return;
        }
        (FxActive, FxStopping, dzVelocity, time) = (true, false, 0, 0);
        (dzStart, dzEnd, dzSmoothTime) = (startDistance, endDistance, smoothTime);
        // A rush that begins during a return goes on from the distance reached, so that the view
        // does not jump.
        DzDistance = DzDistance == 0 || DzDistance == defaultFollowZ ? startDistance : DzDistance;
        initHeightAtDist = FrustumHeightAtDistance(startDistance, defaultFOV);
    }

    public void StopFx()
    {
        if (FxActive)
        {
            (FxActive, FxStopping, dzVelocity, time) = (false, true, 0, 0);
        }
    }

    public void ResetFx()
    {
        (FxActive, FxStopping, DzDistance) = (false, false, defaultFollowZ);
        cam.FieldOfView = defaultFOV;
    }

    protected override void Created()
    {
        cam = Owner.Require<Camera>();
        (defaultFOV, defaultFollowZ) = (cam.FieldOfView, Owner.Require<CameraFollowPlayer>().FollowDelta.Z);
    }

    protected override void Step()
    {
        if (FxStopping && time >= ReturnSeconds)
        {
            ResetFx();
        }
        else if (FxActive || FxStopping)
        {
            var (goal, pace) = FxActive ? (dzEnd, dzSmoothTime) : (dzStart, ReturnSmoothTime);
            DzDistance = MathUtils.SmoothDamp(DzDistance, goal, ref dzVelocity, pace);
            cam.FieldOfView = FOVForHeightAndDistance(initHeightAtDist, DzDistance);
            time += Clock.Delta;
        }
    }
}
