namespace Tumbleway.Game;

/// <summary>
/// The root of a model that goes along with a runner, a pet or a ride animal: it mirrors the runner's moves, and acts when its skill is
/// used.
/// </summary>
public abstract class FellowModel : Component
{
    private const int Percent = 100;
    private const int Gaits = 2;
    private const float LapDelay = 0.3f;

    /// <summary>Seconds between two draws of another gait, and the chance of each in percent.</summary>
    public float changeRunAniTime;

    public int changeRunAniProb;

    private float tempT;

    /// <summary>While its skill is acted out, it mirrors nothing.</summary>
    public bool isSkilling { get; private set; }

    protected CharacterControl? charactorCtrl { get; set; }
    protected AnimatorControl? aniControl { get; private set; }
    protected SceneObject? modelObject { get; private set; }

    public virtual void getAnimatorCtrl()
    {
        if (aniControl is null && (modelObject ??= Owner.Children.FirstOrDefault()) is { } model)
        {
            aniControl = model.Add<AnimatorControl>();
        }
    }

    public virtual void OnAnimatorEvent(AnimatorEventType eventType, int param)
    {
        switch (eventType)
        {
            case AnimatorEventType.Pet_Idle:
                aniControl?.playIdle(param);
                break;
            case AnimatorEventType.Use_Skill:
                UseSkill(param);
                break;
            case var _ when isSkilling:
                break;
            case AnimatorEventType.Turn_Left:
                aniControl?.playTurnLeft();
                break;
            case AnimatorEventType.Turn_Right:
                aniControl?.playTurnRight();
                break;
            case AnimatorEventType.Jump:
                aniControl?.playJumpWithJumpId(0);
                break;
            case AnimatorEventType.HighJump:
                aniControl?.playHighJump(param);
                break;
            case AnimatorEventType.Roll:
                aniControl?.playRoll();
                break;
            case AnimatorEventType.Rise_To_Air:
                aniControl?.playRiseToAir();
                break;
            case AnimatorEventType.Fall_To_Ground:
                aniControl?.playFallToGround();
                break;
        }
    }

    /// <summary>A lap round the runner.</summary>
    public void playPetRollAroundPlayer() => this.CallAfter(LapDelay, () => aniControl?.changeRunAni(1));

    /// <summary>The clips of its skill call these two.</summary>
    public void onSkillEndAniStart() => Log.d($"{Owner.Name} onSkillEndAniStart");

    public void onSkillEndAniOver() => Log.d($"{Owner.Name} onSkillEndAniOver");

    public void onSkillEnd()
    {
        aniControl?.stopSkill();
        isSkilling = false;
    }

    /// <summary>Whether a skill that was started like this is its own to act out.</summary>
    protected abstract bool ActsFor(SkillLauncher launcher);

    protected void UseSkill(int aniId)
    {
        if (SkillManager.Instance?.player?.skillControl is { } skills && ActsFor(skills.skillLauncher))
        {
            isSkilling = true;
            aniControl?.playSkillAni(aniId);
        }
    }

    protected override void Step()
    {
        if (charactorCtrl is null)
        {
            return;
        }
        aniControl?.onSpeedChange((int)charactorCtrl.speed);
        if ((tempT += Clock.Delta) >= changeRunAniTime)
        {
            tempT = 0;
            if (Chance.Range(0, Percent) <= changeRunAniProb)
            {
                aniControl?.changeRunAni(Chance.Range(1, Gaits + 1));
            }
        }
    }
}
