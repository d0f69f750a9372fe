namespace Tumbleway.Game;

/// <summary>The VIP club: what a tier brings, and its gift of the day. Members collect it here.</summary>
public sealed class UIVIP : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIVIP";

    /// <summary>For whoever doesn't ask for a tier: the panel finds the one that has something to offer.</summary>
    public const int AnyLevel = -1;

    private const int DepthAboveTop = 500;
    private const int ClubMech = 1603;
    private const int ClubMechRider = 103;

    // Place and size.
    private static readonly (Vector2, Vector2) FriendBesideMech = (new(216, -334), new(190, 200));
    private static readonly (Vector2, Vector2) FriendAlone = (new(130, -258), new(330, 350));

    public HeroPortrait m_modelRole = null!;

    /// <summary>What joins the player together with the tier.</summary>
    public UIModelHelper m_model = null!;

    /// <summary>The player's mech, with its rider. It shows itself off.</summary>
    public UIModelHelper m_modelMech = null!;

    public List<Label> m_listTextDescription = [];
    public List<Image> PerkIcons = [];
    public List<RewardItemUI> m_listReward = [];
    public ButtonPayConfig m_buttonUnlock = null!;
    public Button Collect = null!;
    public SceneObject collectedLabel = null!;
    public SceneObject conner = null!;
    public Confetti Celebration = null!;

    private CallBack_Void? m_callback;
    private VipMessage m_message = null!;

    public static UIVIP? s_instance { get; private set; }

    public static bool HasGift => VIPManager.instance.OwnedTiers.Any(static tier => !VIPManager.isTodayHasCollected(tier.itemID));

    private bool m_isGet => VIPManager.isTodayHasCollected(m_message.itemID);

    /// <param name="callback">Called once, when the panel closes.</param>
    public static void Show(int level = AnyLevel, int depth = -1, CallBack_Void? callback = null)
    {
        GameHelper.ShowPanelPoor<UIVIP>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).init(callback);
        MusicManager.instance.PlayAudioNew("UIVIP");
        MusicManager.instance.PlaySpecialRight();
    }

    public void init(CallBack_Void? callback)
    {
        m_callback = callback;
        m_modelRole.Show(RoleManager.instance.ICurrentID);
        Refresh();
    }

    /// <summary>Joins the club, or collects what it gives today.</summary>
    public void OnClickButtonUnlock()
    {
        if (!m_message.isGet())
        {
            GameHelper.dealPay(m_message, DealReason.Unlock);
        }
        else if (!m_isGet)
        {
            getDailyRewards();
        }
        else
        {
            GameHelper.ShowAlertTipWithKey("KeyVIPTips");
        }
    }

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        m_model.init(null);
        m_modelMech.init(null);
        PackagePushManage.resetPayPos();
        (var callback, m_callback) = (m_callback, null);
        callback?.Invoke();
    }

    void IPreviewed.Preview() => init(null);

    protected override void Created()
    {
        base.Created();
        s_instance = this;
    }

    protected override void Activated() => GameHelper.addListenerCount(OnCount);

    protected override void Deactivated() => GameHelper.removeListenerCount(OnCount);

    private void Refresh()
    {
        // The first tier with something to buy or to collect, or else the last.
        m_message = VIPManager.instance.IData.Cast<VipMessage>()
            .FirstOrDefault(static tier => !tier.isGet() || !VIPManager.isTodayHasCollected(tier.itemID))
            ?? (VipMessage)VIPManager.instance.IData[^1];

        // The friend comes at a level of the tier's, or stays as grown as they are.
        var friend = ItemManager.instance.GetItem(m_message.bindItemId);
        var form = ModelFamily.RecordOf(friend) is { } record
            ? GameHelper.getRebornCount(record, Math.Max(friend.Level, m_message.bindItemLevel)) : 0;
        m_model.init(friend, rebornCount: form);
        var perks = AdditionManager.instance.GetAddition(m_message.additionId)?.descList ?? [];
        foreach (var (label, icon, perk) in m_listTextDescription.Zip(PerkIcons, perks))
        {
            label.Text = perk.Text;
            GameHelper.SetSpriteCustom(icon, perk.Icon);
        }

        // The mech is no part of the tier, and only comes to greet whoever has it. Without it the friend has more room.
        var hasMech = ItemManager.instance.GetItem(ClubMech).Count > 0;
        m_modelMech.Owner.Active = hasMech;
        (m_model.Owner.Layout().At, m_model.Owner.Layout().Size) = hasMech ? FriendBesideMech : FriendAlone;
        if (hasMech)
        {
            m_modelMech.init(ClubMech, m_RoleID: ClubMechRider);
            this.RestartRoutine(ShowMech());
        }
        m_listReward.Show(m_message.getRewards());

        var isOwned = m_message.isGet();
        m_buttonUnlock.init(m_message.unlock, static () => true, "VipClubJoin", type: TypeButtonPay.Unlock);
        m_buttonUnlock.Owner.Parent!.Active = !isOwned;
        conner.Active = isOwned;
        Collect.Owner.Active = isOwned && !m_isGet;
        collectedLabel.Active = isOwned && m_isGet;
    }

    /// <summary>Once it stands there.</summary>
    private IEnumerator<Wait> ShowMech()
    {
        yield return Wait.Step;
        yield return Wait.Step;
        m_modelMech.getModel()?.GetInChildren<StateMachinePlayer>()?.Play("VipShowAni", 0);
    }

    private void getDailyRewards()
    {
        var gifts = m_message.getRewards();
        using (Settings.Together())
        {
            VIPManager.setTodayHasCollected(m_message.itemID, true);
            gifts.ForEach(static gift => ItemManager.instance.AddItem(gift.itemId, gift.Count));
        }
        GameHelper.ShowGains(gifts);
        Celebrate();
        Refresh();
    }

    private void Celebrate()
    {
        Celebration.Play();
        m_modelRole.Play(RoleAni.Upgrade);
        MusicManager.PlayOneShotUI("unlockChime");
    }

    private void OnCount(int itemId)
    {
        if (itemId == m_message?.itemID)
        {
            Celebrate();
            Refresh();
        }
    }
}
