namespace Tumbleway.Game;

/// <summary>
/// The chase camera. Its settings are goals: each step it eases towards them, stands behind the hero's camera target and looks
/// at it. Its height over the road is the job of <see cref="CameraHeight"/>, flights that of <see cref="CameraFlight"/>.
/// </summary>
public sealed class CameraFollow : CameraSettings
{
    private const float MultiplierDamp = 3;
    private const float LookDamp = 10;
    private const float RollDamp = 3;
    private const float CentreDamp = 10;
    private const float CentreSpeed = 20;
    private const float HomeDamp = 3;
    private const float AtHome = 0.1f;
    private const float EyeDamp = 6;
    private const float EyeAtHome = 0.01f;
    private const float WaterSeconds = 1;

    /// <summary>In the flying mode the camera comes close, and backs off over the first seconds of the first flight.</summary>
    private const float FlyCloseness = 0.7f;
    private const float FlyBackOff = 0.4f;
    private const float FlyBackOffSeconds = 5;

    public static CameraFollow? Instance;

    public Camera cam = null!;

    /// <summary>The pivot that holds the camera, and rolls it with the target.</summary>
    public SceneObject animTrans = null!;

    [NotAuthored] public SceneObject target = null!;
    public SceneObject? AccParticle;
    public SceneObject? waterEffect;
    public SceneObject? yijibishaBG;
    public SceneObject[] collidePoints = [];
    public CameraUpDownEffect upDownEffect = new();
    public CameraHeight Heights = new();
    public CameraFlight Flight = new();

    /// <summary>The share of the hero's way from the road's middle that the camera doesn't go along.</summary>
    public float cameraPercent;

    /// <summary>Degrees added to the view by the metres a second that the hero is faster than its cruise.</summary>
    public Curve RushWidening = Curve.Constant(0);

    /// <summary>Metres up by the seconds since the hero landed.</summary>
    public Curve LandingDip = Curve.Constant(0);

    public float lookHeight;
    public float targetLookHeight;

    /// <summary>Leaves the target's own pose to somebody else.</summary>
    public bool closeTarget;

    public float lowCameraFar = 100;
    public float InitCameraFieldOfView = 70;
    public Vector3 InitCameraPos = new(0, 3.58f, -123.3f);
    public Vector3 InitCameraRot = new(18.08f, 0, 0);
    public int MaxFOV = 70;

    /// <summary>Seconds of running after which the rig's child glides home from where an intro left it.</summary>
    public float cameraWaitTs;

    public float curFlyDuration;
    public Vector3 preFlyTargetPos;
    public Vector3 shakeOffset;

    public float currentDistance;
    public float currentHeight;
    public float currentShift;
    public float currentRotationAngle;

    /// <summary>Moves the camera under the rig after each follow, until it answers true.</summary>
    [NotAuthored] public CallBack_Bool_V? cameraSplineEvt;

    /// <summary>The zone whose view the camera has now.</summary>
    [NotAuthored] internal CameraParameterRecorder? Lender;

    private readonly CameraHeadroom headroom = new();
    private CameraParam authored;
    private float disMulti;
    private float heightMulti;
    private float targetDisMulti;
    private float targetHeightMulti;
    private float flyingTime;
    private float runningTime;
    private float sinceLanding = float.MaxValue;
    private float heroOffset;
    private float depthUnderGround;
    private bool isUnderGround;
    private bool isResetPos;
    private bool isChildHome;
    private bool isEyeAway;

    public static CameraFollow? self => Instance;

    public SceneObject tr => Owner;
    public bool isCameraRecorderChange => Lender is not null;
    public SceneObject child => Owner.Children[0];
    public bool Enable { get; private set; }
    public float cameraNear { get; private set; }

    /// <summary>The point that was followed last.</summary>
    internal Vector3 curTargetPos { get; private set; }

    internal CameraParam initParam { get; private set; }

    /// <summary>After the runners, whose landing it must know of.</summary>
    protected override int StepOrder => 100;

    private Vector3 FollowDirection => Rotations.AroundAxis(target.Up, currentRotationAngle) * target.Forward;

    /// <summary>Takes the present settings and the target's present pose for the ones to return to.</summary>
    public void Init()
    {
        target = target.OrNull() ?? World.Find("Player/cameraTarget") ?? new SceneObject("cameraTarget");
        (currentHeight, currentDistance, currentRotationAngle, currentShift) = (height, distance, 0, 0);
        disMulti = heightMulti = targetDisMulti = targetHeightMulti = 1;
        (targetLookHeight, lookHeight, shiftAngle, heroOffset, isResetPos) = (0, 0, 0, 0, false);
        (targetPos, targetRot) = (target.LocalPosition, target.LocalEuler);
        cam.Far = QualityManager.isLow ? lowCameraFar : cam.Far;
        (fileOfView, farClipPlane) = (cam.FieldOfView, cam.Far);
        Setup = initParam = Setup.WithDampingOf(authored);
        Heights.Restart(target.Position.Y);
        cam.FieldOfView = InitCameraFieldOfView;
        Owner.SetPose(InitCameraPos, Rotations.FromEuler(InitCameraRot));
    }

    /// <summary>As before the run.</summary>
    public void Reset()
    {
        PlayerControl.Instance?.ResumeDieCamera();
        RestoreCameraParam(null, false);
        target.SetLocalPose(targetPos, Rotations.FromEuler(targetRot), Vector3.One);
        cam.Owner.ResetLocalPose();
        (cam.FieldOfView, cam.Far) = (fileOfView, farClipPlane);
        (cameraSplineEvt, isEyeAway) = (null, false);
        Init();
        Flight.Forget();
        AccParticle?.Active = false;
    }

    public void EnableCamera() => Enable = true;

    public void DisableCamera() => Enable = false;

    /// <summary>Goes back to the first set-up, at the pace of <paramref name="param"/> or else of the set-up applied last.</summary>
    public void RestoreCameraParam(CameraParam? param, bool restoreDemping)
    {
        Lender = null;
        replaceCameraParam(restoreDemping && param is { } pace ? initParam.WithDampingOf(pace) : initParam, true);
    }

    /// <param name="isReplace">False only notes the set-up's pace, for the next restore.</param>
    public void replaceCameraParam(CameraParam param, bool isReplace)
    {
        initParam = initParam.WithDampingOf(param);
        if (isReplace)
        {
            isResetPos |= !isFollowTarget && param.isFollowTarget;
            Setup = param;
            farClipPlane = QualityManager.isLow ? lowCameraFar : farClipPlane;
        }
    }

    /// <summary>Stands behind the target at once.</summary>
    public void AdjustCameraPos()
    {
        Owner.Position = FollowPosition(target.Position);
        Owner.Rotation = LookingAt(target.Position);
    }

    /// <summary>Takes a position for where the camera stands now, from which it eases to its place.</summary>
    public void SetCameraPos(Vector3 pos)
    {
        var offset = pos - target.Position;
        (currentDistance, currentHeight, currentShift) =
            (-Vector3.Dot(FollowDirection, offset), Vector3.Dot(target.Up, offset), Vector3.Dot(target.Right, offset));
    }

    public void ResetSlopeLerp() => Heights.EndEase();

    public void ChangePath(Vector3 hitPoint) => Heights.ChangePath(hitPoint.Y);

    public void CheckPlayerUnderGround(bool isUnderGround, float offsetY) =>
        (this.isUnderGround, depthUnderGround) = (isUnderGround, offsetY);

    public void StartFly() => Flight.Start(this);

    public void EndFly() => Flight.End(this);

    public void SetCameraState(int sceneID, float delay) => Log.w($"SetCameraState:{delay}");

    public void ShakeCamera(float shakeIntensity, float shakeTime) =>
        Owner.Get<CameraShakeEffects>()?.ShakeCamera(shakeIntensity, shakeTime, true);

    public void FeelLanding() => sinceLanding = 0;

    public void StartSpeedEffect(float duration) => Show(AccParticle, duration, nameof(StartSpeedEffect));

    /// <summary>A splash, and drops on the lens.</summary>
    public void ShowWaterEffect()
    {
        Show(waterEffect, WaterSeconds, nameof(ShowWaterEffect));
        cam.Owner.Get<CameraEffect>()?.CamEffect();
    }

    protected override void Created()
    {
        (Instance, cameraNear, authored) = (this, cam.Near, Setup);
        waterEffect?.Active = false;
        Init();
        cam.IsOn = !GameHelper.isFromLoading;
        GameEventDispatcher.addListener(ChangeCameraAttriEvent.Name, OnCameraAttriChange);
    }

    protected override void Destroyed()
    {
        GameEventDispatcher.removeListener(ChangeCameraAttriEvent.Name, OnCameraAttriChange);
        Instance = Instance == this ? null : Instance;
    }

    protected override void LateStep()
    {
        if (!Enable || SkillManager.Instance is { isYiJiBiSha: true }
            || PlayerControl.Instance is not { character: { isSkillEquip: false, isCutscenes: false } character } hero)
        {
            return;
        }
        EaseTarget(hero);
        EaseFollowValues(hero);

        var point = isUnderGround ? target.Position with { Y = Heights.preTargetPosY } : target.Position;
        if (!isUnderGround)
        {
            var isAloft = character.isBounce || character.isFly || character.isFlyReward || character.isRainbowFly || character.isAutoMove
                || (hero.IsMechaPerson && hero.playerTrackInfo is not { IsUnderRoof: true });
            point = isAloft ? Heights.Free(this, point) : Heights.Steady(this, hero, point);
        }
        curTargetPos = Centred(hero, Flight.Followed(this, hero, point));
        if (isFollowTarget)
        {
            var place = Heights.Eased(this, FollowPosition(curTargetPos));
            place = Heights.KeptNear(hero, place, isUnderGround ? place.Y : FollowPosition(target.Position).Y);
            Owner.Position = headroom.Limit(this, hero, Flight.Swayed(this, hero, place)) + shakeOffset;
        }

        Aim();
        UpdateMultiper();
        BringChildHome();
        PlaceEye(hero);
    }

    private static float Ease(float value, float goal, float rate) => Maths.Blend(value, goal, rate * Clock.Delta);

    private static IEnumerator<Wait> ShowFor(SceneObject? effect, float seconds)
    {
        if (effect is not null)
        {
            effect.Active = true;
            CharacterControl.PlayEffect(effect);
            yield return Wait.Seconds(seconds);
            effect.Active = false;
        }
    }

    private void Show(SceneObject? effect, float seconds, string routineName)
    {
        this.StopRoutine(routineName);
        this.StartRoutine(ShowFor(effect, seconds), routineName);
    }

    private void OnCameraAttriChange(object? obj, GameEvent evt)
    {
        var view = (ChangeCameraAttriEvent)evt;
        (shiftAngle, targetHeightMulti, targetDisMulti, targetLookHeight) =
            (view.shiftAngle, view.heightMulti, view.distanceMulti, view.lookHeight);
        Enable = true;
    }

    private Vector3 FollowPosition(Vector3 point) =>
        point - FollowDirection * currentDistance + target.Up * currentHeight + target.Right * currentShift;

    private Quaternion LookingAt(Vector3 point) =>
        Rotations.Look(point + target.Up * lookHeight - Owner.Position, isFollowTarget ? target.Up : Vector3.UnitY);

    private void EaseTarget(PlayerControl hero)
    {
        if (closeTarget || hero.character.isClimp)
        {
            return;
        }
        var before = target.LocalPosition;
        target.LocalPosition = Vectors.Blend(before, targetPos + Vector3.UnitY * depthUnderGround, targetPosDamping * Clock.Delta);
        target.LocalRotation =
            Rotations.BlendLinear(target.LocalRotation, Rotations.FromEuler(targetRot), targetRotDamping * Clock.Delta);
        Flight.NoteDrift(hero.Owner.Rotation * (target.LocalPosition - before));
    }

    private void EaseFollowValues(PlayerControl hero)
    {
        heightMulti = Ease(heightMulti, targetHeightMulti, MultiplierDamp);
        disMulti = Ease(disMulti, targetDisMulti, MultiplierDamp);
        lookHeight = Ease(lookHeight, targetLookHeight, heightDamping);
        SwingRound(Maths.AngleBetween(currentRotationAngle, shiftAngle) * Maths.Clamp01(shiftDamping * Clock.Delta));
        if (isResetPos)
        {
            isResetPos = false;
            SetCameraPos(Owner.Position);
        }
        currentShift = Ease(currentShift, 0, heightDamping);
        currentHeight = Ease(currentHeight, height * heightMulti, heightDamping);
        currentDistance = Ease(currentDistance, distance * disMulti, distanceDamping);
        var rush = hero is { IfDie: false, character.isAcc: true } ? hero.speed - hero.currentSpeed : 0;
        cam.FieldOfView = Ease(cam.FieldOfView, fileOfView + RushWidening.Evaluate(rush), fieldOfViewDamping);
        cam.Far = Ease(cam.Far, farClipPlane, farDamping);
    }

    /// <summary>The eye turns along at once, or the hero would slip to the picture's edge during a wide swing.</summary>
    private void SwingRound(float degrees)
    {
        currentRotationAngle += degrees;
        if (isFollowTarget && isAutoRotate)
        {
            Owner.Rotation = Rotations.AroundAxis(target.Up, degrees) * Owner.Rotation;
        }
    }

    /// <summary>Pulls the followed point part of the way back to the road's middle.</summary>
    private Vector3 Centred(PlayerControl hero, Vector3 point)
    {
        var (right, character, share) = (hero.Owner.Right, hero.character, Maths.Clamp01(cameraPercent));
        if (character.isTimeTravel || hero.IfDie)
        {
            heroOffset = Ease(heroOffset, 0, CentreDamp);
        }
        else if (character is { isFly: true, isPlayFlyAni: true })
        {
            return point + right * hero.running.Lanes.Offset * (1 - share);
        }
        else if (!hero.IsRuning())
        {
            heroOffset = Vector3.Dot(right, hero.Owner.Position - hero.splineRun.splinePosition);
        }
        else if (character is not ({ isBounce: true, isCanShift: false } or { isAutoMove: true }))
        {
            // Where roads part or meet, the middle leaps aside.
            heroOffset = Maths.MoveTowards(heroOffset, hero.running.Lanes.Offset, CentreSpeed * Clock.Delta);
        }
        return point - right * heroOffset * share;
    }

    private void Aim()
    {
        if (!isAutoRotate)
        {
            Owner.Position = Owner.Position with { X = curTargetPos.X };
        }
        else
        {
            // While its height eases the camera keeps its tilt, but still turns with the road.
            var point = Heights.IsOffLevel ? curTargetPos with { Y = Owner.Position.Y - currentHeight } : curTargetPos;
            Owner.Rotation = Rotations.BlendLinear(Owner.Rotation, LookingAt(point), LookDamp * Clock.Delta);
        }
        var rolled = Rotations.FromEuler(animTrans.LocalEuler with { Z = target.LocalEuler.Z });
        animTrans.LocalRotation = Rotations.BlendLinear(animTrans.LocalRotation, rolled, RollDamp * Clock.Delta);
    }

    /// <summary>The camera bobs under its rig, unless a zone leads it along a path; from there it glides back.</summary>
    private void PlaceEye(PlayerControl hero)
    {
        var (eye, home) = (cam.Owner, Vector3.UnitY * (upDownEffect.Update() + LandingDip.Evaluate(sinceLanding += Clock.Delta)));
        var (place, turn) = (eye.LocalPosition, eye.LocalRotation);
        eye.SetLocalPose(home, Quaternion.Identity, Vector3.One);
        if (cameraSplineEvt is { } path)
        {
            isEyeAway = true;
            if (!hero.IfDie && !path())
            {
                return;
            }
            cameraSplineEvt = null;
        }
        if (isEyeAway)
        {
            var share = EyeDamp * Clock.Delta;
            eye.SetLocalPose(Vectors.Blend(place, home, share), Rotations.BlendLinear(turn, Quaternion.Identity, share), Vector3.One);
            isEyeAway = Vector3.Distance(eye.LocalPosition, home) > EyeAtHome
                || Rotations.Angle(eye.LocalRotation, Quaternion.Identity) > AtHome;
        }
    }

    private void UpdateMultiper()
    {
        if (Master.gameMode == GameMode.Fly)
        {
            flyingTime = MathF.Min(flyingTime + Clock.Delta, FlyBackOffSeconds);
            (disMulti, heightMulti) = (FlyCloseness + FlyBackOff * float.SinPi(flyingTime / FlyBackOffSeconds / 2), FlyCloseness);
        }
        else if (Master.gameMode == GameMode.Acc)
        {
            disMulti = heightMulti = 1;
        }
    }

    private void BringChildHome()
    {
        if (isChildHome || !Master.IsGameRun || (runningTime += Clock.Delta) <= cameraWaitTs)
        {
            return;
        }
        isChildHome = child.LocalPosition.Length() < AtHome && Rotations.Angle(child.LocalRotation, Quaternion.Identity) < AtHome;
        var share = isChildHome ? 1 : HomeDamp * Clock.Delta;
        child.LocalPosition = Vectors.Blend(child.LocalPosition, Vector3.Zero, share);
        child.LocalRotation = Rotations.BlendLinear(child.LocalRotation, Quaternion.Identity, share);
        cam.Near = Maths.Blend(cam.Near, cameraNear, share);
    }
}
