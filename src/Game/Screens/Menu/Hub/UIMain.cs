namespace Tumbleway.Game;

/// <summary>
/// The hub between runs. It opens and closes, and keeps its parts in step: <see cref="HeroCarousel"/>, <see cref="HeroSale"/>,
/// <see cref="HeroMoods"/>, <see cref="HubButtons"/>, <see cref="HubGuide"/> and <see cref="RunStart"/> stand on the same object.
/// </summary>
public sealed class UIMain : Panel<UIMain>, IPreviewed
{
    public const string c_name = "UIMain";

    /// <summary>As a place on the carousel: the hero whom the player chose last.</summary>
    public const int ChosenHero = -1;

    private const int BannerPosition = 100;

    public HeroCarousel Carousel = null!;
    public HeroMoods Moods = null!;
    public HubButtons Buttons = null!;
    public HubGuide Guide = null!;
    public HeroSale Sale = null!;

    /// <summary>The hero on the carousel while the hub is open, otherwise the chosen one.</summary>
    public static int s_roleItemID =>
        instance.OrNull() is { IsLive: true } hub ? hub.Carousel.m_roleAttr.itemID : RoleManager.instance.ICurrentID;

    /// <summary>A scene that skips the first run's lesson never reports its end, so that counts as well.</summary>
    public static bool IsPastFirstLesson => DataController.instance.isForceTutorialEnd || Gameplay?.isInTurial() != true;

    /// <summary>The place on the carousel, if one stands there who can't run yet.</summary>
    private static int? LockedFriend =>
        instance.OrNull()?.Carousel.m_roleAttr is { } shown && !shown.isGet() ? shown.showIndex : null;

    /// <summary>Null while no scene with a road is loaded.</summary>
    internal static UIInterface? Gameplay => LTUIInterface.instance.mInf;

    /// <summary>
    /// Back from a screen that the hub has opened. Whoever closes one finds no offer behind it, and still the friend at whom they looked. If a new
    /// day has come meanwhile, they arrive anew, with what the last one has left.
    /// </summary>
    public static void ShowAgain() => ShowAgain(null);

    /// <param name="place">Of somebody else on the carousel, from 1.</param>
    public static void ShowAgain(int? place) => Show(
        isShowUnlock: true, place ?? LockedFriend ?? ChosenHero, RoleAni.Select,
        isSkipAnim: false, isUIGameover: false, openRankUI: !DataController.instance.IsNewDay);

    /// <summary>Whoever comes from a run finds the hero who ran, not a friend at whom they looked before.</summary>
    public static void ForgetFriend()
    {
        if (LockedFriend is not null)
        {
            instance!.Carousel.m_roleIndex = HeroSale.OwnHero.showIndex;
        }
    }

    /// <param name="index">The place on the carousel, from 1, or <see cref="ChosenHero"/>.</param>
    /// <param name="openRankUI">The leaderboard or another screen is about to cover the hub, or has just done so: no offer comes up.</param>
    public static void Show(bool isShowUnlock, int index, RoleAni roleAni, bool isSkipAnim, bool isUIGameover, bool openRankUI)
    {
        DataController.instance.FollowCalendar();
        var hub = GameHelper.ShowPanelPoor<UIMain>(c_name);
        if (isUIGameover)
        {
            HubOffers.NoteGoodRun();
        }
        if (!openRankUI)
        {
            hub.Buttons.CloseSheets();
        }

        GameDataManager.SetGameMode((int)GameModel.None);
        var home = index == ChosenHero ? HeroSale.OwnHero.showIndex : index;
        DataController.instance.ShowInitRole(isShowUnlock, HelperToMeet()?.showIndex ?? home, roleAni);
        Gameplay?.ShowSelectScene(true, CameraType.Hero);
        Gameplay?.ChangeModeByGameMode();
        UIModelShow.Hide();
        hub.init(GameDataManager.getCurrentRoleIndex() + 1, isSkipAnim);
        if (!openRankUI)
        {
            // From the title or a run one goes on without looking.
            KeyboardControl.Arrive();
        }
        FairPrize.PayAll();
        var kept = RunSettlement.PayKept();
        if (!openRankUI && !RunStart.IsLeaving && LeftPrizes.Pay(kept) is var (deeds, prizes))
        {
            UILeftPrizes.Show(deeds, prizes);
        }
        else if (kept.Count > 0)
        {
            UIKeptRun.Show(kept);
        }
        else if (IsPastFirstLesson && !openRankUI && !RunStart.IsLeaving && !WordTaskManger.instance.ShowTip() && !hub.Guide.isTutorialIng)
        {
            hub.RestartRoutine(HubOffers.ComeToWhoRests(hub, isBackFromGame: isUIGameover));
        }
        UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.Hub);
    }

    public static void Hide()
    {
        GameHelper.HidePanelPoor(c_name);
        UniversalVideoManager.HideBanner();
        UIModelShow.Hide();
    }

    public void close(CallBack_Void? callback)
    {
        Hide();
        callback?.Invoke();
    }

    /// <param name="isRefreshMusicLock">The hero will say hello again.</param>
    public void Refresh(bool isRefreshMusicLock = true)
    {
        HubOffers.refreshBoxTutorial();
        Carousel.Redraw();
        Buttons.Redraw();
        Moods.Restart(isRefreshMusicLock);
    }

    public void SubscribeRefresh() => Refresh(isRefreshMusicLock: false);

    void IPreviewed.Preview()
    {
        Unfolding.ShowAll();
        init(1, isSkipAnim: true);
    }

    protected override void Activated()
    {
        HubOffers.RunMissionEndCallback();
        UniversalVideoManager.ShowBanner(BannerPosition);
        this.RefreshEvery(1, WelcomeNewDay);
    }

    /// <summary>The friend who helped in the last run, if they could join now. Nobody comes home to one who can't.</summary>
    private static RoleAttr? HelperToMeet() =>
        GameRunUI.instance.OrNull() is { curGameFirstHelpRoleIndex: >= 0 and var helper }
        && RoleManager.instance.getRoleAttrsByIndex(helper + 1) is { } role && GameHelper.isUnlockDontPay(role) ? role : null;

    /// <summary>Whoever left the game open over night finds the hub as if they had just come, with what the last day has brought.</summary>
    private void WelcomeNewDay()
    {
        if (DataController.instance.IsNewDay && UIManager.instance.GetTopPanel() == Owner && !Buttons.IsCovered)
        {
            Show(isShowUnlock: true, ChosenHero, RoleAni.Select, isSkipAnim: false, isUIGameover: false, openRankUI: false);
        }
    }

    private void init(int index, bool isSkipAnim)
    {
        DataController.instance.SaveGameData();
        Carousel.m_roleIndex = index;
        Carousel.NoteCompanion();
        Moods.Arrive(isSkipAnim);
        Refresh();
        Guide.Arrive();
    }
}
