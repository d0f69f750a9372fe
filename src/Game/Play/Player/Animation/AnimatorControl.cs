namespace Tumbleway.Game;

/// <summary>
/// The one door to a character's state machine. The actions that are nothing but parameters stand in <see cref="RunActions"/>
/// and <see cref="ShowActions"/>.
/// </summary>
public sealed class AnimatorControl : Component
{
    public const string RunType = "runType";

    private const float FirstPoseSeconds = 0.05f;
    private const float JumpVoiceRest = 3;
    private const float SkillPulseSeconds = 0.1f;
    private const float ShortestFreeze = 5;
    private const float LongestFreeze = 10;

    /// <summary>States that the game enters by name are faded into like any other.</summary>
    private const float PlayFade = 0.12f;

    private readonly KeptRoutine skillPulse;
    private CallBack_Void? endCallBack;
    private float nextJumpVoiceTime;

    public AnimatorControl() => skillPulse = new(this, EndSkillPulse());

    public StateMachinePlayer? animator { get; private set; }

    public float Speed
    {
        get => animator?.Speed ?? 0;
        set => animator?.Speed = value;
    }

    public float nowTime => State.Progress;

    private StateInfo State => animator?.State ?? StateInfo.None;

    /// <summary>Finds the model's player and, if a machine is given, starts that one on it.</summary>
    public void Init(StateMachine? controller = null)
    {
        animator = Owner.GetInChildren<StateMachinePlayer>(includeInactive: true);
        if (controller is not null)
        {
            animator?.Machine = controller;
        }
        UpdateAnimator(FirstPoseSeconds);
    }

    /// <summary>Goes on with another machine from what this one was told.</summary>
    public void Exchange(StateMachine? controller)
    {
        if (controller is not null)
        {
            animator?.Exchange(controller);
            UpdateAnimator(FirstPoseSeconds);
        }
    }

    public bool IsInState(string name) => State.Name == name;

    public bool HasTag(string tag) => State.Tag == tag;

    public bool IsUISelect() => IsInState(ShowActions.SelectedState);

    /// <summary>Whether the runner has something better to do than to step off its board.</summary>
    public bool IsInterruptSlideDown() => animator is { } machine
        && (machine.GetNumber(RunType) != 1 || machine.GetFlag("Turn_Track_Id") || machine.GetFlag("Knock_Track_Id")
            || machine.GetFlag("IsRoll") || HasTag("Jump"));

    public float GetAnimatorClipLength(string name) => animator?.FindClip(name)?.Length ?? 0;

    public void Play(string name) => animator?.Play(name, fade: PlayFade);

    /// <summary>Cuts to that moment of the state.</summary>
    public void Play(string name, float normalizedTime) => animator?.Play(name, normalizedTime);

    public void UpdateAnimator(float dt) => animator?.Advance(dt);

    public void SetInteger(string name, int value) => SetFloat(name, value);

    public void SetFloat(string name, float value) => animator?.SetNumber(name, value);

    public void SetBool(string name, bool value) => animator?.SetFlag(name, value);

    /// <summary>Sets a parameter until the machine has seen it once.</summary>
    public void Pulse(string name, int value = 1) => animator?.Pulse(name, value);

    /// <summary>Drops any other trigger that is still waiting.</summary>
    public void SetTrigger(string name)
    {
        ClearAllTrigger();
        animator?.SetTrigger(name);
    }

    public void ResetTrigger(string name) => animator?.ResetTrigger(name);

    public void ClearAllTrigger()
    {
        for (var i = 0; i < animator?.Machine?.TriggerNames.Count; i++)
        {
            animator.ResetTrigger(animator.Machine.TriggerNames[i]);
        }
    }

    /// <summary>Tells the machine how fast the ground goes by, so that it can keep the feet planted.</summary>
    public void SetPace(float metresPerSecond, float speedRatio)
    {
        SetFloat("Pace", metresPerSecond);
        SetFloat("Stride", Stride.ClipSpeed(nowTime, metresPerSecond / Owner.WorldScale.Z, Clock.Delta * Speed));
        SetFloat("SpeedMultiple", speedRatio);
    }

    /// <summary>The current hero also calls out, but not on every jump.</summary>
    public void playJumpWithRoleId(int roleId)
    {
        var jumpId = Chance.Range(0, 2);
        if (MusicManager.instance is { } sound && Clock.Time >= nextJumpVoiceTime && roleId == GameDataManager.getCurrentRoleIndex())
        {
            sound.PlayJump(roleId);
            nextJumpVoiceTime = Clock.Time + JumpVoiceRest;
        }
        this.playJumpWithJumpId(jumpId);
    }

    public void playSkillAni(int aniId)
    {
        SetBool("IsFallToGround", false);
        SetBool("IsUseSkill", true);
        SetInteger("Skill_Ani_Id", aniId);
        SetTrigger("UsePetSkillTrigger");
        skillPulse.Restart();
    }

    // Panels send these three by name, which reaches only a component's own operations.
    public void playTouch() => SetTrigger("IsTouch");

    public void playLevelUp() => SetTrigger("IsLevelUp");

    public void playSelectRoleAni(int weaponId)
    {
        SetInteger("weaponId", weaponId);
        SetTrigger("IsPlaySelectRole");
    }

    /// <param name="isTrue">The hero has an act in two halves, with a long freeze between them.</param>
    public void SetPlayer4FunnyAin(bool isTrue, CallBack_Void? endCallBack)
    {
        this.endCallBack = endCallBack;
        SetBool("IsPlayer4", isTrue);
    }

    public void PlayRoleFunny()
    {
        var act = Chance.Range(0, 2);
        SetTrigger("IsPlayFunny");
        SetInteger("FunnyAnimID", act);
        if (act == 0 && animator?.GetFlag("IsPlayer4") == true)
        {
            this.RestartRoutine(WaitFunnyAnimEnd(Chance.Range(ShortestFreeze, LongestFreeze)));
        }
        else
        {
            endCallBack?.Invoke();
        }
    }

    private IEnumerable<Wait> EndSkillPulse()
    {
        yield return Wait.Seconds(SkillPulseSeconds);
        SetBool("IsUseSkill", false);
        SetInteger("Skill_Ani_Id", 0);
    }

    private IEnumerator<Wait> WaitFunnyAnimEnd(float seconds)
    {
        yield return Wait.Seconds(seconds);
        SetTrigger("Player4EndFunnyAnimTrigger");
        endCallBack?.Invoke();
    }
}
