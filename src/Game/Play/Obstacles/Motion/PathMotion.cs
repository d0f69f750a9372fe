namespace Tumbleway.Game;

/// <summary>
/// What the two-point and the spline motion share: what starts them, the pause for a keyframe clip, and carrying the
/// hero.
/// </summary>
[Inline]
public abstract class PathMotion
{
    private const string TriggerBoxName = "Trigger_Box";
    private const float LeanDamp = 6;

    public ActiveType activeType;
    public float ActiveDistance = 50;

    /// <summary>Whether <see cref="ActiveDistance"/> is a straight line rather than the lead on the hero.</summary>
    public bool openDistanceMode;

    public bool isLoop;
    public SceneObject? triggerTarget;

    [NotAuthored] public SceneObject? Self;
    [NotAuthored] public ObstacleComponent? targetObs;
    [NotAuthored] public KeyframeAnimAttributeData? keyframeAttribute;

    /// <summary>Only for an obstacle that a keyframe starts.</summary>
    public KeyframeAnimAttribute? Keyframe { get; private set; }

    private float time;
    private bool keyframeAnimPlayed;

    public bool IsStartedBy(SceneObject hero, Vector3 position) => hero.HasApproached(position, ActiveDistance, openDistanceMode);

    public virtual void Reset() => (time, keyframeAnimPlayed) = (0, false);

    public abstract void Update(float deltaTime);

    /// <summary>Seconds from one end of its way to the other.</summary>
    protected abstract float WholeTime { get; }

    /// <summary>Where on its way, seen from the obstacle, it is when the hero should meet it so many seconds after its start.</summary>
    protected abstract Vector3 PlaceAfter(float seconds);

    /// <summary>For tools: finds the waypoint before the place at which the hero shall meet an obstacle that a keyframe starts.</summary>
    public void KeyFrameAnimLogic(SceneObject obstacle, CentreLine road)
    {
        if (activeType == ActiveType.关键帧激活 && keyframeAttribute is { } keyframe)
        {
            keyframe.time = Math.Clamp(keyframe.time, 0, WholeTime);
            var reaction = KeyframeAnimAttribute.RespondTime - (Keyframe?.WindUp(targetObs?.Animation.anim) ?? 0);
            keyframe.position = PlaceAfter(MathF.Max(0, reaction) + keyframe.time);
            keyframe.StartFrom(road, road.SpotOf(obstacle.LocalPosition + obstacle.LocalRotation * keyframe.position).Along);
        }
    }

    /// <summary>Takes over what starts an obstacle, and puts its trigger box in place.</summary>
    protected void ReadActivation(ObstacleComponentFieldInfo obsInfo, SceneObject obstacle)
    {
        (activeType, ActiveDistance, openDistanceMode) =
            ((ActiveType)obsInfo.activeType, obsInfo.activeDistance, obsInfo.openDistanceMode);
        (isLoop, keyframeAttribute) = (obsInfo.isLoop, obsInfo.keyframeAttribute);
        Keyframe = activeType != ActiveType.关键帧激活 || keyframeAttribute is not { } keyframe ? null
            : Keyframe?.Data == keyframe ? Keyframe : new(keyframe);
        if (activeType != ActiveType.触发器激活 || obsInfo.triggerTargetInfo is not { } box)
        {
            triggerTarget?.Active = false;
            return;
        }

        triggerTarget ??= new SceneObject(TriggerBoxName, obstacle) { Layer = Layer.Obstacle };
        triggerTarget.Place(box);
        triggerTarget.SetTriggerBox(box.center, box.size);
        triggerTarget.GetOrAdd<ActiveTrigger>();
        triggerTarget.Active = true;
    }

    protected void ReadActivation(ObstacleContainerFieldInfo obsInfo)
    {
        (activeType, ActiveDistance, openDistanceMode) =
            ((ActiveType)obsInfo.activeType, obsInfo.activeDistance, obsInfo.openDistanceMode);
        isLoop = obsInfo.isLoop;
    }

    /// <summary>Plays the keyframe clip when its time has come; true for as long as it plays.</summary>
    protected bool HoldsForKeyframe(float deltaTime)
    {
        if (activeType != ActiveType.关键帧激活
            || keyframeAttribute is not { keyframeAnimName.Length: > 0 } keyframe
            || keyframe.keyframeAnimType != (int)KeyframeAnimType.行走循环加关键帧动画
            || targetObs?.Animation.anim is not { } anim)
        {
            return false;
        }

        if (!keyframeAnimPlayed && (time += deltaTime) >= keyframe.time)
        {
            keyframeAnimPlayed = true;
            anim.Play(keyframe.keyframeAnimName);
            if (keyframe.runAnimName is { Length: > 0 } run)
            {
                anim.Queue(run);
            }
        }
        return anim.IsPlaying(keyframe.keyframeAnimName);
    }

    protected void CarryHero(SceneObject mover)
    {
        if (targetObs is not { isPointActive: true, triggerResult: TriggerResult.主角跟随 } || PlayerControl.Instance is not { } hero)
        {
            return;
        }

        // A flight that begins on the way takes the hero off the carrier.
        if (hero.character is { isFly: true } or { isFlyReward: true })
        {
            targetObs.EndAutoMove();
        }
        else
        {
            // The chase camera swings along with the hero, so it leans into a slope only little by little.
            hero.Owner.SetPose(mover.Position, Rotations.Blend(hero.Owner.Rotation, mover.Rotation, LeanDamp * Clock.Delta));
        }
    }
}
