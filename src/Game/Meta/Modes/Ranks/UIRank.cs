namespace Tumbleway.Game;

/// <summary>
/// The leaderboard: the first three on the podium and below it, everybody else in a list, and the player's own place. Each row has its prize.
/// </summary>
public sealed class UIRank : Panel<UIRank>, IPreviewed
{
    public const string c_name = "UIRank";

    private const int Depth = 500;
    private const int DepthAboveTop = 100;

    /// <summary>Of the rows that show at once, the player's comes second.</summary>
    private const int RowsAbove = 1;

    /// <summary>What the player's place takes off the list while it is told below.</summary>
    private const float OwnHeight = 116;

    /// <summary>It was opened from the result of a run.</summary>
    public static bool m_isClose;

    /// <summary>The first three places, which are always seen.</summary>
    public List<UIRankItem> RankItemTop = [];

    /// <summary>For everybody else, in a list.</summary>
    public Template Row = null!;

    public SceneObject transItemFather = null!;
    public ScrollView RankScrollRect = null!;

    /// <summary>The wall of the list.</summary>
    public LayoutRect Others = null!;

    /// <summary>The player's place, while the own row is out of sight.</summary>
    public SceneObject Own = null!;

    public Label textMyRank = null!;
    public Label textMyScore = null!;
    public Label myName = null!;
    public Image myAvatar = null!;

    /// <summary>In place of the score, until there is one.</summary>
    public Button Run = null!;

    public Button Close = null!;
    public Label remainTimeText = null!;
    public Podium Podium = null!;

    private static CallBack_Void? whenClosed;

    private readonly List<UIRankItem> m_RankItemList = [];
    private LayoutRect? ownRow;
    private float intervalTimer;
    private string shownTime = "";

    private static DataController Profile => DataController.instance;
    private static GameRankMgrInterface Board => Profile.RankMgr!;

    /// <param name="isChangeName">Asks for the player's name first, if there is none yet. A prize that waits comes before any form.</param>
    /// <param name="closed">Called once, when the player leaves the leaderboard.</param>
    public static void Show(bool isClose, bool isChangeName, CallBack_Void? closed = null)
    {
        m_isClose = isClose;
        whenClosed = closed ?? (isChangeName ? null : whenClosed);
        if (isChangeName && !UIChangeNameP.IsNamed && !RankPrizes.IsDue)
        {
            UIChangeNameP.Show(isClose);
            return;
        }

        var screen = GameHelper.ShowPanelPoor<UIRank>(c_name, Math.Max(Depth, UIManager.instance.GetTopPanelZ() + DepthAboveTop));
        ResultGuides.NoteRankSeen();
        screen.Refresh();
        screen.ShowOwnRow();
    }

    /// <summary>Settles the places if it is time, and draws everybody anew.</summary>
    public void Refresh()
    {
        intervalTimer = 0;
        Board.GetRankList(KeepDaysBest);
        var paid = RankPrizes.Pay();
        GetRank();
        if (paid is var (place, prizes))
        {
            UIRankPrizes.Show(place, prizes);
        }
    }

    public void OnClickInstruction() => UIRankRegular.Show();

    public void OnClickRun() => RunStart.LeaveForTheRoad();

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        (var callback, whenClosed) = (whenClosed, null);
        callback?.Invoke();
        if (m_isClose)
        {
            StageFilm.Stage?.ShowTeam();
        }
        if (UIMain.instance.OrNull() is { IsLive: true } hub)
        {
            hub.Buttons.Redraw();
        }
    }

    void IPreviewed.Preview()
    {
        RandomRankManager.instance.InitData();
        Profile.HighScoreWithRank = 9000;
        Show(false, false);
    }

    protected override void Activated() => MusicManager.instance?.PlayAudioNew(c_name);

    protected override void Step()
    {
        TellOwnPlace();
        if ((intervalTimer += Clock.Delta) > Profile.RankRefreshInterval)
        {
            Refresh();
        }
        if (Clock.StepCount % Clock.StepsPerSecond == 0)
        {
            ShowTimeLeft();
        }
    }

    /// <summary>A score that the list has lost is entered again.</summary>
    private static void KeepDaysBest()
    {
        if (Board.MyRankData is { } mine && mine.Score < Profile.HighScoreWithRank)
        {
            BriscoLog.Log("检查本地存有更高的分数！！！");
            Board.SetRankList(Profile.HighScoreWithRank, mine.HeadIcon,
                () => Board.GetRankList(() => Board.SaveCurMyRankIndex(Profile.HighScoreWithRank)));
        }
    }

    private void GetRank()
    {
        var entries = Board.RankDataList;
        while (RankItemTop.Count + m_RankItemList.Count < entries.Count)
        {
            m_RankItemList.Add(Row.Copy(transItemFather).Require<UIRankItem>());
        }
        foreach (var (index, (row, entry)) in RankItemTop.Concat(m_RankItemList).Zip(entries).Index())
        {
            row.Refresh(entry, index + 1);
            ownRow = entry.IsMy ? row.Owner.Layout() : ownRow;

            // Who hasn't run yet has no place: the line below the list says so.
            row.Owner.Active = !entry.IsMy || (int)entry.Score != 0;
        }
        foreach (var (index, entry) in entries.Take(Podium.Slots.Count).Index())
        {
            Podium.Stand(index, entry.IsMy ? RoleManager.instance.ICurrentID : RandomRankManager.FolkOf(entry.HeadIcon));
        }

        var place = GameRankManager.GetMyRank(entries);
        if (place > 0 && entries[place - 1] is var mine)
        {
            var hasScore = (int)mine.Score != 0;
            textMyRank.Text = hasScore ? $"{place}" : GameHelper.GetStrByKey("KeyNoRankData");
            textMyScore.Text = hasScore ? $"{(int)mine.Score}" : "";
            Run.Owner.Active = !hasScore;
            myName.Text = UIChangeNameP.ShownName;
            GameHelper.SetSpriteCustom(myAvatar, hasScore ? mine.HeadIcon : GameRankManager.HeroIcon);
        }
        ShowTimeLeft();
    }

    /// <summary>Nobody stands there twice.</summary>
    private void TellOwnPlace()
    {
        var isInSight = ownRow is { Owner.IsActiveInWorld: true } && (!ownRow.Owner.IsWithin(Others.Owner) || IsInList(ownRow.CanvasBounds));
        if (Own.Active == isInSight)
        {
            Own.Active = !isInSight;
            Others.Margins += new Vector4(0, 0, 0, isInSight ? -OwnHeight : OwnHeight);
        }
    }

    private bool IsInList(Rect row) => RankScrollRect.Layout.CanvasBounds is var list && row.Min.Y >= list.Min.Y && row.Max.Y <= list.Max.Y;

    /// <summary>Who hasn't run yet sees the best.</summary>
    private void ShowOwnRow()
    {
        transItemFather.Require<LineUp>().Arrange();
        var place = Run.Owner.Active ? 0 : GameRankManager.GetMyRank(Board.RankDataList);
        var step = RankScrollRect.Content!.Size.Y / Math.Max(1, m_RankItemList.Count);
        RankScrollRect.JumpTo(new Vector2(0, step * Math.Max(0, place - 1 - RankItemTop.Count - RowsAbove)));
    }

    private void ShowTimeLeft()
    {
        var left = ProfileValues.ReadTime(Profile.NextRankRefresh) - Clock.Now;
        if (left >= TimeSpan.Zero && UIPackageNewSubScription.TimeLeft(left.Value) is var text && text != shownTime)
        {
            remainTimeText.Text = shownTime = text;
        }
    }
}
