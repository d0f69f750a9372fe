namespace Tumbleway.Game;

/// <summary>Carries the hero through the air for a while. What is collected meanwhile is worth more.</summary>
public abstract class FlyBase : Component
{
    private const float Bonus = 1.5f;

    /// <summary>What the hero flies with, fixed to <see cref="flyBonePoint"/>.</summary>
    public Template? flyPrefab;
    public SceneObject? flyBonePoint;

    public CameraParameterRecorder? cameraParam;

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
        flyingObject = flyPrefab?.Copy(flyBonePoint ?? playerCtrl.Owner);
        flyingObject?.ResetLocalPose();
        flyingObject?.Active = true;
        flyingAnimator = flyingObject?.GetInChildren<StateMachinePlayer>();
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
