namespace Tumbleway.Game;

/// <summary>Carries the hero through the air for a while. What is collected meanwhile is worth more.</summary>
public abstract class FlyBase : Component
{
    private const float Bonus = 1.5f;

    /// <summary>What the hero flies with, fixed to <see cref="flyBonePoint"/>.</summary>
    public Template? flyPrefab;
    public SceneObject? flyBonePoint;

    /// <summary>The same as a part of the hero's model, which is built only when a run begins.</summary>
    public string? flyBone;

    public CameraParameterRecorder? cameraParam;

    /// <summary>Covers the place where the flying object disappears from under the hero.</summary>
    public Template? leaveEffect;

    /// <summary>Now and then the hero does a trick, after this many seconds.</summary>
    public bool isPlayRandomAnim = true;
    public float minRandomAnimTime = 5;
    public float maxRandomAnimTime = 10;

    private float untilTrick;

    public PlayerControl playerCtrl { get; private set; } = null!;
    public SceneObject? flyingObject { get; private set; }
    public StateMachinePlayer? flyingAnimator { get; private set; }
    public float flySpeed { get; private set; }
    public float flyTime { get; protected set; }
    public float curFlyTime { get; protected set; }

    protected Action? onFlyComplete { get; private set; }

    public void Init(PlayerControl hero, Action onComplete)
    {
        (playerCtrl, onFlyComplete, curFlyTime) = (hero, onComplete, 0);
        (flySpeed, flyTime) = (GroundManager.instance!.rainbowFlySpeed, GroundManager.instance.rainbowFlyTime);
        untilTrick = Chance.Range(minRandomAnimTime, maxRandomAnimTime);
        TakeOff();
    }

    /// <summary>Called by the hero in each step, whatever the game's state.</summary>
    public void Update()
    {
        if (!Master.IsGameRun)
        {
            UpdateExceptRunning();
            return;
        }
        Fly();
        if (isPlayRandomAnim)
        {
            WaitForTrick();
        }
    }

    /// <summary>Breaks the flight off.</summary>
    public void Abandon()
    {
        DestroyFlyingObject();
        Abandoned();
    }

    public void PauseAnimator() => Pause(true);

    public void ResumeAnimator() => Pause(false);

    /// <summary>Banks into a change of lane.</summary>
    public void Lean(bool isLeft) => flyingAnimator?.Pulse(isLeft ? "turnleft" : "turnright");

    public float GetScoresAddition() => Bonus;

    public float GetCoinsAddition() => Bonus;

    protected abstract void TakeOff();

    protected abstract void Fly();

    protected abstract void Abandoned();

    protected virtual void UpdateExceptRunning() { }

    protected virtual void Pause(bool isPaused) => flyingAnimator?.Speed = isPaused ? 0 : 1;

    protected void CreateFlyingObject()
    {
        DestroyFlyingObject();
        flyingObject = flyPrefab?.Copy(ModelPart(flyBone) ?? flyBonePoint ?? playerCtrl.Owner);
        flyingObject?.ResetLocalPose();
        flyingObject?.Active = true;
        flyingAnimator = flyingObject?.GetInChildren<StateMachinePlayer>();
    }

    protected SceneObject? ModelPart(string? name) => name is null ? null : playerCtrl.HeroAnimation?.Owner.Nearest(name);

    /// <summary>Tells the hero's animation what it flies with; 0 puts it back on its feet.</summary>
    protected void Pose(int aircraft)
    {
        playerCtrl.HeroAnimation?.SetInteger("Aircraft_ID", aircraft);
        if (aircraft != 0)
        {
            playerCtrl.HeroAnimation?.Pulse("AircraftIsTrigger");
        }
    }

    /// <summary>Carries the model away from the body, which follows the road.</summary>
    protected void CarryModel(Vector3 position, Quaternion rotation)
    {
        playerCtrl.container.LocalPosition = position;
        playerCtrl.container.LocalRotation = rotation;
    }

    protected void DestroyFlyingObject()
    {
        flyingObject?.Destroy();
        (flyingObject, flyingAnimator) = (null, null);
        if (cameraParam is not null)
        {
            CameraFollow.Instance?.RestoreCameraParam(null, false);
        }
    }

    private void WaitForTrick()
    {
        var isIdle = playerCtrl.HeroAnimation?.animator is { State.Loops: true } && flyingAnimator is null or { State.Loops: true };
        if (!isIdle || (untilTrick -= Clock.Delta) <= 0)
        {
            if (isIdle)
            {
                playerCtrl.HeroAnimation?.Pulse("isAirRandom");
                flyingAnimator?.Pulse("isRunRandom");
            }
            untilTrick = Chance.Range(minRandomAnimTime, maxRandomAnimTime);
        }
    }
}
