namespace Tumbleway.Game;

/// <summary>The result of a race: all three cheer on the podium. The prize was paid at the line, and a video pays it once more.</summary>
public sealed class PKGameOver : Panel<PKGameOver>, IPreviewed
{
    public const string c_name = "PKRunGameOver";

    private const int DepthAboveTop = 200;
    private const int Runners = 3;

    /// <summary>Until podium, times and prize are there.</summary>
    private const float SecondsToArrive = 1;

    /// <summary>An item and its count, joined by "_".</summary>
    public string Rank1Reward = "";

    public string Rank2Reward = "";
    public string Rank3Reward = "";
    public Image rewatdItem = null!;
    public Label rewardCount = null!;

    /// <summary>The coins from the way, which come on top of the prize.</summary>
    public SceneObject Found = null!;

    public Label Headline = null!;
    public Podium Podium = null!;
    public List<UIRaceRow> Rows = [];
    public SceneObject VideoBtn = null!;
    public SceneObject Answers = null!;
    public Confetti Joy = null!;

    /// <summary>What is shown after a race that was run to its end, and after a fall.</summary>
    public SceneObject Succeed = null!;

    public SceneObject Failed = null!;
    public HeroPortrait m_modelRole = null!;
    public UITextAdd Distance = null!;
    public UITextAdd Coins = null!;

    /// <summary>Three for each win, two for a second place, one for a third.</summary>
    public static int PKTotalScore
    {
        get => PlayerUtils.GetInt("THISPKTotalScore");
        set => PlayerUtils.Save("THISPKTotalScore", value);
    }

    private static int CoinsFound => LTUIInterface.instance.GetPlayerSingleRoundCurrencyWithAdd();

    /// <summary>1 to 3.</summary>
    public int CurPlayerRank { get; private set; }

    /// <summary>The place is decided: it is counted and paid, whatever happens before the podium shows.</summary>
    public static void GivePrize(int rank)
    {
        using var together = Settings.Together();
        PKTotalScore += Runners + 1 - rank;
        DataController.instance.AchievementMgr?.UpdateAchieve(AchievementType.RaceVictory, 0, rank == 1 ? 1 : 0);
        Content.Borrow<Template>($"UI/{c_name}")!.Root.Require<PKGameOver>().OnGetReward(rank);
        RunSettlement.Keep();
    }

    /// <param name="order">The heroes' indexes, from the first place; empty for a race that was given up.</param>
    /// <param name="times">Seconds from the start to the line.</param>
    public static void Show(IReadOnlyList<int> order, int playerRank, IReadOnlyList<string> names, IReadOnlyList<float> times)
    {
        PauseUI.instance.OrNull()?.OnHide();
        if (order.Count == 0)
        {
            RunSettlement.Settle();
            Leave();
            return;
        }

        var panel = Open(hasFinished: true);
        panel.CurPlayerRank = playerRank;
        RunSettlement.Settle();
        panel.SucRefresh(order, names, times);
        MusicManager.instance.PlayEnding(playerRank == 1 ? "PKGameOver" : "raceNextTime");
    }

    /// <summary>For who has fallen, and doesn't get up again: how far it went, and what stays.</summary>
    public static void ShowFall()
    {
        PauseUI.instance.OrNull()?.OnHide();
        RunSettlement.Settle();
        Open(hasFinished: false).FailedRefresh();
        MusicManager.instance.PlayEnding("UIResurrection");
    }

    /// <summary>Minutes, seconds and thousandths, as in "01:15.050".</summary>
    public static string sec_to_hms(float duration) =>
        TimeSpan.FromMilliseconds(Math.Round(duration * 1000.0)).ToString(@"mm\:ss\.fff");

    /// <summary>The continue button and the back key.</summary>
    public void OnClose()
    {
        if (!Succeed.Active)
        {
            Leave();
        }
        else if (Answers.Active)
        {
            // The counter comes in where the headline stands.
            Answers.Active = Headline.Owner.Active = false;
            var (itemId, count) = RewardOf(CurPlayerRank);
            UIManager.instance.Prizes.SendCounted((int)ItemID.Coin, CoinsFound, Found.Child("Icon")!);
            UIManager.instance.Prizes.Send(itemId, count, rewatdItem.Layout);
            this.StartRoutine(LeaveLater());
        }
    }

    public void FailedCLose() => Leave();

    public void OnClickVideoBtn() => UniversalVideoManager.PlayVideo(CommonVideoType.DoubleReward, 0, 0, wasWatched =>
    {
        if (wasWatched && VideoBtn.Active)
        {
            VideoBtn.Active = false;
            OnGetReward(CurPlayerRank);
            ShowReward(2);
            var (itemId, count) = RewardOf(CurPlayerRank);
            GameHelper.ShowGain(itemId, count, from: rewatdItem.Owner);
        }
    });

    /// <summary>Who came first is told so, and who stumbled on the way, what it takes.</summary>
    public static string WordOf(int place) => place == 1
        ? GameHelper.GetStrByKey("RaceWon")
        : GameHelper.Format(DynamicData.Stumbles > 0 ? "RaceStumbled" : "RacePlace", place);

    void IPreviewed.Preview()
    {
        (CurPlayerRank, DynamicData.Stumbles) = (2, 3);
        SucRefresh([2, 0, 4], ["Bolino", "", "Tazumi"], [74.93f, 75.05f, 75.2f]);
    }

    private static PKGameOver Open(bool hasFinished)
    {
        var panel = GameHelper.ShowPanelPoor<PKGameOver>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (panel.Succeed.Active, panel.Failed.Active) = (hasFinished, !hasFinished);
        Readiness.Show(SecondsToArrive);
        return panel;
    }

    private static IEnumerator<Wait> LeaveLater()
    {
        yield return Wait.RealSeconds(UIManager.instance.Prizes.SecondsLeft);
        Leave();
    }

    private static void Leave()
    {
        RoleManager.instance.curFreeRoleID = 0;
        GameHelper.HidePanelPoor(c_name);
        LTUIInterface.instance.mInf?.EndGame();
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterResult);
    }

    private void FailedRefresh()
    {
        m_modelRole.Show(GameDataManager.getCurrentRoleId());
        Distance.init((int)DynamicData.RunDistance, ResultType.Distance);
        Coins.init(CoinsFound, ResultType.Coin);
    }

    private (int ItemId, int Count) RewardOf(int rank) =>
        NumberList.Parse<int>(rank switch { 1 => Rank1Reward, 2 => Rank2Reward, _ => Rank3Reward }, separator: '_') is [var item, var count]
            ? (item, count)
            : default;

    private void OnGetReward(int rank)
    {
        var (itemId, count) = RewardOf(rank);
        ItemManager.instance.AddItem(itemId, count);
    }

    private void ShowReward(int mul)
    {
        var (itemId, count) = RewardOf(CurPlayerRank);
        GameHelper.SetSpriteCustom(rewatdItem, ItemManager.instance.GetItem(itemId).spriteName);
        rewardCount.SetNumber(count * mul, "+");
        rewardCount.Owner.GetInParents<Hop>()?.Play();
    }

    private void SucRefresh(IReadOnlyList<int> order, IReadOnlyList<string> names, IReadOnlyList<float> times)
    {
        Headline.Text = WordOf(CurPlayerRank);
        Found.Active = CoinsFound > 0;
        Found.Child("Text")!.Require<Label>().SetNumber(CoinsFound, "+");
        ShowReward(1);
        Answers.Active = Headline.Owner.Active = true;
        VideoBtn.Active = UniversalVideoManager.isAdsOpen(CommonVideoType.DoubleReward);

        // What was found on the way isn't doubled.
        VideoBtn.Child("Text")!.Require<Label>().SetNumber(RewardOf(CurPlayerRank).Count, "+");
        foreach (var (index, row) in Rows.Index())
        {
            var isMine = index == CurPlayerRank - 1;
            Podium.Stand(index, RoleManager.ItemIdOf(order[index]), "Cheer");
            row.Refresh(isMine, isMine ? RaceNames.Player : names[index], sec_to_hms(times[index]));
        }
        Joy.Play();
    }
}
