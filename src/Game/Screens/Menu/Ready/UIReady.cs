namespace Tumbleway.Game;

/// <summary>
/// Between the hub and a run: the hero's mech, to try, buy and improve, and the pet, thrower and wings that go along. Start is never
/// further than one press away.
/// </summary>
public sealed class UIReady : Panel<UIReady>, ILineUp, IPreviewed
{
    public const string c_name = "UIReady";

    public Label Name = null!;
    public UILevelStar Level = null!;

    /// <summary>The mech isn't owned yet.</summary>
    public SceneObject Lock = null!;

    /// <summary>The mech is lent for the next ride, and tells how long that is.</summary>
    public Label m_useTip = null!;

    /// <summary>Tells that the mech isn't the player's yet, and what it costs.</summary>
    public Label Missing = null!;

    /// <summary>The way into the run, in the mech or without it.</summary>
    public Button Start = null!;

    public ButtonPayConfig m_buttonUnlock = null!;
    public ButtonPayConfig m_buttonQuickUpgrade = null!;
    public Button UniverVideoBtn = null!;
    public UIReadyButton m_buttonPet = null!;
    public UIReadyButton m_buttonEquipment = null!;
    public UIReadyButton m_buttonWing = null!;

    /// <summary>The club has a gift, or can be joined.</summary>
    public SceneObject CollectVIP = null!;

    /// <summary>One of these shows at a time, drawn among the packs that the player could buy now.</summary>
    public List<UIPackageHelper> m_packageList = [];

    /// <summary>How often the pack of power-ups is offered, and not that of the thrower.</summary>
    public float m_FProbabilityShowWaistBand = 0.5f;

    /// <summary>Opens what lies beside the mech.</summary>
    public UIMaskHide m_mask = null!;

    private CallBack_Void? m_callback;

    public MechConfig m_payConfig { get; private set; } = null!;

    private static DataController Profile => DataController.instance;
    private static PetManager Pets => PetManager.instance;

    /// <summary>There is no mech for the run, neither an own nor a lent one.</summary>
    private bool IsMissing => !m_payConfig.isGet() && !MechManage.isFreeUse(m_payConfig.itemID);

    /// <summary>Who is about to run, perhaps in a friend's mech.</summary>
    private RoleAttr Hero { get; set; } = null!;

    /// <param name="callback">Starts the run.</param>
    public static void Show(MechConfig mech, CallBack_Void? callback)
    {
        UIMain.Gameplay?.ShowSelectScene(true, CameraType.Ready);
        GameHelper.ShowPanelPoor<UIReady>(c_name).init(mech, callback);
    }

    public static void Hide() => GameHelper.HidePanelPoor(c_name);

    /// <summary>Back from a screen that this one has opened.</summary>
    public void show()
    {
        UIModelShow.Hide();
        Profile.SetHeroID(Hero.showIndex - 1);
        Show(m_payConfig, m_callback);
    }

    public void init(MechConfig mech, CallBack_Void? callback)
    {
        (m_payConfig, m_callback) = (mech, callback);
        Hero = RoleManager.instance.getRoleAttrsByItemID(GameDataManager.getCurrentRoleId())!;
        MusicManager.instance?.PlayerRiderByMecha(mech.index - 1);
        RefreshModel();
        Refresh();
    }

    /// <summary>Leads back to the hub, once the wipe has closed.</summary>
    public void OnClose()
    {
        if (!this.IsCallPending(nameof(Leave)))
        {
            m_mask.init(isForward: false);
            this.CallAfter(m_mask.m_duration, Leave);
        }
    }

    public void OnClickStartGame()
    {
        Profile.GiveUpTrialMechClickTimes++;
        NoteNoToMech();
        Hide();
        EnterGame();
    }

    public void EnterGame()
    {
        if (m_callback is { } start)
        {
            MusicManager.StopUI();
            RunStart.CountRun();
            start();
            Profile.TaskPanelStartButtonClickTime++;
        }
    }

    /// <summary>Buys the mech, or all of its levels.</summary>
    public void OnClickUpgrade()
    {
        if (!m_payConfig.isGet())
        {
            AskAndPay(DealReason.Unlock);
        }
        else if (GameHelper.isMaxLevel(m_payConfig))
        {
            GameHelper.ShowRefusal("已满级!");
        }
        else
        {
            AskAndPay(DealReason.QuickUpgrade);
        }
    }

    public void OnClickTry() => UniversalVideoManager.PlayVideo(0, 0, 0, OnResult);

    /// <summary>Completes the video for a trial.</summary>
    public void OnResult(bool isSuc)
    {
        if (isSuc && !m_payConfig.isGet())
        {
            MechManage.StartTrial(m_payConfig);
            Profile.TrialMechClickTimes++;
            GameHelper.ShowAlertTipStright(GameHelper.Format("ReadyTrialBegins", GameHelper.GetStrByCHS(m_payConfig.Iitem.name)));
        }
        ControlButton();
    }

    /// <summary>Shows what the mech can do.</summary>
    public void OnClickUpGradeMech() => UIMechSkillPush.Show(m_payConfig.index, ControlButton);

    public void OnClickPet() =>
        Visit(() => UIPet.Show(show, (Pets.Chosen ?? Pets.Candidate)?.m_Config.index ?? UIPet.AnyPage));

    public void OnClickEuiqpment()
    {
        if (EquipmentManage.AreOfUse)
        {
            Visit(() => EquipmentUI.Show(show, Hero.equipmentConfig as EquipmentConfig));
        }
        else
        {
            GameHelper.ShowRefusal(GameHelper.Format("ReadyThrowerLater", EquipmentManage.GamesToGo));
        }
    }

    public void OnClickWing() => Visit(() => UIWing.Show(Hero.wingConfig!.Iitem.itemId, show));

    /// <summary>One of two packs. Today both are among the <see cref="m_packageList"/>.</summary>
    public void OnClickWaistBand() => UIPackageBasic.Show(
        Chance.Value < m_FProbabilityShowWaistBand ? OfferPanel.UIPackageCallControl : OfferPanel.UIPackageWaistBand);

    public void OnClickVIPBtn() => UIVIP.Show(callback: refreshVIPBtn);

    public void Refresh()
    {
        refreshVIPBtn();
        ControlButton();
        RefreshPackage();
        RefreshRightSystem();
    }

    public void refreshVIPBtn()
    {
        CollectVIP.Parent!.Active = VIPManager.IsWithinReach;
        CollectVIP.Active = UIVIP.HasGift;
    }

    public void RefreshPackage()
    {
        m_packageList.ForEach(static pack => pack.Owner.Active = false);
        DayDraw.Pick(m_packageList.Where(static pack => pack.IsInviting), static pack => (int)pack.m_itemID)?.Owner.Active = true;
    }

    public void RefreshModel() => UIMain.Gameplay?.ShowMechModelUI();

    /// <summary>What is offered: the mech, if the player can pay for it, or else a trial, and later the rest of its levels.</summary>
    public void ControlButton()
    {
        var (isOwned, isTop, isLent) = (m_payConfig.isGet(), GameHelper.isMaxLevel(m_payConfig), MechManage.isFreeUse(m_payConfig.itemID));
        var (isMissing, canBuy) = (IsMissing, GameHelper.isUnlockDontPay(m_payConfig));
        var isTrial = isMissing && m_payConfig.isFreeUse && UniversalVideoManager.isAdsOpen(0);
        Name.Text = m_payConfig.Iitem.name;
        Level.Owner.Active = isOwned;
        Level.init(GameHelper.getLevel(m_payConfig), m_payConfig.maxLevel);
        Lock.Active = isMissing;
        Missing.Owner.Active = isMissing && !canBuy;
        m_useTip.Owner.Active = !isOwned && isLent;
        m_useTip.Text = GameHelper.Format("ReadyLent", GameHelper.Format("UpgradeSeconds", m_payConfig.Skill?.getDurationByLevel(1)));
        if (Prizes.PriceOf(m_payConfig) is { } price)
        {
            Missing.Text = GameHelper.Format("ReadyMissing", GameHelper.Reached(ItemManager.instance.GetItem(price.itemId).Count, price.Count));
        }
        Start.Dress(Toll.Run, isMissing ? "ReadyOnFoot" : "HubStart", "play");
        Start.Owner.Require<Breathe>().IsOn = !isMissing;
        UniverVideoBtn.Owner.Active = isTrial;
        m_buttonUnlock.Offer(Deal.For(m_payConfig, DealReason.Unlock), m_payConfig);
        m_buttonUnlock.Owner.Active = !isOwned && (!isTrial || canBuy);
        m_buttonQuickUpgrade.Offer(Deal.For(m_payConfig, DealReason.QuickUpgrade), m_payConfig);
        m_buttonQuickUpgrade.Owner.Active = isOwned && !isTop;
    }

    /// <summary>What goes along. One thing to get and one to improve, drawn each time, call for a look.</summary>
    public void RefreshRightSystem()
    {
        m_buttonPet.init(Pets.Chosen, canHave: Pets.Candidate is not null, canGrow: Pets.Chosen?.CanImprove == true);
        m_buttonEquipment.init(Hero.equipmentConfig, isOfUse: EquipmentManage.AreOfUse);
        m_buttonWing.init(Hero.wingConfig);
        m_buttonWing.Owner.Active = Unfolding.Has("Wings");
        List<UIReadyButton> buttons = [m_buttonPet, m_buttonEquipment, .. m_buttonWing.Owner.Active ? [m_buttonWing] : Array.Empty<UIReadyButton>()];
        CallFor(isNew: true);
        CallFor(isNew: false);

        void CallFor(bool isNew)
        {
            if (buttons.Where(button => isNew ? button.m_isBuy : button.m_isUpgrade).ToList() is [_, ..] candidates)
            {
                Chance.Pick(candidates).RefreshAnimtion();
            }
        }
    }

    void IPreviewed.Preview() => IPreviewed.With(MechManage.instance.Example, mech => init(mech, null));

    protected override void Activated() => GameHelper.addListenerLevel(OnItemUpgradeEvent);

    protected override void Deactivated()
    {
        // Whoever turned back and then pressed something else all the same isn't fetched from there.
        this.CancelCall(nameof(Leave));
        GameHelper.removeListenerLevel(OnItemUpgradeEvent);
    }

    /// <summary>Whoever leaves without the mech has said no to it.</summary>
    private void NoteNoToMech()
    {
        if (IsMissing)
        {
            UnaskedOffers.NoteNo(UIMechBuy.c_name);
        }
    }

    private void AskAndPay(DealReason reason) => GameHelper.AskAndPay(m_payConfig, reason, facts: MechFacts.Of(m_payConfig));

    private static void BackToHub()
    {
        Hide();
        UIMain.ShowAgain();
    }

    private static void Visit(Action open)
    {
        Hide();
        open();
    }

    private void Leave()
    {
        if (UIManager.instance.GetTopPanel() != Owner)
        {
            // Something was opened here during the wipe; the hub would come to lie over it.
            m_mask.init(isForward: true);
            return;
        }
        NoteNoToMech();
        if (UIMain.Gameplay is { } gameplay)
        {
            gameplay.MechUIExit(BackToHub);
        }
        else
        {
            BackToHub();
        }
    }

    private void OnItemUpgradeEvent(int id)
    {
        if (id == m_payConfig.itemID)
        {
            ControlButton();
        }
    }
}
