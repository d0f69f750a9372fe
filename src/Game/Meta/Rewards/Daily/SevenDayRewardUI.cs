namespace Tumbleway.Game;

/// <summary>A gift for each of the first five days on which the player comes back. The last one is a mech.</summary>
public sealed class SevenDayRewardUI : Panel<SevenDayRewardUI>, IPreviewed
{
    public const string c_name = "SevenDayReward";

    private const int DepthAboveTop = 200;
    private const int Days = 5;
    private const string SaveKey = "loginDay";
    private const string NeverClaimed = "-1_0_0";
    private const char Separator = '_';
    private const int Mech = 1604;

    public List<SevenDayItem> m_listRewards = [];

    /// <summary>The second gift of each day.</summary>
    public List<SevenDayItem> m_listRewards1 = [];

    public List<RewardItemUI> m_listSevenItemData = [];
    public List<RewardItemUI> m_listSevenItemData1 = [];
    public Label Lead = null!;
    public Button Collect = null!;
    public UIModelHelper m_modelMech = null!;

    private CallBack_Void? _callback;

    /// <summary>Some gifts are still to come.</summary>
    public static bool IsOpen => Read().Claimed < Days;

    /// <summary>Today's gift can be taken.</summary>
    public static bool IsDue => IsOpen && Read().Day != Today;

    /// <summary>What the hub says of it: each day another, and the last one by its name.</summary>
    public static (string Words, string Picture) PresentOfToday =>
        LoginDay == Days && !Prizes.IsOwned(Mech) && ItemManager.instance.GetItem(Mech) is var mech
            ? (GameHelper.Format("HubMechWaits", GameHelper.GetStrByCHS(mech.name)), mech.spriteName)
            : (GameHelper.Format("HubDayGiftWaits", LoginDay, Days), "gift");

    private static int Today => Clock.Today.DayNumber;

    /// <summary>The day that is next, from 1, or today's if it was taken.</summary>
    private static int LoginDay => Read().Claimed + Due;

    /// <summary>So many days' gifts can be taken. Whoever has been here before the gifts began gets those of two days.</summary>
    private static int Due => !IsDue ? 0 : Read().Claimed == 0 && DataController.instance.LoginGameTimes > 1 ? 2 : 1;

    /// <param name="isAutoOpen">
    /// It opens by itself: not before the player's first run on the first day, and not once today's gift was taken.
    /// </param>
    public static void Show(CallBack_Void? callback = null, bool isAutoOpen = false)
    {
        var isTooEarly = !GameRunUI.s_isRunFirst && DataController.instance.LoginGameTimes < 2;
        if (!IsOpen || (isAutoOpen && (isTooEarly || !IsDue)))
        {
            callback?.Invoke();
            return;
        }

        var panel = GameHelper.ShowPanelPoor<SevenDayRewardUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        panel._callback = callback;
        panel.Refresh();
        panel.m_modelMech.init(Mech);
        MusicManager.instance.PlaySevendayReward();
        HubGuide.StepAside();
    }

    public void OnClickGetReward()
    {
        if (!IsDue)
        {
            OnClickCloseButton();
            return;
        }

        var (claimed, day) = (Read().Claimed, LoginDay);
        var given = m_listRewards.Take(claimed..day).Concat(m_listRewards1.Take(claimed..day))
            .Where(gift => gift.Count > 0).Select(gift => Prizes.Worth(gift.Iitem)).ToList();
        using (Settings.Together())
        {
            Settings.SetString(SaveKey, MD5Code.Encode(string.Join(Separator, Today, day, 1)));
            given.ForEach(gift => Prizes.Give(gift.itemId, gift.Count));
        }
        OnClickCloseButton();
        Prizes.Tell(given);
    }

    /// <summary>Leaves today's gift for later.</summary>
    public void OnClickCloseButton()
    {
        GameHelper.HidePanelPoor(c_name);
        (var closed, _callback) = (_callback, null);
        UIMain.instance.OrNull()?.Buttons.Redraw();
        HubGuide.ComeBack();
        closed?.Invoke();
    }

    /// <summary>The back key takes the gift along.</summary>
    public void OnClose()
    {
        if (IsDue)
        {
            OnClickGetReward();
        }
        else
        {
            OnClickCloseButton();
        }
    }

    void IPreviewed.Preview() => Show();

    /// <summary>The date of the last claim, and how many days were claimed. What is damaged counts as never claimed.</summary>
    private static (int Day, int Claimed) Read() =>
        NumberList.Parse<int>(MD5Code.Decode(Settings.GetString(SaveKey, MD5Code.Encode(NeverClaimed))),
            separator: Separator) is [var day, >= 0 and var claimed, _]
            ? (day, claimed)
            : (-1, 0);

    private void Refresh()
    {
        var (claimed, open) = (Read().Claimed, LoginDay);
        for (var day = 0; day < Days; day++)
        {
            var (isTaken, isLocked) = (day < claimed, day >= open);
            var isReady = !isTaken && !isLocked;
            var gift = m_listRewards[day].Iitem;
            var first = isTaken ? gift : Prizes.Worth(gift);
            var words = first.itemId == Mech ? first.LocalName() : RewardItemUI.CountFormat;
            m_listSevenItemData[day].initDailyAdReward(first, words, isTaken, isLocked, isReady);
            var second = m_listSevenItemData1[day];
            second.Owner.Active = m_listRewards1[day].Count > 0;
            if (second.Owner.Active)
            {
                second.initDailyAdReward(
                    Prizes.Worth(m_listRewards1[day].Iitem), RewardItemUI.CountFormat, isTaken, isLocked, isReady);
            }
        }
        if (IsDue)
        {
            var left = Days - LoginDay + 1;
            Lead.Text = left == 1 ? PresentOfToday.Words : GameHelper.Format(Prizes.IsOwned(Mech) ? "SignInAgain" : "SignInLead", left);
            Collect.Dress(Toll.Gift, "KeyCollect2", "gift");
        }
        else
        {
            Lead.Text = "VipClubTomorrow";
            Collect.Dress(Toll.On, "KeyOK");
        }
    }
}
