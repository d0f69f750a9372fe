namespace Tumbleway.Game;

/// <summary>The runner grows into a giant who kicks obstacles out of the way.</summary>
public sealed class GiantEffect(SkillControl skills) : TimedEffect(skills, SkillType.GrowUp)
{
    private const float GraceSeconds = 1.5f;

    private Vector3? usualScale;

    public override bool IsOn
    {
        get => Character.isGrowUp;
        protected set => Character.isGrowUp = value;
    }

    public override PowerSources StartedBy { get; } = new(PropSpawnType.GrowUp);

    /// <summary>How many times its usual size the runner is at the moment.</summary>
    public float Size => usualScale is { } usual && Body is { } body ? body.LocalScale.Y / usual.Y : 1;

    protected override bool CountsAsProp => true;

    private SceneObject? Body => Runner.shipsContrl?.PlayerContainer;

    /// <summary>A flying runner lands first.</summary>
    public override void Take(float duration)
    {
        Skills.EndFly();
        Start(duration);
    }

    /// <summary>Also for after a flight, a ride in a mech or a zone of the road, which leave the camera in its usual place.</summary>
    public void PullCameraBack()
    {
        if (IsOn && !Character.isChangeToMecha)
        {
            SetCamera(Skills.growUpCameraShift, Skills.growUpCameraHeightMulti, Skills.growUpCameraDistanceMulti);
        }
    }

    /// <summary>The runner sits in a mech, where there is no room for a giant.</summary>
    public void LetCameraClose()
    {
        if (IsOn)
        {
            SetCamera(0, 1, 1);
        }
    }

    protected override void Began()
    {
        Character.isInvicinble = true;
        MusicManager.instance?.PlayRoleEnter(GameDataManager.getCurrentRoleIndex());
        Announce("grow", Skills.GrowPrefab);
        PullCameraBack();
        usualScale ??= Body?.LocalScale;
        Resize(Runner.Owner.LocalScale * Skills.scaleSize);
    }

    protected override void Ended()
    {
        Skills.ReleaseInvincibility();
        Skills.Protect(GraceSeconds);
        Announce("shrink", Skills.GrowPrefab);
        SetCamera(0, 1, 1);
        Resize(usualScale ?? Vector3.One);
    }

    private void Resize(Vector3 scale)
    {
        if (Body is not { } body)
        {
            return;
        }
        if (Skills.IsResetting)
        {
            ModelScaler.instance.CheckIsNeedBreak(body);
            body.LocalScale = scale;
        }
        else
        {
            ModelScaler.instance.ScaleMode(body, scale, Skills.growAnim);
        }
    }

    private void SetCamera(float shiftAngle, float height, float distance) =>
        GameEventDispatcher.dispatcherEvent(Skills, ChangeCameraAttriEvent.Reused(shiftAngle, height, distance, 0));
}
