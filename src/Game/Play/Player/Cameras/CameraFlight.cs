namespace Tumbleway.Game;

/// <summary>
/// The chase camera's part in a skill flight: it waits out the take-off, catches up, sways, and catches up again at the
/// end.
/// </summary>
[Inline]
public sealed class CameraFlight
{
    private const string RunState = "Run_Ani_Normal";

    public float flyCameraShiftAngle = -10;
    public float flyCameraHeight = 0.2f;
    public float flyCameraDistance = 0.6f;
    public Vector3 flyCameraTargetPos;

    /// <summary>The share of the way from the take-off point to the hero, by the seconds of flight.</summary>
    public Curve flyCameraAnimationCurve = Curve.EaseInOut(0, 0, 1, 1);

    public float flyEndCameraCatchUpSpeed = 2;

    /// <summary>By the share of the flight: the hero's sway to the side and up, and the camera's up and back.</summary>
    public Curve flyHorizentalCameraAnimationCurve = Curve.Constant(0);
    public Curve flyVerticalCameraAnimationCurve = Curve.Constant(0);
    public Curve CameraVerticalAnimationCurve = Curve.Constant(0);
    public Curve flyzhuijiCameraAnimationCurve = Curve.Constant(0);

    /// <summary>The shares of the flight at which the hero's trail begins and ends.</summary>
    public float ShowFlyParticleTimeRate = 0.1f;
    public float HideFlyParticleTimeRate;

    private Vector3 addTargetPos;
    private float curFlyTime;
    private float takeOffSeconds;
    private float cruiseSeconds;
    private bool isFlyEndCatchUp;
    private bool owesRunPose;

    internal void Forget() => isFlyEndCatchUp = owesRunPose = false;

    internal void NoteDrift(Vector3 drift) => addTargetPos += drift;

    internal void Start(CameraFollow camera)
    {
        camera.ResetSlopeLerp();
        if (camera.isCameraRecorderChange)
        {
            camera.RestoreCameraParam(null, restoreDemping: false);
        }
        var aside = PlayerControl.Instance is { } hero ? hero.Owner.Right * hero.running.Lanes.Offset : Vector3.Zero;
        camera.preFlyTargetPos = (camera.target.Position - aside) with { Y = camera.curTargetPos.Y };
        (camera.shiftAngle, camera.distance, camera.height) = (flyCameraShiftAngle, flyCameraDistance, flyCameraHeight);
        camera.targetPos = flyCameraTargetPos;
        (addTargetPos, curFlyTime, takeOffSeconds, cruiseSeconds, owesRunPose) = (Vector3.Zero, 0, 0, 0, true);
    }

    internal void End(CameraFollow camera)
    {
        var usual = camera.initParam;
        (camera.shiftAngle, camera.distance, camera.height, camera.targetPos) =
            (usual.shiftAngle, usual.distance, usual.height, usual.targetPos);
        camera.Heights.ExpectLanding();
        var caughtUp = flyCameraAnimationCurve.Evaluate(curFlyTime);
        camera.preFlyTargetPos = Vectors.Blend(camera.preFlyTargetPos, camera.target.Position, caughtUp);
        (isFlyEndCatchUp, curFlyTime) = (caughtUp < 1, 0);
        camera.AccParticle?.Active = false;
        PlayerControl.isOpenPlayerJumpTruck = true;
    }

    /// <summary>The point to follow: the given one, unless a flight or its end has another.</summary>
    internal Vector3 Followed(CameraFollow camera, PlayerControl hero, Vector3 point)
    {
        var (start, live) = (camera.preFlyTargetPos, camera.target.Position);
        if (hero.character is { isFly: true, isPlayFlyAni: true })
        {
            return (start + addTargetPos) with { Y = live.Y };
        }
        if (hero.character.isFly)
        {
            point = Vectors.Blend(start, live, flyCameraAnimationCurve.Evaluate(curFlyTime += Clock.Delta));
            camera.Heights.preTargetPosY = point.Y;
        }
        else if (isFlyEndCatchUp)
        {
            var share = flyEndCameraCatchUpSpeed * (curFlyTime += Clock.Delta);
            (point, isFlyEndCatchUp) = (Vectors.Blend(start, live, share), share < 1);
        }
        return point;
    }

    /// <summary>The camera's position with the sway of a flight; the hero is swayed too.</summary>
    internal Vector3 Swayed(CameraFollow camera, PlayerControl hero, Vector3 wanted)
    {
        if (hero.character.isPlayFlyAni)
        {
            takeOffSeconds += Clock.Delta;
            return wanted;
        }
        if (!Master.IsGameRun)
        {
            return wanted;
        }
        if (!hero.character.isFly)
        {
            if (owesRunPose && takeOffSeconds >= camera.curFlyDuration)
            {
                hero.HeroAnimation?.Play(RunState);
            }
            owesRunPose = false;
            return wanted;
        }

        var share = (cruiseSeconds += Clock.Delta) / MathF.Max(camera.curFlyDuration - takeOffSeconds, Clock.StepLength);
        if (share >= HideFlyParticleTimeRate)
        {
            hero.SetFlyEndParticle();
        }
        else if (share >= ShowFlyParticleTimeRate)
        {
            hero.SetFlyParticle();
        }
        var body = hero.Owner;
        body.Position += body.Right * flyHorizentalCameraAnimationCurve.Evaluate(share)
            + body.Up * flyVerticalCameraAnimationCurve.Evaluate(share);
        return wanted - body.Forward * flyzhuijiCameraAnimationCurve.Evaluate(share)
            + body.Up * CameraVerticalAnimationCurve.Evaluate(share);
    }
}
