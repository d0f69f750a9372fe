namespace Tumbleway.Game;

/// <summary>The screen on which heroes are chosen and bought, and their four power-ups made to last longer.</summary>
public sealed class UIRoleUpgrade : Panel<UIRoleUpgrade>, IPreviewed
{
    public const string c_name = "UIRoleUpgrade";

    private const string TutorialKey = "UIRoleUpgradeTutorialState";
    private const int FirstVideoLevel = 4;
    private const int LevelsPerVideo = 3;

    /// <summary>Tells whose power-ups they are.</summary>
    public Label Title = null!;

    /// <summary>Takes the room of the power-ups while they are put away, and the hero comes closer.</summary>
    public LayoutRect HeroCard = null!;

    /// <summary>Puts them away.</summary>
    public SceneObject Closer = null!;

    /// <summary>Shows what comes by that: a closer look, or the power-ups again.</summary>
    public Image CloserSign = null!;

    public HeroPortrait Portrait = null!;
    public GradeBadge Grade = null!;
    public Label PlayerDesc = null!;
    public UILevelStar Hearts = null!;
    public UIPositionPoint Dots = null!;
    public Button SelectButton = null!;
    public UIPropertyRole m_property = null!;

    /// <summary>Stands in the power-ups' place while the hero is not owned.</summary>
    public SceneObject Locked = null!;

    /// <summary>Stands there when all four are at their highest level.</summary>
    public SceneObject Complete = null!;

    /// <summary>There, something to get or improve, or else a hero who can still learn.</summary>
    public ModelButton Wish = null!;
    public Button Learner = null!;

    public Confetti UpgradeEffect = null!;
    public TutorialPointer _pointer = null!;
    public List<SceneObject> UITutorialTarget = [];

    /// <summary>From a button's middle to where the hand taps without covering the price.</summary>
    public Vector2 PointerOffset;

    private HeroCloseUp closeUp = null!;
    private int m_roleIndex = 1;

    /// <summary>The player has put the power-ups away, and looks at the heroes.</summary>
    private bool isCloser;

    public RoleAttr m_roleAttr => RoleManager.instance.getRoleAttrsByIndex(m_roleIndex)!;

    private static int TutorialState
    {
        get => PlayerUtils.GetInt(TutorialKey);
        set => PlayerUtils.Save(TutorialKey, Math.Max(value, TutorialState));
    }

    /// <param name="index">The hero's place on the carousel, from 1.</param>
    public static void Show(CallBack_Void? callback, int index)
    {
        var screen = GameHelper.ShowPanelPoor<UIRoleUpgrade>(c_name);
        screen.UpgradeEffect.Stop();
        screen.isCloser = false;
        screen.ShowHero(index);
        callback?.Invoke();
        UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.RoleUpgrade);
    }

    /// <summary>Goes back to the hub.</summary>
    public static void Hiden()
    {
        GameHelper.HidePanelPoor(c_name);
        UIMain.ShowAgain();
    }

    /// <summary>Whether the step up from the power-up's level is had for a video instead of a price.</summary>
    public static bool IsVideoLevel(RolePropAttr powerUp) =>
        powerUp.CurLevel >= FirstVideoLevel && (powerUp.CurLevel - powerUp.getMinLevel() - 1) % LevelsPerVideo == 0;

    /// <summary>The player could have the power-up's next level now, for coins or for a video.</summary>
    public static bool IsWithinReach(RolePropAttr powerUp) => IsVideoLevel(powerUp)
        ? !GameHelper.isMaxLevel(powerUp) && UniversalVideoManager.isAdsOpen(CommonVideoType.RoleUpgrade)
        : IsAffordable(powerUp);

    public static bool IsAffordable(RolePropAttr powerUp) => !IsVideoLevel(powerUp) && GameHelper.isUpgradeDontPay(powerUp);

    /// <summary>
    /// The hero whose first power-up costs least, and of those the one who runs, if the player has the coins and no friend to spend them on or
    /// to save them for.
    /// </summary>
    public static RoleAttr? BestLearner => HeroSale.IsAlone || HeroSale.FirstFriend is not null ? null : RoleManager.instance.Roles
        .Where(static role => role.isGet() && IsAffordable(PowerUpOf(role, TypeProp.DoubleCoin)))
        .OrderBy(static role => role.itemID != RoleManager.instance.ICurrentID)
        .MinBy(static role => GameHelper.GetPaycopnfigByPaydata(PowerUpOf(role, TypeProp.DoubleCoin), DealReason.Upgrade)?.priceInCoin);

    /// <summary>Another hero whose power-ups can still grow, at best one that the player can pay for.</summary>
    private static RoleAttr? NextLearner => RoleManager.instance.Roles
        .Where(static role => role.isGet() && !IsComplete(role))
        .MaxBy(static role => UIPropertyRole.Kinds.Any(kind => IsWithinReach(PowerUpOf(role, kind))));

    public void Refresh()
    {
        var role = m_roleAttr;
        var (stage, hearts) = (GameHelper.getRebornCount(role), role.getBlood(GameHelper.getLevel(role)));
        Title.Text = role.TitleOf("HubPowerUps");
        PlayerDesc.Text = role.Iitem.AboutIn(stage);
        Grade.Show(role, stage);
        Hearts.init(hearts, 0, hearts);
        Dots.init(m_roleIndex - 1, HeroCarousel.Count);
        Complete.Active = !isCloser && role.isGet() && IsComplete(role);
        Closer.Active = isCloser || (role.isGet() && !Complete.Active);
        m_property.Owner.Active = Closer.Active && !isCloser;
        GameHelper.SetSpriteCustom(CloserSign, isCloser ? "rocket" : "closer");
        m_property.init(role, level: 1);
        Locked.Active = !isCloser && !role.isGet();
        RefreshSelectButton(role);
        RefreshLearner();
        RefreshPointer();
    }

    /// <summary>Whoever sees the hero from near comes back to the power-ups first.</summary>
    public void OnClose()
    {
        if (isCloser)
        {
            OnChangeTween();
        }
        else
        {
            Hiden();
        }
    }

    /// <summary>To the wings of the shown hero, and back.</summary>
    public void OnClickWing()
    {
        var index = m_roleIndex;
        GameHelper.HidePanelPoor(c_name);
        UIWing.Show(m_roleAttr.wingConfig!.Iitem.itemId, () => Show(null, UIWing.HeroToSee ?? index));
    }

    public void OnClickPreviousRole() => Turn(isNext: false);

    public void OnClickNextRole() => Turn(isNext: true);

    public void OnClickSelect()
    {
        if (m_roleAttr.isGet())
        {
            RoleManager.instance.ICurrentID = m_roleAttr.itemID;
            Portrait.Play(RoleAni.Select);
            Refresh();
        }
        else
        {
            HeroSale.Unlock(m_roleAttr, OnClickSelect);
        }
    }

    public void OnClickLearner()
    {
        if (NextLearner is { } learner)
        {
            ShowHero(learner.showIndex);
        }
    }

    /// <summary>Puts the power-ups away, and the hero comes closer, or brings them back.</summary>
    public void OnChangeTween()
    {
        isCloser = !isCloser;
        Refresh();
    }

    public void OnClickUpgradeFly() => Upgrade(TypeProp.Fly);

    public void OnClickUpgradeShield() => Upgrade(TypeProp.Shield);

    public void OnClickUpgradeMagnet() => Upgrade(TypeProp.Magnet);

    /// <summary>This is the button that the hand points at, so it also ends the screen's lesson.</summary>
    public void OnClickUpgradeDoubleCoin()
    {
        Upgrade(TypeProp.DoubleCoin);
        DataController.instance.FinishRoleUpGradeTutorialShowVip |= TutorialState == 0;
        TutorialState = 1;
        RefreshPointer();
    }

    void IPreviewed.Preview() => ShowHero(1);

    protected override void Created()
    {
        base.Created();
        closeUp = new(HeroCard, Portrait.Owner.Parent!.Layout());
        GameHelper.addTouchListener(this, OnClickPreviousRole, OnClickNextRole);
    }

    protected override void Step() => closeUp.Step(isFree: !m_property.Owner.Active && !Locked.Active && !Complete.Active);

    private void Turn(bool isNext)
    {
        ShowHero(HeroCarousel.Neighbour(m_roleIndex, isNext));
        MusicManager.instance.PlayerRoleSound(m_roleIndex - 1);
        MusicManager.instance.PlayMotif(m_roleIndex - 1);
    }

    private void ShowHero(int index)
    {
        m_roleIndex = index;
        UIManager.instance.Tips.LeaveWindow();
        Portrait.Show(m_roleAttr.itemID);
        Refresh();
    }

    private void RefreshSelectButton(RoleAttr role)
    {
        var isInPlay = RoleManager.instance.ICurrentID == role.itemID;
        if (!role.isGet())
        {
            SelectButton.ShowPrice(PayConfigManager.getPayConfig(role.getPayConfigIDUnlock()));
        }
        else if (isInPlay)
        {
            SelectButton.Dress(Toll.Free, "UIRoleUpgrade_Selected", "check", "teal");
        }
        else
        {
            SelectButton.Dress(Toll.Free, "UIRoleUpgrade_Select", ramp: "green");
        }
    }

    private void RefreshLearner()
    {
        var learner = Complete.Active && !Wish.Owner.Active ? NextLearner : null;
        Learner.Owner.Active = learner is not null;
        if (learner is not null)
        {
            Learner.Dress(Toll.Free, $"{GameHelper.GetStrByKey("CollectUpgrade")}: {learner.Iitem.LocalName()}", learner.smallLogo, "teal");
        }
    }

    /// <summary>The hand waits until the player can have what it points at.</summary>
    private void RefreshPointer()
    {
        _pointer.Hide();
        if (HubGuide.TutorialState > 0 && m_roleAttr == BestLearner
            && UITutorialTarget.ElementAtOrDefault(TutorialState) is { IsActiveInWorld: true } target)
        {
            _pointer.ShowPointerOver(target, PointerOffset);
        }
    }

    private static bool IsComplete(RoleAttr role) => UIPropertyRole.Kinds.All(kind => GameHelper.isMaxLevel(PowerUpOf(role, kind)));

    private static RolePropAttr PowerUpOf(RoleAttr role, TypeProp type) => RoleManager.instance.GetRolePropAttrByRoleId(role.itemID, type);

    private RolePropAttr PowerUp(TypeProp type) => PowerUpOf(m_roleAttr, type);

    private void Upgrade(TypeProp type)
    {
        var powerUp = PowerUp(type);
        if (!m_roleAttr.isGet())
        {
            GameHelper.ShowRefusal("NotGetRoleTip");
        }
        else if (powerUp.CurLevel >= powerUp.MaxLevel)
        {
            GameHelper.ShowRefusal("UISkateboard_MaxLevel");
        }
        else if (IsVideoLevel(powerUp))
        {
            UniversalVideoManager.PlayVideo(CommonVideoType.RoleUpgrade, 0, 0, watched =>
            {
                if (watched)
                {
                    powerUp.dealSuccess(DealReason.Upgrade, powerUp.CurLevel + 1);
                }
                OnUpgraded(watched);
            });
        }
        else
        {
            GameHelper.AskAndPay(powerUp, DealReason.Upgrade, OnUpgraded);
        }
    }

    private void OnUpgraded(bool succeeded)
    {
        if (succeeded)
        {
            Celebrate();
        }
    }

    private void Celebrate()
    {
        Portrait.Play(RoleAni.Upgrade);
        MusicManager.instance.PlayRoleUpGradeSound(m_roleIndex - 1);
        MusicManager.PlayOneShotUI("upgradeChime");
        UpgradeEffect.Play();
        Refresh();
    }
}
