namespace Tumbleway.Game;

/// <summary>
/// The root of a pet's model: dresses it for its stage, and lets it act. In a run it mirrors the hero's moves, in the menus it answers
/// messages.
/// </summary>
public sealed class PetModelController : FellowModel
{
    private const string DressName = "shengji0";
    private const string IdleState = "Change";

    /// <summary>The effects that greet with the pet in the menus; empty for none.</summary>
    public string selectParticleName = "";

    /// <summary>The stages after the baby. Each has a dress, a part of the model named "shengji01" and so on.</summary>
    public int maxSkinCount = 2;

    /// <summary>What only the baby has, and what comes with the first dress and stays.</summary>
    public string[] babyParts = [];

    public string[] grownParts = [];

    /// <summary>The pet's stage, from 0.</summary>
    public int petLevel;

    private SceneObject?[] petDress = [];
    private List<SceneObject> selectParticles = [];

    public PetModelController() => (changeRunAniTime, changeRunAniProb) = (8, 100);

    public int petId { get; private set; } = -1;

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

    public override void getAnimatorCtrl()
    {
        base.getAnimatorCtrl();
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

    public override void OnAnimatorEvent(AnimatorEventType eventType, int param)
    {
        if (eventType == AnimatorEventType.Mission_Success)
        {
            aniControl?.playMissionSuccess(param);
        }
        else
        {
            base.OnAnimatorEvent(eventType, param);
        }
    }

    public void PlaySkillAnim() => UseSkill(0);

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

    /// <summary>A ride animal acts out its own.</summary>
    protected override bool ActsFor(SkillLauncher launcher) => launcher != SkillLauncher.Driver;

    private static void PlayEffect(SceneObject effect)
    {
        effect.Active = false;
        effect.Active = true;
    }
}
