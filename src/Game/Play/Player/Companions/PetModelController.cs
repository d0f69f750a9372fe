namespace Tumbleway.Game;

/// <summary>
/// The root of a pet's model: dresses it for its stage, and lets it act. In a run it mirrors the hero's moves, in the menus it answers
/// messages.
/// </summary>
public sealed class PetModelController : Component
{
    private const int Percent = 100;
    private const int Gaits = 2;
    private const string DressName = "shengji0";
    private const string IdleState = "Change";

    /// <summary>Seconds between two draws of another gait, and the chance of each in percent.</summary>
    public float changeRunAniTime = 8;

    public int changeRunAniProb = 100;

    /// <summary>The effects that greet with the pet in the menus; empty for none.</summary>
    public string selectParticleName = "";

    /// <summary>The stages after the baby. Each has a dress, a part of the model named "shengji01" and so on.</summary>
    public int maxSkinCount = 2;

    /// <summary>What only the baby has, and what comes with the first dress and stays.</summary>
    public string[] babyParts = [];

    public string[] grownParts = [];

    /// <summary>The pet's stage, from 0.</summary>
    public int petLevel;

    private CharacterControl? charactorCtrl;
    private AnimatorControl? aniControl;
    private SceneObject? modelObject;
    private SceneObject?[] petDress = [];
    private List<SceneObject> selectParticles = [];
    private float tempT;

    public int petId { get; private set; } = -1;

    /// <summary>While its skill is acted out, it mirrors nothing.</summary>
    public bool isSkilling { get; private set; }

    /// <summary>For a model that stands in a menu.</summary>
    public void Init(int _petId)
    {
        petId = _petId;
        getAnimatorCtrl();
    }

    /// <summary>For a pet that runs along.</summary>
    public void init(int _petId, CharacterControl? runner)
    {
        charactorCtrl = runner ?? PlayerControl.Instance;
        Init(_petId);
        updatePetDress(_petId);
    }

    public void getAnimatorCtrl()
    {
        if (aniControl is null && (modelObject ??= Owner.Children.FirstOrDefault()) is { } model)
        {
            aniControl = model.Add<AnimatorControl>();
        }
        AutoFit();
    }

    public void AutoFit()
    {
        petDress = [.. Enumerable.Range(1, maxSkinCount).Select(stage => modelObject?.Descendant(DressName + stage))];
        if (selectParticles.Count == 0 && selectParticleName != "")
        {
            selectParticles = [.. Owner.GetAllInChildren<ParticleEmitter>(includeInactive: true)
                .Select(static effect => effect.Owner).Where(part => part.Name == selectParticleName)];
        }
        HideEffect();
        aniControl?.Init();
    }

    public void updatePetDress(int _petId)
    {
        if (_petId != -1)
        {
            UpdatePetDressUI(petLevel);
        }
    }

    public void UpdatePetDressUI(int stage)
    {
        for (var i = 0; i < petDress.Length; i++)
        {
            petDress[i]?.Active = i == stage - 1;
        }
        Array.ForEach(babyParts, part => modelObject?.Descendant(part)?.Active = stage == 0);
        Array.ForEach(grownParts, part => modelObject?.Descendant(part)?.Active = stage > 0);
    }

    public void OnAnimatorEvent(AnimatorEventType eventType, int param)
    {
        switch (eventType)
        {
            case AnimatorEventType.Pet_Idle:
                aniControl?.playIdle(param);
                break;
            case AnimatorEventType.Mission_Success:
                aniControl?.playMissionSuccess(param);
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

    public void PlaySkillAnim() => UseSkill(0);

    public void onSkillEnd()
    {
        aniControl?.stopSkill();
        isSkilling = false;
    }

    // Panels send the rest by name.
    public void playIdleAni(int id)
    {
        aniControl?.playIdle(id);
        selectParticles.ForEach(PlayEffect);
    }

    /// <summary>False only once the idle act has been played to its end.</summary>
    public bool IsIdlePlaying() => aniControl is not { } acts || !acts.IsInState(IdleState) || acts.nowTime < 1;

    public void HideEffect() => selectParticles.ForEach(static effect => effect.Active = false);

    public void playTouch() => aniControl?.playTouch();

    public void playLevelUp() => aniControl?.playLevelUp();

    public void PlayUIAni(string aniStateName) => aniControl?.Play(aniStateName);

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

    private static void PlayEffect(SceneObject effect)
    {
        effect.Active = false;
        effect.Active = true;
    }

    private void UseSkill(int aniId)
    {
        if (SkillManager.Instance?.player?.skillControl is { skillLauncher: not SkillLauncher.Driver })
        {
            isSkilling = true;
            aniControl?.playSkillAni(aniId);
        }
    }
}
