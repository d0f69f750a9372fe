namespace Tumbleway.Game;

/// <summary>The week's five gifts, one a day for a video each. The last one is a skateboard.</summary>
public sealed class DailyAdRewardUI : Panel<DailyAdRewardUI>, IPreviewed
{
    public const string c_name = "DailyAdReward";

    private const int DepthAboveTop = 200;
    private const int skateboardRewardId = 7042;

    /// <summary>How large today's gift stands among the others, which make room for it.</summary>
    private const float TodaySize = 1.3f;
    private const float OtherSize = 0.8f;

    public List<SevenDayItem> m_listRewards = [];
    public List<RewardItemUI> m_listSevenItemData = [];
    public Button m_GetButton = null!;
    public SceneObject Answers = null!;

    /// <summary>In place of the button: when the next gift comes.</summary>
    public Label m_tommoryText = null!;

    /// <summary>The way on, once the day's gift is taken.</summary>
    public SceneObject Leave = null!;

    /// <summary>What the panel says above the button.</summary>
    public Label LabelCollect = null!;

    public Confetti Joy = null!;

    /// <summary>Tries the skateboard out.</summary>
    public HeroPortrait Rider = null!;

    private CallBack_Void? _callback;

    /// <summary>How many of the week's gifts were taken.</summary>
    public static int GetRewardCount
    {
        get => Profile.GetRewardCount;
        set => Profile.GetRewardCount = value;
    }

    public static bool isGetAll => GetRewardCount >= 5;

    public static bool IsDue => !isGetAll && !Profile.isGetFirstDailyAd;

    private static DataController Profile => DataController.instance;

    public static void Show(CallBack_Void? callback = null)
    {
        var panel = GameHelper.ShowPanelPoor<DailyAdRewardUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        panel._callback = callback;
        panel.RefreshData();
        panel.Rider.Show(RoleManager.instance.ICurrentID);
        MusicManager.instance.PlaySevendayReward();
        HubGuide.StepAside();
    }

    public void OnClickGetReward()
    {
        if (isGetAll)
        {
            GameHelper.ShowRefusal("AdRewardGetAll");
        }
        else if (IsDue)
        {
            UniversalVideoManager.PlayVideo(CommonVideoType.DailyGift, 0, 0, wasWatched =>
            {
                if (wasWatched && IsDue)
                {
                    GetReward();
                }
            });
        }
    }

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        (var closed, _callback) = (_callback, null);
        UIMain.instance.OrNull()?.Buttons.Redraw();
        HubGuide.ComeBack();
        closed?.Invoke();
    }

    void IPreviewed.Preview()
    {
        GetRewardCount = 2;
        Show();
    }

    /// <summary>A player who has the board already gets its price.</summary>
    private static Item Worth(SevenDayItem reward) =>
        reward.itemID == skateboardRewardId
            && Profile.SkateBoardMgr?.GetData(skateboardRewardId) is SkateBoardUIData { IsUnlock: true } board
            ? Prizes.PriceOf(board) ?? reward.Iitem
            : reward.Iitem;

    private void GetReward()
    {
        var reward = Worth(m_listRewards[GetRewardCount]);
        using (Settings.Together())
        {
            Profile.isGetFirstDailyAd = true;
            GetRewardCount++;
            Prizes.Give(reward.itemId, reward.Count);
        }
        Joy.Play();
        GameHelper.ShowGain(reward.itemId, reward.Count);
        RefreshData();
    }

    private void RefreshData()
    {
        var taken = GetRewardCount;
        foreach (var (day, cell) in m_listSevenItemData.Index())
        {
            var (reward, isToday) = (m_listRewards[day], day == taken && IsDue);
            cell.initDailyAdReward(
                day < taken ? reward.Iitem : Worth(reward), RewardItemUI.CountFormat, day < taken, day > taken, isToday);
            cell.Owner.LocalScale = new Vector3(isToday ? TodaySize : IsDue ? OtherSize : 1);
            cell.Owner.Require<Hop>().IsOn = isToday;
        }
        Answers.Active = IsDue;
        m_GetButton.OfferVideo(UniversalVideoManager.isAdsOpen(CommonVideoType.DailyGift), "KeyCollect2", CommonVideoType.DailyGift);
        m_tommoryText.Owner.Active = Leave.Active = !IsDue;
        m_tommoryText.Text = isGetAll ? "AdRewardGetAll" : "VipClubTomorrow";
        LabelCollect.Text = isGetAll ? "KeyYLQ" : FilmSign.WordsAt(CommonVideoType.DailyGift, "DailyVideoLead");
    }
}
