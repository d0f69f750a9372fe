namespace Tumbleway.Game;

/// <summary>
/// The leaderboard, which lies on this device only. The toys keep their names and scores for good; the player's entry has the
/// best run since eight in the morning, when the places are settled.
/// </summary>
public sealed class GameRankManager : GameRankMgrInterface
{
    public const int NeedRankCount = 20;
    public const string RankScoreFileName = "RankScore";

    /// <summary>What the toys have scored if there is no table.</summary>
    private static readonly (int Least, int Step) PlainScores = (1000, 50);

    private readonly GameRankRewardManager GameRankRewardMgr = new();
    private List<RankScore> rankScores = [];

    private GameRankManager()
    {
        GameRankRewardMgr.LoadConfig();
        LoadRankScoreCfg();
    }

    public bool IsGetSuccess { get; private set; }
    public GameRankData? MyRankData { get; private set; }
    public List<GameRankData> RankDataList { get; private set; } = [];
    public int Preiod => 0;

    /// <summary>The chosen hero's face.</summary>
    public static string HeroIcon => ItemManager.instance.GetItem(RoleManager.instance.ICurrentID).spriteName;

    private static DataController Profile => DataController.instance;

    /// <summary>The one that the profile keeps, ready for use.</summary>
    public static GameRankMgrInterface Create() => new GameRankManager();

    /// <summary>From 1; 0 if the player isn't in the list.</summary>
    public static int GetMyRank(List<GameRankData> list) => list.FindIndex(entry => entry.IsMy) + 1;

    public GameRankReward? GetRankRewardByRankNum(int rankNum) => GameRankRewardMgr.GetRankRewardByRankNum(rankNum);

    public void GetRankList(Action? getSuccess)
    {
        IsGetSuccess = false;
        if (!Load())
        {
            Create(NeedRankCount);
        }
        Sort();
        IsGetSuccess = true;
        getSuccess?.Invoke();
    }

    public void SetRankList(float score, string headIcon, Action? callBack)
    {
        foreach (var entry in Mine())
        {
            (entry.Score, entry.HeadIcon) = (score, headIcon);
        }
        Save();
        callBack?.Invoke();
    }

    public void SendLoadingFinish() => Profile.RefreshRankData();

    public void SubmitScore_GameOver(int score, int metres)
    {
        using var together = Settings.Together();
        Profile.HighDistanceWithRank = Math.Max(Profile.HighDistanceWithRank, metres);
        SubmitScore(score, HeroIcon, null);
    }

    /// <summary>Only a better score than the day's best changes anything, and calls back.</summary>
    public void SubmitScore(int score, string headIcon, Action? callBack)
    {
        using var together = Settings.Together();
        if (!IsGetSuccess)
        {
            // A run that is paid at the start comes before the list is read.
            GetRankList(null);
        }

        // Whoever runs before looking at yesterday's place keeps that, and begins the new day with this run.
        RankPrizes.Settle();
        if (Profile.HighScoreWithRank >= score)
        {
            return;
        }
        Profile.HighScoreWithRank = score;
        SetRankList(score, headIcon, () => GetRankList(() =>
        {
            SaveCurMyRankIndex(score);
            callBack?.Invoke();
        }));
    }

    public void SaveCurMyRankIndex(int myScore)
    {
        Profile.CurMyRankIndex = GetMyRank(RankDataList);
        BriscoLog.Log("存储本地存档 我的排名{0}！", Profile.CurMyRankIndex);
    }

    /// <summary>A new day begins: the player's score starts again.</summary>
    public void ClearMyRankData()
    {
        using var together = Settings.Together();
        foreach (var entry in Mine())
        {
            entry.Score = 0;
        }
        Sort();
        Save();
        SaveCurMyRankIndex(0);
    }

    private static object? Read(string text, string key)
    {
        var value = Json.Parse(text);
        if (value is null && text.Length > 0)
        {
            BriscoLog.Error($"排行榜数据解析失败: {key}, {SettingsJournal.FileName}");
        }
        return value;
    }

    private void LoadRankScoreCfg()
    {
        if (FileUtil.LoadRows<RankScore>(RankScoreFileName, _ => LoadRankScoreCfg()) is [_, ..] rows)
        {
            rankScores = rows;
        }
        else
        {
            BriscoLog.Error("加载配置文件出错");
        }
    }

    /// <summary>The player's entry is kept twice: alone, and in the list.</summary>
    private IEnumerable<GameRankData> Mine() =>
        RankDataList.Where(entry => entry.IsMy).Append(MyRankData).OfType<GameRankData>().Distinct();

    /// <summary>Where scores are equal, the player stands before the toys.</summary>
    private void Sort() => RankDataList = [.. RankDataList.OrderByDescending(entry => entry.Score).ThenByDescending(entry => entry.IsMy)];

    /// <returns>False if there is no list, or a damaged one.</returns>
    private bool Load()
    {
        RankDataList = [.. ((Read(Profile.GameRankData, nameof(Profile.GameRankData)) as List<object?>) ?? [])
            .Select(GameRankData.DictToGameRankData).OfType<GameRankData>()];
        MyRankData = GameRankData.DictToGameRankData(Read(Profile.MyGameRankData, nameof(Profile.MyGameRankData)));
        return MyRankData is not null && RankDataList.Count == NeedRankCount + 1 && RankDataList.Count(entry => entry.IsMy) == 1;
    }

    /// <summary>Makes the list anew, with nobody in it twice. The day's best run still counts.</summary>
    private void Create(int rivals)
    {
        using var together = Settings.Together();
        MyRankData = new GameRankData(headIcon: HeroIcon, score: Profile.HighScoreWithRank, isMy: true);
        var names = RandomRankManager.instance.randoms.ToArray();
        Chance.Source.Shuffle(names);
        var faces = DrawFaces(rivals);
        RankDataList =
            [.. Enumerable.Range(0, rivals).Select(index => CreatFakeRankData(names[index % names.Length], faces[index], index)), MyRankData];
        Save();
        if (ProfileValues.ReadTime(Profile.NextRankRefresh) is null)
        {
            Profile.CheckWeeklyThursRefresh();
        }
    }

    /// <summary>No three neighbours, as those on the podium, look alike.</summary>
    private static List<string> DrawFaces(int count)
    {
        List<string> faces = [];
        while (faces.Count < count)
        {
            if (RandomRankManager.instance.GetRandomIcon() is var face && !faces.TakeLast(2).Contains(face))
            {
                faces.Add(face);
            }
        }
        return faces;
    }

    private GameRankData CreatFakeRankData(string name, string face, int index) => new(name, face, FirstScoreOf(index));

    private int FirstScoreOf(int index) =>
        rankScores.Count < NeedRankCount ? PlainScores.Least + PlainScores.Step * index : rankScores[index].Score;

    private void Save()
    {
        using var together = Settings.Together();
        Profile.GameRankData = Json.Write(RankDataList.ConvertAll(entry => entry.GameRankDataToDict()));
        if (MyRankData is not null)
        {
            Profile.MyGameRankData = Json.Write(MyRankData.GameRankDataToDict());
        }
    }
}
