namespace Tumbleway.Game;

/// <summary>The skills of a run: starts those that the road grants, and flies their picture to its place when they end.</summary>
public sealed class GameRunSkillUI : Component
{
    public const int FlyGrant = 1;
    public const int MechGrant = 2;
    public const int PetGrant = 3;

    public SceneObject m_flyIcon = null!;
    public GameRunSkillButton m_buttonSkill = null!;
    public GameRunSkillButton? m_buttonSkillMech;
    public GameRunSkillButton? m_buttonSkkillPet;
    public GuidManager? m_guid;

    /// <summary>The showcase of a skill, with its pictures and captions and the model of whom it belongs to.</summary>
    public SceneObject? m_animatorSkill;

    public UIModelHelper? m_model;

    public List<Graphic> m_imageSkill = [];

    /// <summary>Keeps the bar hidden.</summary>
    public bool maskSkillBtn = true;

    public float m_flyTime = 0.6f;
    public float m_ScaleTime = 0.4f;

    private const string ShowcaseKey = "RunSkillShown";
    private const float ShowcaseSeconds = 2.4f;

    /// <summary>Seconds after which it comes in any case, as what it presents doesn't last.</summary>
    private const float LongestWait = 3;

    private int m_sibingIndex;
    private bool isMechOffered;
    private Vector3 iconStart;

    /// <summary>The skill that the road granted last.</summary>
    public int m_skillID { get; private set; } = -1;

    /// <summary>Whoever slashes, fights a duel or races for boxes has no use for a flight or a mech.</summary>
    internal static bool IsFreeToRun =>
        LevelModelManager.Instance is not ({ IsEnemyLevel: true } or { IsTurnBased: true } or { type: LevelType.BuffPropMatch });

    private static RoleAttr? Role => RoleManager.instance.getRoleAttrsByItemID(GameDataManager.getCurrentRoleId());

    public void Show()
    {
        Owner.Active = !maskSkillBtn;
        this.StopRoutine(nameof(Present));
        m_animatorSkill?.Active = false;
        RefreshButton(true);
    }

    public void Hide() => Owner.Active = false;

    /// <summary>For a moment a new run shows the mech that the player could have.</summary>
    public void OfferMech()
    {
        if (LevelModelManager.Instance is null && m_buttonSkillMech is { m_config: MechConfig, IsInviting: true } button
            && !button.isGet() && Unfolding.Has("Mechs"))
        {
            button.Promise();
            ShowSkillButtonMech(isMechOffered);
        }
    }

    public void EndOffers()
    {
        m_buttonSkillMech?.EndPromise();
        ShowSkillButtonMech(isMechOffered);
    }

    /// <summary>Also ends the cooldowns.</summary>
    public void RefreshButton(bool isRefreshTime)
    {
        if (Role is { } role)
        {
            m_buttonSkill.init(role, role.skillID);
            var mech = MechManage.instance.RideOf(role);
            m_buttonSkillMech?.init(mech, mech?.skillID ?? -1);
        }
        var pets = PetManager.SharedPetManager;
        m_buttonSkkillPet?.init(pets.getPetAttributeByItemID(getPetID()), pets.SkillOf(getPetID()));
        ShowSkillButtonFly(true);
        ShowSkillButtonMech(isMechOffered);
        ShowSkillButtonPet();
    }

    public int getPetID() => Math.Max(GameDataManager.getCurrentPetId(), (int)ItemID.Pet1);

    public int getPetSkinID() => PetManager.SharedPetManager.getPetAttributeByItemID(getPetID()) is { } pet && pet.isGet()
        ? Math.Min(GameHelper.getRebornCount(pet) + 1, pet.getRebornMaxCount())
        : 0;

    /// <summary>A pickup on the road grants a skill; that of the hero or the mech starts at once, at its first level.</summary>
    public void ShowGamePush(int id)
    {
        GameRunEquipmentUI.s_isShowStrenthID = id;
        PresentOnce(id);
        switch (id)
        {
            case FlyGrant when Role is { } role:
                m_buttonSkill.setTimeCD(0);
                Start(role.skillID);
                break;
            case MechGrant when Role is { } role:
                m_buttonSkillMech?.setTimeCD(GameRunSkillButton.FormSeconds);
                Start(MechManage.instance.RideOf(role)?.skillID ?? -1);
                break;
            case PetGrant:
                m_skillID = PetManager.SharedPetManager.SkillOf(getPetID());
                m_buttonSkkillPet?.setTimeCD(0);
                DataController.instance.SaveGameData(false, true, false);
                GameEventDispatcher.dispatcherEvent(this, new PetLevelUpEvent());
                break;
        }
    }

    /// <summary>Only a skill that can be used has its button, whether the lesson is done or not.</summary>
    public void ShowSkillButtonFly(bool visible) => m_buttonSkill.Owner.Active = IsFreeToRun && m_buttonSkill.isGet();

    /// <param name="visible">Shows it also to a hero who doesn't own the mech, to get to know it.</param>
    public void ShowSkillButtonMech(bool visible)
    {
        isMechOffered = visible;
        m_buttonSkillMech?.Owner.Active = IsFreeToRun && (visible || m_buttonSkillMech.IsPromised || MechManage.instance.isSkillGet());
    }

    /// <summary>The button is there for the pet that runs along.</summary>
    public void ShowSkillButtonPet()
    {
        var runsAlong = m_buttonSkkillPet?.m_config is PetAttribute pet && pet.isGet()
            && GameDataManager.getCurrentPetId() == pet.Iitem.itemId;
        m_buttonSkkillPet?.Owner.Active = runsAlong && !DataController.isPkMode;
    }

    public void ShowPushFlyIcon(int id)
    {
        if (ButtonOf(id) is not { } button || SkillConfigManager.getSkill(m_skillID) is not { } skill)
        {
            return;
        }

        Tweens.Kill(m_flyIcon);
        GameHelper.SetSpriteCustom(m_flyIcon.Child("Image")?.Get<Image>(), skill.Iitem.spriteName);
        m_flyIcon.Active = true;
        m_flyIcon.SetLocalPose(iconStart, Quaternion.Identity, Vector3.Zero);
        Tweens.Sequence(m_flyIcon)
            .Then(Tweens.Scale(m_flyIcon, 1, m_ScaleTime).Eased(Ease.OutBack))
            .Then(Tweens.MoveLocal(m_flyIcon, button.Owner.LocalPosition, m_flyTime))
            .ThenCall(() =>
            {
                m_flyIcon.Active = false;
                isMechOffered |= id == MechGrant;
                button.Owner.Active = true;
                button.setTimeCD(0);
                button.Promise();
            });
    }

    /// <param name="names">A sprite for each picture and a text for each caption of the showcase, in their order.</param>
    /// <param name="item">Whom the skill belongs to.</param>
    public void showSkill(string[] names, Item? item = null, int rebornLevel = 0)
    {
        m_model?.init(item, rebornCount: rebornLevel);
        foreach (var (graphic, name) in m_imageSkill.Zip(names))
        {
            GameHelper.SetSpriteCustom(graphic as Image, name);
            (graphic as Label)?.Text = name;
        }
        if (m_animatorSkill is { } showcase)
        {
            this.RestartRoutine(Present(showcase));
        }
    }

    /// <param name="grant">What the road grants, from 1.</param>
    public GameRunSkillButton? ButtonOf(int grant) =>
        grant switch { MechGrant => m_buttonSkillMech, PetGrant => m_buttonSkkillPet, _ => m_buttonSkill };

    public void hideSkill(SceneObject part) => part.Active = false;

    public int getSkillIDPush() => m_skillID;

    public void initGuid(int step) => m_guid?.ShowStep(step);

    public void ShowGamePushGuid() => initGuid(GameRunEquipmentUI.s_isShowStrenthID - 1);

    public void setBackSibling()
    {
        m_guid?.SetEnd();
        Owner.SiblingIndex = m_sibingIndex;
        LTUIInterface.instance.ResumeGame(false);
    }

    protected override void Created() => (m_sibingIndex, iconStart) = (Owner.SiblingIndex, m_flyIcon.LocalPosition);

    /// <summary>
    /// The first time that the road grants a skill, the player sees its name, whose it is and what it does. A mech brings a lesson
    /// instead.
    /// </summary>
    private void PresentOnce(int id)
    {
        IPayData? bearer = id switch { FlyGrant => Role, MechGrant => null, _ => PetManager.SharedPetManager.getPetAttributeByItemID(getPetID()) };
        var skillId = id switch { FlyGrant => Role?.skillID, _ => PetManager.SharedPetManager.SkillOf(getPetID()) };
        if (bearer is not null && SkillConfigManager.getSkill(skillId ?? -1) is { } skill && !PlayerUtils.GetBool(ShowcaseKey + id))
        {
            PlayerUtils.Save(ShowcaseKey + id, true);
            showSkill([skill.Iitem.spriteName, skill.Iitem.name, skill.Iitem.description], bearer.Iitem);
        }
    }

    /// <summary>News stand at the same place, and nobody reads two things at once. So what is there already is read first.</summary>
    private static IEnumerator<Wait> Present(SceneObject showcase)
    {
        var tips = UIManager.instance.Tips;
        yield return Wait.Until(() => !tips.IsBeingRead, LongestWait);
        tips.EndNews();
        yield return Wait.Until(() => tips.IsQuiet, UIAlertItem.LeavingSeconds);
        showcase.Active = true;
        TweenPlayer.RestartAll(showcase);
        yield return Wait.Seconds(ShowcaseSeconds);
        showcase.Active = false;
    }

    private void Start(int skillId)
    {
        m_skillID = skillId;
        if (SkillConfigManager.getSkill(skillId) is { } skill)
        {
            skill.initByLevel(1);
            LTUIInterface.instance.mInf?.UseSkill(skill);
        }
    }
}
