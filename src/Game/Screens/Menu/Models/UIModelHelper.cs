namespace Tumbleway.Game;

/// <summary>
/// A slot that shows the model of one item: on the stage of the <see cref="ModelView"/> beside it, or else under its own object.
/// All that is asked of it within one step costs one load, in the next.
/// </summary>
public sealed class UIModelHelper : Component
{
    /// <summary>As a mech's rider: the hero whom the player chose.</summary>
    public const int CurrentRole = -1;

    private const string ChestClip = "open";

    /// <summary>How long the burst of an upgrade may last.</summary>
    private const float BurstSeconds = 2.5f;

    public TypeModelShow m_type;
    public SceneObject? m_modelParent;
    public bool isDestroyOnDis = true;
    public bool m_isMusicUpgrade = true;
    public bool m_isMusicModel = true;

    /// <summary>Also places skateboards.</summary>
    public PosInfo rolePos = new();

    public PosInfo wingPos = new();
    public PosInfo defaultEquipmentPos = new();
    public PosInfo petPos = new();
    public PosInfo mechPos = new();
    public PosInfo packagePos = new();
    public PosInfo backpackPos = new();
    public PosInfo companionPos = new();
    public SlotCaptions Captions = new();
    public Template? roleUpgradeEffect;
    public PosInfo roleUpgradePosInfo = new();

    /// <summary>Replayed when the shown hero is unlocked.</summary>
    public TweenPlayer? m_animationRole;

    /// <summary>What <see cref="test_modelByItemID"/> shows.</summary>
    public int itemID_test;

    /// <summary>Seconds between a pet's idle acts.</summary>
    public float petIdleTime = 5;

    private SceneObject? m_model;
    private Item? builtItem;
    private Routine? show;
    private bool m_isRefresh;
    private bool m_isAnimation;
    private int? rider = CurrentRole;
    private int? m_renderLayer;

    /// <summary>Called whenever the model of a hero or a skateboard was built.</summary>
    public event Action? ModeLoadComplete;

    public Item? m_item { get; private set; }
    public int m_rebornCount { get; private set; }
    public bool m_isTouch { get; private set; }
    public bool m_isStandby { get; private set; }
    public bool m_isEquipmentComplete { get; private set; }

    private SceneObject Stand => m_modelParent ??= Owner.Get<ModelView>()?.Stage ?? Owner;

    /// <param name="item">Null empties the slot.</param>
    public void init(Item? item, bool isTouch = false, int rebornCount = 0, bool isAniamtion = true)
    {
        (m_item, m_isTouch, m_rebornCount, m_isAnimation) = (item, isTouch, rebornCount, isAniamtion);
        (m_isStandby, m_isEquipmentComplete, m_renderLayer, m_isRefresh) = (false, false, null, true);
    }

    /// <param name="isArmorPackage">A mech is shown without a rider.</param>
    public void init(int itemID, bool isTouch = false, bool isArmorPackage = false, int m_RoleID = CurrentRole)
    {
        init(ItemManager.instance.GetItem(itemID), isTouch);
        rider = isArmorPackage ? null : m_RoleID;
    }

    public SceneObject? getModel() => m_model;

    /// <summary>Gives the model's renderers a sorting order. Like the next two, it must follow <c>init</c>.</summary>
    public void SetParticalSystem(int renderLayer) => m_renderLayer = renderLayer;

    /// <summary>A hero just stands, without greeting.</summary>
    public void PlayRoleStandBy() => m_isStandby = true;

    /// <summary>A weapon plays its final act.</summary>
    public void PlayAnimatonCompelet() => m_isEquipmentComplete = true;

    /// <summary>The seconds that a thrower still acts; 0 for anything else.</summary>
    public float getEquipmentTime() => m_model?.Get<ModelConrolEquipment>()?.getAnimationRebornTime() ?? 0;

    public void SendMessageByModel(string st, object? param = null) => m_model?.SendDownwards(st, param);

    public void RefreshAnimation(bool isTouch)
    {
        m_isTouch = isTouch;
        show?.Stop();
        show = m_model is not null && builtItem is not null ? this.StartRoutine(SlotShow.Play(this, builtItem)) : null;
    }

    public int getDefaultItemIDRole() => RoleManager.instance.ICurrentID;

    public int getDefaultItemIDBackpack() => BackpackManager.instance.ICurrentID;

    /// <summary>For trying out a slot.</summary>
    public void test_modelByItemID() => init(itemID_test, m_RoleID: CurrentRole);

    /// <summary>Shows the hero whom the player chose.</summary>
    public void RefreshCurRole()
    {
        init(getDefaultItemIDRole());
        RefreshNow();
    }

    /// <summary>Builds the hero anew, to act out the end of a run without a helper.</summary>
    public void PlaySingleOverAnimation()
    {
        if (m_item is { tag: ModelFamily.Role })
        {
            Build(m_item);
            m_model?.GetInChildren<AnimatorControl>()?.SetBool("IsSingleOver", true);
        }
    }

    public void PlayPetAniamtion() => SlotShow.PetIdle(this, 1);

    public void playUpgradeAnimation()
    {
        if (builtItem?.tag == ModelFamily.Pet)
        {
            SlotShow.PetLevelUp(this);
        }
    }

    public void PlayRoleUpgradeEffect()
    {
        if (roleUpgradeEffect?.Copy(Stand, roleUpgradePosInfo.ApplyTo) is { } burst)
        {
            burst.SetLayerOfTree(Stand.Layer);
            burst.Destroy(BurstSeconds);
        }
        if (m_item is { tag: ModelFamily.Role } && ModelFamily.IsJustUnlocked(m_item))
        {
            m_animationRole?.Restart();
        }
    }

    public bool IsChestOpening => this.IsRoutineRunning(nameof(OpenChest));

    /// <summary>Opens the gift chest and calls back when it and its effects are done. A second call replaces the first.</summary>
    /// <param name="isStopAnimation">The chest is then shut again.</param>
    public void PlayTreasureAnimation(CallBack_Void? callback, bool isStopAnimation, bool isParticle) =>
        this.RestartRoutine(OpenChest(callback, isStopAnimation, isParticle));

    /// <summary>Does at once what was waiting for the next step.</summary>
    public void RefreshNow()
    {
        if (m_isRefresh)
        {
            m_isRefresh = false;
            Refresh();
        }
        if (m_renderLayer is { } order && m_model is not null)
        {
            m_renderLayer = null;
            m_model.GetAllInChildren<Renderer>(includeInactive: true).ForEach(part => part.SortingOrder = order);
        }
    }

    protected override void Activated() => GameHelper.addListenerLevel(OnLevelChanged);

    protected override void Step() => RefreshNow();

    protected override void Deactivated()
    {
        GameHelper.removeListenerLevel(OnLevelChanged);
        this.StopAllRoutines();
        if (isDestroyOnDis)
        {
            DestroyModel();
        }
    }

    private void OnLevelChanged(int itemID)
    {
        if (m_isMusicUpgrade && m_item?.itemId == itemID)
        {
            ModelFamily.PlayLevelGained(m_item);
        }
    }

    private void Refresh()
    {
        if (m_item is null)
        {
            DestroyModel();
            return;
        }

        if (m_model is null || m_item != builtItem)
        {
            Build(m_item);
        }
        Captions.Show(m_item, m_rebornCount, hasModel: m_model is not null);
        if (m_isAnimation)
        {
            RefreshAnimation(m_isTouch);
        }
    }

    private void Build(Item item)
    {
        DestroyModel();
        var loaded = ModelFamily.Load(item);
        if ((loaded.modelObj ?? loaded.defaultObj) is { } model)
        {
            (m_model, builtItem) = (model, item);
            Place(model, item);
        }

        if (item.tag is ModelFamily.Role or ModelFamily.Skateboard)
        {
            ModeLoadComplete?.Invoke();
        }
        if (m_isMusicModel)
        {
            ModelFamily.PlaySelected(item, m_rebornCount);
        }
    }

    private void Place(SceneObject model, Item item)
    {
        model.SetParent(Stand, keepWorldPose: false);
        model.SetLayerOfTree(Stand.Layer);
        PlacementOf(item).ApplyTo(model);
        switch (item.tag)
        {
            case ModelFamily.Mech when rider is { } hero:
                SendMessageByModel("initModel", (hero == CurrentRole ? RoleManager.instance.ICurrentID : hero) - RoleManager.FirstRoleId);
                break;
            case ModelFamily.Wing:
                SendMessageByModel("ShowWing", true);
                break;
            case ModelFamily.Package:
                ShowChestEffects(false);
                model.GetInChildren<ClipPlayer>()?.Play();
                break;
            case ModelFamily.Role when GameOverResult.instance.OrNull() is { IsLive: true } result:
                var name = (result.isSingleOver ? "SingleOver" : "DoubleOver") + (ModelFamily.IndexOf(item, ItemIDCustom.Role1) + 1);
                var machine = Content.Load<StateMachine>("AnimatorController/UI/" + name)
                    ?? Content.Load<StateMachine>("Players/Machines/Result");
                model.GetInChildren<AnimatorControl>()?.Init(machine);
                break;
        }
    }

    private PosInfo PlacementOf(Item item) => item.tag switch
    {
        ModelFamily.Wing => wingPos,
        ModelFamily.Pet => petPos,
        ModelFamily.Equipment => defaultEquipmentPos,
        ModelFamily.Mech => mechPos,
        ModelFamily.Package => packagePos,
        ModelFamily.Backpack => backpackPos,
        ModelFamily.Companion => companionPos,
        _ => rolePos,
    };

    private void DestroyModel()
    {
        show?.Stop();
        m_model.OrNull()?.Active = false;
        m_model.OrNull()?.Destroy();
        (m_model, builtItem) = (null, null);
    }

    private List<ParticleEmitter> ShowChestEffects(bool isShown)
    {
        var effects = m_model?.GetAllInChildren<ParticleEmitter>(includeInactive: true) ?? [];
        effects.ForEach(effect => effect.Owner.Active = isShown);
        return effects;
    }

    private IEnumerator<Wait> OpenChest(CallBack_Void? callback, bool shutsAgain, bool withEffects)
    {
        var lid = m_model?.GetInChildren<ClipPlayer>();
        lid?.Restart(ChestClip);
        var seconds = lid?[ChestClip]?.Length ?? 0;
        ShowChestEffects(withEffects).ForEach(effect => seconds = MathF.Max(seconds, effect.StartDelay + effect.Duration));
        yield return Wait.Seconds(seconds);
        if (shutsAgain)
        {
            lid.OrNull()?.Stop();
            lid.OrNull()?.Pose(ChestClip, 0);
            lid.OrNull()?.Play();
            ShowChestEffects(false);
        }
        callback?.Invoke();
    }
}
