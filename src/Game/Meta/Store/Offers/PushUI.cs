namespace Tumbleway.Game;

/// <summary>
/// Offers a fallen hero another go, and beside it something that would help: the hero's next level, the mech, a pet, the club. The
/// plain <see cref="UIResurrection"/> shows instead, as nothing is sold to somebody who has just fallen.
/// </summary>
public sealed class PushUI : Panel<PushUI>, IPreviewed
{
    public const string c_name = "PushPanel";

    private const int RevivePack = 800;
    private const int NoPet = -1;

    public UIModelHelper m_model = null!;
    public Label m_labelMessage = null!;

    /// <summary>The revive, or the way on.</summary>
    public Button m_buttonContinue = null!;

    public ButtonPayConfig m_buttonBuy = null!;

    /// <summary>Points at the first upgrade of a new player's hero, unless "Get up!" is there to be pressed.</summary>
    public SceneObject Guide = null!;

    /// <summary>Points at the first free revive on a level full of enemies.</summary>
    public SceneObject ReviveGuide = null!;

    public SceneObject m_buttonVIP = null!;

    private PushPageType m_pageType;
    private IPayData? m_payData;

    private enum Revive
    {
        Free,
        Club,
        Video,
        Pack,
    }

    /// <summary>Cleared by a video that was closed early: from then on revives are bought.</summary>
    public static bool isHasVideoResurrct
    {
        get => PlayerUtils.GetInt(nameof(isHasVideoResurrct)) == 0;
        set => PlayerUtils.Save(nameof(isHasVideoResurrct), value ? 0 : 1);
    }

    private static DataController Profile => DataController.instance;
    private static bool IsShootingLevel => LTUIInterface.instance.mInf?.isShoot(0) == true;
    private static VipMessage? Club => VIPManager.instance.IData.OfType<VipMessage>().FirstOrDefault();
    private static PackageConfigUI? Pack => PackageManager.instance.getPackConfigByItemID(RevivePack);

    private static Revive NextRevive => Revives.CanFreeResurrect() ? Revive.Free
        : Profile.vipcanTodayResurrec ? Revive.Club
        : isHasVideoResurrct && UniversalVideoManager.isAdsOpen(CommonVideoType.Revive) ? Revive.Video
        : Revive.Pack;

    public static void Show(PushPageType pageType, PushTypes type, int itemID, bool isWin, int depth)
    {
        if (GameHelper.isTurnBased(ModelLevelManager.instance.CurLevelID))
        {
            GameRunTurnBased.instance.OrNull()?.m_objectResurrection.Offer();
        }
        else if (Profile.isNoCharge)
        {
            GameHelper.ShowPanelPoor<PushUI>(c_name).init(pageType);
        }
        else if (pageType == PushPageType.Resurrect)
        {
            UIResurrection.Show();
        }
    }

    public static void Hide(bool destroy)
    {
        GameHelper.HidePanelPoor(c_name);
        UIResurrection.instance.OrNull()?.onClosePanel();
    }

    public void init(PushPageType page)
    {
        m_pageType = page;
        if (page == PushPageType.Resurrect)
        {
            GameRunUI.instance.OrNull()?.setVisibleForGame(false);
        }
        m_payData = Choose() ?? m_payData;
        MusicManager.instance?.PlayerSound(MusicType.Die);
        Refresh();
    }

    public void OnClickContinue()
    {
        if (m_pageType == PushPageType.Normal)
        {
            OnClose();
            return;
        }

        switch (NextRevive)
        {
            case Revive.Video:
                UniversalVideoManager.PlayVideo(CommonVideoType.Revive, 0, 0, FreeResurrection);
                break;
            case Revive.Pack when Pack is { } pack:
                GameHelper.AskAndPay(pack, DealReason.Unlock, ReviveIfPaid);
                break;
            case Revive.Free or Revive.Club:
                BackToTheRun(isPaid: false);
                break;
        }
    }

    /// <summary>Completes the video for a revive.</summary>
    public void FreeResurrection(bool isSuc)
    {
        isHasVideoResurrct &= isSuc;
        ReviveIfPaid(isSuc);
        Refresh();
    }

    public void OnClickBuy()
    {
        if (m_payData is not { } data)
        {
            return;
        }
        if (data.isGet() || data.Iitem.itemId == RoleManager.instance.curFreeRoleID)
        {
            UpgradeInGame.Show(data, isGuid: Guide.Active);
        }
        else if (data is not RoleAttr)
        {
            GameHelper.AskAndPay(data, DealReason.Unlock);
        }
    }

    /// <summary>Whoever joins the club is back on their feet as well.</summary>
    public void OnClickVIP()
    {
        if (Club is not { } club)
        {
            return;
        }
        if (club.isGet())
        {
            GameHelper.ShowRefusal("已经获取！");
            return;
        }
        GameHelper.AskAndPay(club, DealReason.Unlock, paid =>
        {
            ReviveIfPaid(paid);
            if (!paid)
            {
                GameHelper.ShowRefusal("购买未成功！");
            }
        });
    }

    public void OnClickVIPShow() => UIVIP.Show();

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        UIResurrection.EndRun();
    }

    void IPreviewed.Preview() => init(PushPageType.Resurrect);

    protected override void Activated()
    {
        GameHelper.addListenerLevel(OnChanged);
        GameHelper.addListenerCount(OnChanged);
    }

    protected override void Deactivated()
    {
        GameHelper.removeListenerLevel(OnChanged);
        GameHelper.removeListenerCount(OnChanged);
    }

    /// <summary>Closes first, so that nobody pays twice.</summary>
    private static void BackToTheRun(bool isPaid)
    {
        Hide(false);
        UIResurrection.Revive(isPaid);
    }

    private static void ReviveIfPaid(bool paid)
    {
        if (paid)
        {
            BackToTheRun(isPaid: true);
        }
    }

    /// <summary>The hero's next level, then the mech's, then a pet or its next level. Null keeps what was offered before.</summary>
    private static IPayData? Choose()
    {
        var role = RoleManager.instance.getRoleAttr(GameDataManager.getCurrentRoleId())!;
        if (!GameHelper.isMaxLevel(role))
        {
            return role;
        }
        if (role.mechConfig is { } mech && !GameHelper.isMaxLevel(mech))
        {
            return mech;
        }
        var pets = PetManager.instance;
        return GameDataManager.getVali(G_DataType.Pet_ID) is var carried && carried == NoPet
            ? GameHelper.getListAvailableUnlock(pets) is [_, ..] missing ? Chance.Pick(missing) : null
            : pets.getPetAttributeByItemID((int)ItemIDCustom.Pet + carried) is { } pet && !GameHelper.isMaxLevel(pet) ? pet : role;
    }

    private void Refresh()
    {
        RefreshButton();
        ReviveGuide.Active = m_pageType == PushPageType.Resurrect && IsShootingLevel && Revives.isFirstFreeResurrect();
        m_buttonVIP.Active = Club is { } club && GameHelper.isUnlockDontPay(club);
        m_buttonBuy.Owner.Parent!.Active = m_payData is not null;
        if (m_payData is { } data)
        {
            var isOwned = data.isGet();
            Guide.Active = m_pageType == PushPageType.Normal && data is RoleAttr { itemID: (int)ItemID.Role1 } && GameHelper.getLevel(data) == 1;
            m_labelMessage.Text = PushManager.getPushNotice(PushTypes.Random, data.Iitem.itemId,
                isOwned ? GameHelper.getLevel(data) : 0).message;
            m_model.init(data.Iitem, rebornCount: isOwned ? Math.Min(GameHelper.getRebornCount(data) + 1, data.getRebornMaxCount()) : 0);
            m_model.RefreshNow();
            m_model.Owner.Require<ModelView>().Frame();
            m_buttonBuy.Offer(Growth.Of(data).Next, data);
        }
    }

    private void RefreshButton()
    {
        if (m_pageType == PushPageType.Normal)
        {
            m_buttonContinue.Dress(Toll.On, "ResultNext");
            return;
        }
        switch (NextRevive)
        {
            case Revive.Free:
                m_buttonContinue.Dress(Toll.On, "ReviveGetUp", "heart");
                break;
            case Revive.Club:
                m_buttonContinue.Dress(Toll.On, "KeyVIPFreeRelive", "crown");
                break;
            case Revive.Video:
                m_buttonContinue.OfferVideo(isOpen: true, "ReviveGetUp", CommonVideoType.Revive);
                break;
            case Revive.Pack:
                m_buttonContinue.ShowPrice(PayConfigManager.getPayConfig(Pack?.unlockPayID ?? 0));
                break;
        }
    }

    private void OnChanged(int itemId)
    {
        if (itemId == m_payData?.Iitem.itemId || itemId == (int)ItemID.VIP)
        {
            Refresh();
        }
    }
}
