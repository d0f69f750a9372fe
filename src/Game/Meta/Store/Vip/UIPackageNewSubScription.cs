namespace Tumbleway.Game;

/// <summary>
/// The VIP week: thirty watched cards bring Luma, her presents, and seven days of being a VIP without any cards.
/// </summary>
public sealed class UIPackageNewSubScription : Panel<UIPackageNewSubScription>, IPreviewed
{
    public const string c_name = "UIPackageNewSubscription";

    private const int DepthAboveTop = 100;
    private const int SecondsPerDay = 86_400;
    private const int Luma = (int)ItemID.Role2;

    /// <summary>What is given when the week begins.</summary>
    public List<VIPRewardInfo> m_RewardInfos = [];

    /// <summary>Shows them, and marks them once the player has them.</summary>
    public List<RewardItemUI> Presents = [];

    public HeroPortrait Hero = null!;
    public Label Lead = null!;
    public Label About = null!;
    public Slider Progress = null!;
    public Label buyPriceText = null!;
    public Button BuyBtn = null!;
    public SceneObject Answers = null!;
    public Button CollectBtn = null!;
    public SceneObject Collecting = null!;
    public SceneObject Running = null!;
    public Label remainTimeText = null!;
    public Confetti Celebration = null!;

    private CallBack_Void? callBack;
    private string shownTime = "";

    private static DataController Profile => DataController.instance;
    private static bool IsEarned => Profile.GetVIPByAdsCount >= ProfileTuning.GetVIPByAdsNeedCount;

    public static void Show(CallBack_Void? closed = null)
    {
        var panel = GameHelper.ShowPanelPoor<UIPackageNewSubScription>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        panel.callBack = closed;
        panel.Init();
    }

    /// <summary>"6 d 23 h", or the two units that matter by then.</summary>
    public static string TimeLeft(TimeSpan left) => left switch
    {
        { TotalDays: >= 1 } => $"{GameHelper.Format("KeyDay", left.Days)} {left.Hours}{GameHelper.GetStrByKey("KeyHour")}",
        { TotalHours: >= 1 } => $"{left.Hours}{GameHelper.GetStrByKey("KeyHour")} {left.Minutes}{GameHelper.GetStrByKey("KeyMinute")}",
        _ => $"{left.Minutes}{GameHelper.GetStrByKey("KeyMinute")} {left.Seconds}{GameHelper.GetStrByKey("KeySecond")}",
    };

    public void OnClickNewBuy()
    {
        if (IsEarned)
        {
            return;
        }

        VideoCourse.Play(
            CommonVideoType.VipOffer, Profile.GetVIPByAdsCount + 1, ProfileTuning.GetVIPByAdsNeedCount, _ => RefreshVipBtnShow());
    }

    public void NewMonthlyOnclickCollect()
    {
        if (!IsEarned || Profile.userisVip)
        {
            return;
        }

        using (Settings.Together())
        {
            Profile.GetVIPByAdsCount = 0;
            Profile.AddVipDays(ProfileTuning.VipDuration);
            Profile.AddNoAdsEndTime(ProfileTuning.VipDuration * SecondsPerDay);
            Profile.judgeNewSubscribe();
            Profile.GotVipReward = true;
            m_RewardInfos.ForEach(Grant);
        }
        m_RewardInfos.ForEach(static reward => GameHelper.ShowGain(reward.rewardId, reward.rewardCount));
        Celebration.Play();
        Hero.Play(RoleAni.Upgrade);
        MusicManager.PlayOneShotUI("unlockChime");
        RefreshVipBtnShow();
        UIRoleUpgrade.instance.OrNull()?.Refresh();
    }

    public void OnClickUserTerm() => QorvOfflineSDKAPI.OpenUserServerPage();

    public void OnClickPrivacy() => QorvOfflineSDKAPI.OpenPrivacyPage();

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.VipOfferClosed);
        if (UIMain.instance.OrNull() is { IsLive: true } hub)
        {
            hub.SubscribeRefresh();
        }
        var closed = callBack;
        callBack = null;
        closed?.Invoke();
    }

    void IPreviewed.Preview()
    {
        Profile.GetVIPByAdsCount = 12;
        Init();
    }

    protected override void Step()
    {
        if (Profile.userisVip && Clock.StepCount % Clock.StepsPerSecond == 0)
        {
            RefreshRemainderTime();
        }
    }

    private static void Grant(VIPRewardInfo reward)
    {
        if (IsHad(reward))
        {
            Log.Info($"The player has {ItemManager.instance.GetItem(reward.rewardId).name} already.");
        }
        else
        {
            Prizes.Give(reward.rewardId, reward.rewardCount);
        }
    }

    /// <summary>Heroes and boards are had once.</summary>
    private static bool IsHad(VIPRewardInfo reward) =>
        ItemManager.instance.GetItem(reward.rewardId) is { tag: "role" or "skateboard", Count: > 0 };

    private void Init()
    {
        Hero.Show(Luma);
        MusicManager.PlayOneShotUI("subscribePanel");
        RefreshVipBtnShow();
        MusicManager.PlayOneShotUI("packageMonthly");
    }

    private void RefreshVipBtnShow()
    {
        var (needed, watched) = (ProfileTuning.GetVIPByAdsNeedCount, Profile.GetVIPByAdsCount);
        Lead.Text = Profile.userisVip ? "VipWeekJoined" : RoleManager.instance.getRoleAttr(Luma)!.isGet() ? "VipWeekAgain" : BothWays();
        About.Text = !Profile.userisVip && PushDataManager.findConvertParam((int)CommonVideoType.VipOffer) is { PaysADay: var daily }
            ? GameHelper.Format("VipWeekDaily", daily) : "VipWeekAbout";
        foreach (var (index, present) in Presents.Index())
        {
            present.m_other!.Active = Profile.userisVip || (m_RewardInfos.ElementAtOrDefault(index) is { } reward && IsHad(reward));
        }
        Running.Active = Profile.userisVip;
        Collecting.Active = !Profile.userisVip;
        CollectBtn.Owner.Active = IsEarned && !Profile.userisVip;
        Answers.Active = !IsEarned && !Profile.userisVip;
        BuyBtn.OfferVideo(UniversalVideoManager.isAdsOpen(CommonVideoType.VipOffer), "ShopWatch");
        (Progress.Max, Progress.Value) = (needed, Math.Min(watched, needed));
        buyPriceText.Text = VideoCourse.Words(watched, needed);
        RefreshRemainderTime();
    }

    /// <summary>Nobody needs the videos: her pieces bring Luma, too.</summary>
    private static string BothWays()
    {
        var price = PayConfigManager.getPayConfig(RoleManager.instance.getRoleAttr(Luma)!.getPayConfigIDUnlock())!;
        return GameHelper.Format("VipWeekLead", ItemManager.instance.GetItem(price.buyInFragmentId).Count, price.priceInFragment);
    }

    private void RefreshRemainderTime()
    {
        var left = Profile.VipEndTime - Clock.Now;
        if (left >= TimeSpan.Zero && TimeLeft(left) is var text && text != shownTime)
        {
            remainTimeText.Text = shownTime = text;
        }
    }
}

/// <summary>One present of the VIP week.</summary>
[Inline]
public sealed class VIPRewardInfo
{
    [Names<Item>] public int rewardId;
    public int rewardCount = 1;
}
