/*
 * Brings a helper model onto the road and drives it through two phases, told apart by whether its
 * animation state loops. During the entrance, which doesn't loop, progress sets the global
 * gameTimeScale and triggers the blow at the boxes; the looping state then carries the model ahead
 * until its flight time is used up. Expect may load the content beforehand, Call makes the copy
 * and starts it, and Step does the rest. Camera near plane and time scale are shared with the
 * whole game, so every ending after a successful start goes through Recycle.
 */
namespace Tumbleway.Game;

/// <summary>
/// Another hero who comes to help: while the run slows down, it strikes a pile of boxes, flies ahead and is gone.
/// </summary>
public sealed class AssistantPlayer : Component
{
    private const int HarbourHelper = 2;
    private const int CloudHelper = 4;
    private const string Prefab = "Players/Prefab/AssistantPlayer";
    private const string Moves = "Players/Machines/Helper";

    /// <summary>
    /// Shared by all helpers: filled by Expect and emptied by Call.
    /// </summary>
    private static readonly ContentHold ahead = new();

    public SceneObject playerPoint = null!;
    public float flySpeed = 20;
    public float flyDistance = 100;

    /// <summary>The share of the entrance at which the boxes are struck.</summary>
    public float hitBoxKeyframe = 0.6f;

    /// <summary>The pace of the run at its slowest, and the shares of the entrance between which it slows down and recovers.</summary>
    public float slowSpeed = 0.2f;
    public float startSlowDownKeyframe = 0.2f;
    public float endSlowDownKeyframe = 0.4f;
    public float startSpeedUpKeyframe = 0.65f;
    public float endSpeedUpKeyframe = 0.9f;

    public float speedAudioKeyframe = 0.1f;
    public float cameraNear = 1;
    public SceneObject? hitEffect;
    public SceneObject[] flyEffects = [];

    private List<ParticleEmitter> hitEmitters = [];
    private StateMachinePlayer? m_animator;
    private BoxGroupHitFly? boxGroupHitFly;
    private float savedCameraNear;
    private float curTime;
    private bool isHitBox;
    private bool isFlyEffectPlayed;
    private bool isPlaySpeed;
    private bool isSlowHeard;
    private int musicIndex;

    private static Camera? View => CameraFollow.Instance?.cam;

    /// <summary>
    /// In game-scaled seconds; the defaults give 100 / 20 = 5.
    /// </summary>
    private float TotalTime => flyDistance / flySpeed;

    /// <summary>Has a helper read on another thread, for when the hero takes what calls it.</summary>
    public static void Expect(int roleId)
    {
        ahead.Keep<Template>(Prefab, PathOf(roleId));
        ahead.Keep<StateMachine>(Moves);
    }

    public static void Call(int roleId, BoxGroupHitFly? target)
    {
        Content.Borrow<Template>(Prefab)?.Copy().Get<AssistantPlayer>()?.OnStart(roleId, target);
        // Let go only now, because OnStart has by then borrowed the model and its moves as well.
        ahead.LetGo();
    }

    public void OnStart(int roleId, BoxGroupHitFly? target)
    {
        if (PlayerControl.Instance is not { playerTrackInfo: { } place } hero)
        {
            Owner.Destroy();
            return;
        }
        Owner.SetPose(place.GetCurrentPosition(), hero.Owner.Rotation);
        CreatePlayer(roleId);
        boxGroupHitFly = target;
        target?.CloseTrigger();
        hitEffect?.Active = false;
        hitEmitters = hitEffect?.GetAllInChildren<ParticleEmitter>(includeInactive: true) ?? [];
        Array.ForEach(flyEffects, effect => effect.Active = false);
        if (View is { } camera)
        {
            (savedCameraNear, camera.Near) = (camera.Near, cameraNear);
        }
    }

    public void CreatePlayer(int roleId)
    {
        musicIndex = roleId;
        var model = Content.Borrow<Template>(PathOf(roleId))?.Copy(playerPoint);
        m_animator = model?.GetInChildren<StateMachinePlayer>();
        m_animator?.Machine = Content.Borrow<StateMachine>(Moves);
        m_animator?.Advance(0);
        // Only these two have a greeting; the others enter without one.
        if (roleId is HarbourHelper or CloudHelper)
        {
            MusicManager.instance?.PlayAudioNew(roleId == CloudHelper ? "HeroAssistSayHi5" : "HeroAssistSayHi3");
        }
    }

    /// <summary>
    /// Undoes the global changes before the object goes; without this the run could stay slow and
    /// the camera keep the helper's near plane.
    /// </summary>
    public void Recycle()
    {
        // Zero means that OnStart found no camera, so there is nothing to restore.
        if (View is { } camera && savedCameraNear > 0)
        {
            camera.Near = savedCameraNear;
        }
        GameControl.gameTimeScale = 1;
        Owner.Destroy();
    }

    protected override void Step()
    {
        if (Master.GameState is GameState.Start or GameState.Die)
        {
            Recycle();
            return;
        }
        var entrance = m_animator?.State ?? StateInfo.None;
        var isPaused = Master.GameState == GameState.Pause;
        if (!isPaused && !entrance.Loops)
        {
            GameControl.gameTimeScale = PaceAt(entrance.Progress);
        }
        // The pace is applied by hand to animator and emitters, and before the check below, so
        // that they also freeze in a pause.
        m_animator?.Speed = isPaused ? 0 : GameControl.gameTimeScale;
        foreach (var emitter in hitEmitters)
        {
            emitter.SimulationSpeed = isPaused ? 0 : GameControl.gameTimeScale;
        }
        if (!Master.IsGameRun || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        var time = Clock.Delta * GameControl.gameTimeScale;
        Owner.Rotation = hero.Owner.Rotation;
        // Keeps the whole object level with the running hero; the flight is added on top of this
        // by moving playerPoint alone.
        Owner.Position += Owner.Forward * hero.GetCurrentSpeed() * time;
        if (entrance.Loops)
        {
            // A looping state means that the entrance is over.
            FlyAway(time);
        }
        else if (!isHitBox && entrance.Progress >= hitBoxKeyframe)
        {
            Strike();
        }
    }

    private static string PathOf(int roleId) => $"Players/Model/Player_{roleId + 1}";

    /// <summary>
    /// With the defaults, progress 0.3 lies halfway between 0.2 and 0.4, so the inner blend gives
    /// 0.6. The outer blend draws that back towards 1, and reaches 1 at full recovery however slow
    /// the run was.
    /// </summary>
    private float PaceAt(float progress)
    {
        var slowing = Maths.ShareOf(startSlowDownKeyframe, endSlowDownKeyframe, progress);
        var recovering = Maths.ShareOf(startSpeedUpKeyframe, endSpeedUpKeyframe, progress);
        // Called on every step of the entrance, so the flag keeps the sound to one playing.
        if (slowing > 0 && !isSlowHeard)
        {
            isSlowHeard = true;
            MusicManager.PlayHelpMusic(musicIndex);
        }
        return Maths.Blend(Maths.Blend(1, slowSpeed, slowing), 1, recovering);
    }

    private void Strike()
    {
        isHitBox = true;
        MusicManager.instance?.PlayAudioNew("CrashObstacle", false, 0, false, false);
        hitEffect?.Active = true;
        boxGroupHitFly.OrNull()?.OnStart();
    }

    private void FlyAway(float time)
    {
        // The entrance may end before its progress has brought the pace fully back.
        GameControl.gameTimeScale = 1;
        if (!isFlyEffectPlayed)
        {
            isFlyEffectPlayed = true;
            Array.ForEach(flyEffects, effect => effect.Active = true);
        }
        // The last step is cut short so that the flight covers exactly flyDistance: at 4.99 of 5
        // seconds, a step of 0.02 counts as 0.01.
        var step = MathF.Min(time, TotalTime - curTime);
        curTime += step;
        playerPoint.Position += Owner.Forward * step * flySpeed;
        // With the defaults this falls 0.5 seconds into the flight.
        if (!isPlaySpeed && curTime >= speedAudioKeyframe * TotalTime)
        {
            isPlaySpeed = true;
            MusicManager.instance?.PlayAudioNew("HeroAssistSpeed", false, 0, false, false);
        }
        if (curTime >= TotalTime)
        {
            Recycle();
        }
    }
}
