namespace Tumbleway.Game;

/// <summary>The result of an endless run: the hero cheers, the figures count up, and a video doubles the coins.</summary>
public sealed class UIGameOver : Panel<UIGameOver>, IPreviewed
{
    public const string c_name = "UIGameOver";

    private const int BannerPosition = 100;
    private const int DepthAboveTop = 200;

    /// <summary>Below this share of the best score nobody cheers.</summary>
    private const float PoorShare = 0.3f;

    /// <summary>Seconds after which what was found has been counted, and flies to the purse.</summary>
    private const float Counting = 1;

    public UITextAdd m_textCoin = null!;
    public UITextAdd m_textDistance = null!;
    public UITextAdd m_textScore = null!;
    public Label txt_ScoreAdd = null!;
    public Label txt_CoinAdd = null!;
    public Label Headline = null!;
    public Label BestScore = null!;

    /// <summary>Shown only if the run found diamonds.</summary>
    public Label Diamonds = null!;

    /// <summary>Doubles the coins for a video: a small door, as the fall has just offered one.</summary>
    public SceneObject videoButton = null!;

    /// <summary>Doubles them for nothing, until it has been pressed once.</summary>
    public SceneObject GuidDouble = null!;

    /// <summary>Leaves that behind. Whoever taps on sees it for as long as who waits, from the first count on.</summary>
    public Takes WayOn = null!;

    /// <summary>Points at the leaderboard.</summary>
    public SceneObject ImgFinger = null!;

    public SceneObject ClubButton = null!;

    /// <summary>An offer with one of its pictures, where the profile has such offers switched on.</summary>
    public SceneObject pushBtn = null!;

    public SceneObject[] pushIcon = [];

    /// <summary>Comes with a new best score, once that has been counted.</summary>
    public SceneObject RecordShow = null!;

    public SkateboardRewards BoardRewards = null!;
    public StageFilm Stage = null!;

    /// <summary>Seconds from the opening to the first count, to the count of the coins, and to the toy.</summary>
    public float ScoreDelay = 0.4f;

    public float CoinDelay = 1.2f;
    public float boxShowTime = 2;

    /// <summary>Still on the board, and not yet in the purse.</summary>
    private int coinsToSend;

    /// <summary>Somebody has pressed before all was counted.</summary>
    private bool isHurried;

    public static bool isVideoMulity => RunSettlement.IsDoubled;

    private static LTUIInterface Run => LTUIInterface.instance;
    private static int CoinFactor => isVideoMulity ? 2 : 1;

    /// <summary>A new best score gets its show first, which then leads here.</summary>
    public static void Show()
    {
        // A new best score and its prize are saved as one.
        using var together = Settings.Together();
        RunSettlement.Settle();
        if (HighScoreScene.instance is { } show && RunSettlement.TakeShow())
        {
            show.ShowHighScoreScene();
            return;
        }

        Run.mInf?.PrepareNormalGround();
        UniversalVideoManager.HideBanner();
        UniversalVideoManager.ShowBanner(BannerPosition);
        GameHelper.ShowPanelPoor<UIGameOver>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).init();
        Readiness.Show(instance!.CoinDelay, static () => instance.isHurried = true);
        WordTaskManger.instance.ShowTip();
        Material.Globals.SetNumber("_CurvatureX", 0);
        Material.Globals.SetNumber("_CurvatureY", 0);
    }

    public void init()
    {
        var (score, best) = (GameDataManager.getVali(G_DataType.Score_Game), DataController.instance.HighBestScore);
        Headline.Text = RunSettlement.IsRecord ? "ResultRecord" : score < PoorShare * best ? "LevelTried" : "ResultCheer";
        BestScore.Text = GameHelper.Format("ResultBest", DataController.instance.HighBestScore);
        foreach (var counter in (UITextAdd[])[m_textScore, m_textDistance, m_textCoin])
        {
            counter.init(0);
        }
        txt_ScoreAdd.Owner.Active = txt_CoinAdd.Owner.Active = false;
        Diamonds.ShowBonus(GameDataManager.getVali(G_DataType.Diamond_Collectdion));
        var canDouble = !isVideoMulity && Run.GetPlayerSingleRoundCurrencyWithAdd() > 0;
        GuidDouble.Active = canDouble && ResultGuides.OwesDoubling;
        WayOn.Ends = Stake.None;
        videoButton.Active = canDouble && !GuidDouble.Active && ResultGuides.MayOfferVideo
            && UniversalVideoManager.isAdsOpen(CommonVideoType.DoubleReward);
        ImgFinger.Active = ResultGuides.PointAtRank();
        ClubButton.Active = VIPManager.IsWithinReach;
        pushBtn.Active = DataController.instance.isOpenPush;
        var picture = Chance.Range(0, pushIcon.Length);
        foreach (var (index, icon) in pushIcon.Index())
        {
            icon.Active = index == picture;
        }
        RecordShow.Active = false;
        (coinsToSend, isHurried) = (Run.GetPlayerSingleRoundCurrencyWithAdd(), false);
        BoardRewards.InitSkateBoardRewardData();
        Stage.Show(toyDelay: boxShowTime);

        MusicManager.instance.PlayEnding("gameoverClip");
        MusicManager.instance.PlayAudioNew($"GameOverResult{GameDataManager.getCurrentRoleIndex() + 1}");
        this.RestartRoutine(CountUp());
    }

    public void OnClickVideobtn() => UniversalVideoManager.PlayVideo(CommonVideoType.DoubleReward, 0, 0, OnResult);

    public void OnClickTutorialBtn()
    {
        using var together = Settings.Together();
        OnResult(true);
        ResultGuides.TakeDoubling();
    }

    public void OnclickRankUI()
    {
        ImgFinger.Active = false;
        ResultGuides.OpenRank();
    }

    public void OnClickVIP() => UIVIP.Show();

    public void OnClickPush() => PackagePushManage.Show(TypePos.ReviveToResult);

    public void PlayroleSound() => MusicManager.instance.PlayHighScore();

    public void OnResult(bool result)
    {
        if (result && RunSettlement.Double())
        {
            UIManager.instance.Prizes.Send(
                Sprite.Find("coin"), Run.GetPlayerSingleRoundCurrency(), (GuidDouble.Active ? GuidDouble : videoButton).Layout(),
                m_textCoin.Owner.Child("Icon")!);
            videoButton.Active = GuidDouble.Active = false;
            WayOn.Ends = Stake.None;
            coinsToSend += Run.GetPlayerSingleRoundCurrencyWithAdd();
            UIManager.instance.Prizes.Await((int)ItemID.Coin, coinsToSend);
            this.CallAfter(PrizeStage.Flight, CountCoins);
            BoardRewards.ShowDoubled();
        }
    }

    /// <summary>The way on and the back key: both lead to the hub.</summary>
    public void OnClose()
    {
        DataController.instance.GameOverTimes++;
        close();
    }

    public void close()
    {
        RoleManager.instance.curFreeRoleID = 0;
        this.CancelAllCalls();
        GameHelper.HidePanelPoor(c_name);
        Run.mInf?.EndGame();
        Run.GotoMenuScene(MenuTarget.HubAfterResult);

        // Only now: the hub opens on the hero who helped.
        GameRunUI.instance.OrNull()?.ResetHelpRoleData();
    }

    void IPreviewed.Preview()
    {
        RunExample.Fill();
        Show();
    }

    private IEnumerator<Wait> CountUp()
    {
        yield return Wait.Until(() => isHurried, ScoreDelay);
        WayOn.Ends = GuidDouble.Active ? Stake.Sight : Stake.None;
        m_textScore.init(Run.GetPlayerRunScore(), ResultType.Score);
        m_textDistance.init((int)DynamicData.RunDistance, ResultType.Distance);
        txt_ScoreAdd.ShowBonus(Run.GetPlayerRunScoreAdd());
        MusicManager.PlayOneShotUI("count");

        yield return Wait.Until(() => isHurried, CoinDelay - ScoreDelay);
        if (RunSettlement.IsRecord)
        {
            RecordShow.Active = true;
            PlayroleSound();
            MusicManager.PlayOneShotUI("newBest");
        }
        CountCoins();
        yield return Wait.For(BoardRewards.SkateBoardAni());
    }

    private void SendHome()
    {
        UIManager.instance.Prizes.SendCounted((int)ItemID.Coin, coinsToSend, m_textCoin.Owner.Child("Icon")!);
        coinsToSend = 0;
    }

    /// <summary>From what stands there. Whoever doubles the coins at once sees them counted together.</summary>
    private void CountCoins()
    {
        m_textCoin.init(Run.GetPlayerSingleRoundCurrency() * CoinFactor, ResultType.Coin, m_textCoin.m_numberTemp);
        txt_CoinAdd.ShowBonus(Run.GetPlayerSingleRoundCurrencyAdd() * CoinFactor);
        this.RestartRoutine(MusicManager.instance.playCoinDingDingDing());
        this.CancelCall(nameof(SendHome));
        this.CallAfter(Counting, SendHome);
    }
}
