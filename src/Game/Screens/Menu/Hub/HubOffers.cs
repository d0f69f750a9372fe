namespace Tumbleway.Game;

/// <summary>
/// What the hub gives and offers by itself when it opens: one thing at a time. What else is due waits for the next arrival, so that
/// nobody who closes an offer finds another behind it.
/// </summary>
public static class HubOffers
{
    private const string GoodRunKey = "ShowFiveStar";
    private const float GoodRunMetres = 800;
    private const int SecondRun = 2;
    private const int ThirdRun = 3;
    private const int SurpriseChance = 31;
    private const string DailyGiftNextKey = "DailyGiftNext";

    private static readonly DatedCount Surprises = new("ADBoxDay");
    private static readonly DatedCount VipOffers = new("VipOfferDay");

    private static DataController Profile => DataController.instance;

    /// <summary>After a video, but not twice on one day.</summary>
    private static bool IsVipOfferDue => UnaskedOffers.MayCome(UIPackageNewSubScription.c_name)
        && (Profile.NeedShowVIP || Profile.FinishRoleUpGradeTutorialShowVip) && Unfolding.Has("VipWeek")
        && VipOffers.Today == 0;

    private static bool IsWinterParcelDue =>
        Unfolding.Has("WinterParcel") && Profile.TotalEnterGameTimes > 0
            && GameDataManager.getVali(G_DataType.Activity_ID) == ActivityIdD.Activity_Christmas;

    /// <summary>Runs once, when the hub opens after the player has had a long run.</summary>
    public static Action? _MissionEndCallback { get; set; }

    public static void RunMissionEndCallback()
    {
        if (_MissionEndCallback is { } waiting && PlayerUtils.GetInt(GoodRunKey) != 0)
        {
            _MissionEndCallback = null;
            waiting();
        }
    }

    /// <summary>Remembers that a player who knows the game has had a long run.</summary>
    public static void NoteGoodRun()
    {
        if (DynamicData.RunDistance > GoodRunMetres && ProfileValues.s_enterGameCount >= SecondRun
            && UIMain.Gameplay?.IsTutorSlideUI() == true)
        {
            PlayerUtils.Save(GoodRunKey, 1);
        }
    }

    /// <summary>After the second run the player gets one chest.</summary>
    public static void refreshBoxTutorial()
    {
        if (Profile.GetTutorialchestBoxNum < 1 && Profile.TotalEnterGameTimes >= SecondRun)
        {
            using var together = Settings.Together();
            Profile.GetTutorialchestBoxNum = 1;
            GameHelper.chestboxInGameCount++;
        }
    }

    /// <summary>
    /// No press leads to an offer that nobody asked for: it comes to who stands in the hub and does nothing. Whoever has other plans finds it on the
    /// next arrival.
    /// </summary>
    public static IEnumerator<Wait> ComeToWhoRests(UIMain hub, bool isBackFromGame)
    {
        for (var seconds = 0f; seconds < Readiness.SecondsOfCalm; seconds += Clock.StepLength)
        {
            yield return Wait.Step;
            if (Input.WasPointerPressed || Input.WasAnyPressed)
            {
                yield break;
            }
        }
        if (UIManager.instance.GetTopPanel() == hub.Owner && !hub.Buttons.IsCovered)
        {
            ShowAutoWindow(isBackFromGame);
            if (UIManager.instance.GetTopPanel() != hub.Owner)
            {
                Readiness.Show();
            }
        }
    }

    /// <param name="isBackFromGame">Nothing is offered to a player who has just started, or only looked at the title.</param>
    public static void ShowAutoWindow(bool isBackFromGame)
    {
        if (!(isBackFromGame && (ShowVipOffer() || ShowDailyAdUI() || ShowADBoxUI())) && IsWinterParcelDue)
        {
            ChristmasBonusPanel.Show();
        }
    }

    /// <summary>If it is due and the player has come as far as its door. Who takes it is shown the day's gift the time after that.</summary>
    private static bool ShowVipOffer()
    {
        if (!IsVipOfferDue)
        {
            return false;
        }
        VipOffers.Today++;

        UIPackageNewSubScription.Show(UnaskedOffers.Listen(UIPackageNewSubScription.c_name) + (static () =>
        {
            Profile.NeedShowVIP = Profile.FinishRoleUpGradeTutorialShowVip = false;
            PlayerUtils.Save(DailyGiftNextKey, UnaskedOffers.MayCome(DailyAdRewardUI.c_name));
        }));
        return true;
    }

    private static bool ShowDailyAdUI()
    {
        if (!PlayerUtils.GetBool(DailyGiftNextKey) || !DailyAdRewardUI.IsDue || !UnaskedOffers.MayCome(DailyAdRewardUI.c_name))
        {
            return false;
        }
        PlayerUtils.Save(DailyGiftNextKey, false);
        DailyAdRewardUI.Show(UnaskedOffers.Listen(DailyAdRewardUI.c_name));
        return true;
    }

    /// <summary>Draws once a day, after the third run, whether there is a surprise.</summary>
    private static bool ShowADBoxUI()
    {
        if (Profile.todayEnterGameTimes < ThirdRun || Surprises.Today > 0
            || !UnaskedOffers.MayCome(ADBoxUI.c_name, hasDoor: false))
        {
            return false;
        }
        Surprises.Today++;
        return Chance.HappensInPercent(SurpriseChance) && ADBoxUI.Show(UnaskedOffers.Listen(ADBoxUI.c_name));
    }
}
