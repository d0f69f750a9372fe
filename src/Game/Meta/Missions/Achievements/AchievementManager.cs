namespace Tumbleway.Game;

/// <summary>
/// The achievements, which last, and the daily tasks, of which each day brings a few. During a run the counts stay in memory, and
/// the end of the run saves them; in the menus each count is saved at once.
/// </summary>
public sealed class AchievementManager : IAchievementManager
{
    private const string Achievements = "Achievements";
    private const string DailyAchievements = "Achievements_Daily";
    private const int TasksPerDay = 5;

    private readonly Dictionary<int, AchievementData> configs;
    private readonly Dictionary<int, AchievementDailyData> dailyConfigs;
    private readonly LocalSaveHandler SaveHandler = new();
    private readonly Dictionary<int, AchievementUIData> achievements = [];
    private readonly List<AchievementUIData>[] statistics = [.. Enum.GetValues<AchievementType>()
        .Select(_ => new List<AchievementUIData>())];

    private bool haveDirty;

    private AchievementManager()
    {
        configs = Load<AchievementData>(Achievements);
        dailyConfigs = Load<AchievementDailyData>(DailyAchievements);
        if (SaveHandler.IsNone)
        {
            DrawDaily();
        }
        else
        {
            InitStatistics();
        }
    }

    public event Action<int>? finishAchievementEvent;

    public int DailyRedpoint => achievements.Values.Count(view => view is { IsDaily: true, IsReady: true });

    public int AchievementRedpoint => achievements.Values.Count(view => view is { IsDaily: false, IsReady: true });

    /// <summary>They count from the first ride on.</summary>
    private static int OwnedBoards => LTUIInterface.instance.mInf is { } run && run.IsTutorSlideGame()
        ? DataController.instance.SkateBoardMgr?.GetCurSkateboardCount() ?? 0
        : 0;

    /// <summary>The one that the profile keeps, ready for use.</summary>
    public static IAchievementManager Create() => new AchievementManager();

    public List<AchievementUIData> GetAchieveList() => Sorted(view => !view.IsDaily);

    public List<AchievementUIData> GetDailyList() => Sorted(view => view.IsDaily);

    /// <summary>The first tasks stay until the player has found them: nothing is paid for that nobody has heard of.</summary>
    public void RefreshDaily()
    {
        if (!Unfolding.Has("Goals"))
        {
            return;
        }

        using var together = Settings.Together();
        foreach (var task in GetDailyList())
        {
            for (; task.IsReady; task.TakeStage())
            {
                LeftPrizes.Promise(task.Icon, [task.Promised]);
            }
        }

        DrawDaily();
    }

    public void UpdateAchieve(AchievementType type, int target, int value)
    {
        foreach (var view in statistics[(int)type])
        {
            if (view.TargetModel == target && !view.Got)
            {
                view.Add(value);
                haveDirty = true;
                if (view.CheckTouch)
                {
                    finishAchievementEvent?.Invoke(view.Id);
                }
            }
        }

        if (GameRunUI.instance is not { IsLive: true })
        {
            Save();
        }
    }

    public bool Receive(int id)
    {
        if (!achievements.TryGetValue(id, out var view) || !view.IsReady)
        {
            return false;
        }

        using (Settings.Together())
        {
            var reward = view.Reward;
            view.TakeStage();
            Write();
            haveDirty = false;
            ItemManager.instance.AddItem(reward.Id, reward.Amount);
        }
        finishAchievementEvent?.Invoke(id);
        return true;
    }

    public void InitCoverType()
    {
        CountUpTo(AchievementType.GetRole, RoleManager.instance.getUnlockRoleCount());
        CountUpTo(AchievementType.GetSkateboard, OwnedBoards);
    }

    public void Save()
    {
        if (haveDirty)
        {
            haveDirty = false;
            Write();
        }
    }

    /// <summary>The rows by id. One that counts what the game doesn't is named and left out.</summary>
    private static Dictionary<int, T> Load<T>(string table) where T : AchievementData
    {
        var rows = FileUtil.LoadRows<T>(table).ToLookup(row => Enum.IsDefined(row.Type));
        foreach (var row in rows[false])
        {
            Log.Error($"The table {table} leaves out row {row.Id}, whose type {row.Type} nothing counts.");
        }
        return rows[true].ToDictionary(row => row.Id);
    }

    private List<AchievementUIData> Sorted(Func<AchievementUIData, bool> isWanted) =>
        [.. achievements.Values.Where(isWanted).Order(new CompareAchievement())];

    /// <summary>One of a kind, whatever there was yesterday: otherwise the same ones would always meet.</summary>
    private void DrawDaily()
    {
        using var together = Settings.Together();
        SaveHandler.Remove(dailyConfigs.ContainsKey);
        foreach (var kind in dailyConfigs.Values.GroupBy(static task => task.Desc).OrderBy(static _ => Chance.Value).Take(TasksPerDay))
        {
            SaveHandler.GetSave(Chance.Pick([.. kind]).Id);
        }
        InitStatistics();
    }

    private void CountUpTo(AchievementType type, int owned)
    {
        foreach (var view in statistics[(int)type])
        {
            if (view.Progress < owned)
            {
                UpdateAchieve(type, 0, owned - view.Progress);
            }
        }
    }

    private void Write()
    {
        foreach (var view in achievements.Values)
        {
            view.NotePrize();
        }
        SaveHandler.Save();
    }

    /// <summary>A prize that waits, but not by the tables as they are now, is paid as it was shown.</summary>
    private void PayWhatHasChanged()
    {
        foreach (var record in SaveHandler.Records)
        {
            var view = (configs.GetValueOrDefault(record.Id) ?? dailyConfigs.GetValueOrDefault(record.Id)) is { } config
                ? new AchievementUIData(config, record) : null;
            if (record.Won is var (item, amount) && view is not { IsReady: true })
            {
                LeftPrizes.Promise(view?.Icon ?? "tasks", [ItemManager.instance.CloneItem(item, amount)]);
                (record.Won, record.Got) = (null, record.Got + 1);
            }
        }
    }

    /// <summary>Makes the views of today's tasks and of all achievements, and forgets records that no table knows.</summary>
    private void InitStatistics()
    {
        using var together = Settings.Together();
        PayWhatHasChanged();
        foreach (var record in SaveHandler.Records.Where(record => !configs.ContainsKey(record.Id) && !dailyConfigs.ContainsKey(record.Id)))
        {
            Log.Warning($"无用存档数据：{record.Id}！");
        }
        SaveHandler.Remove(id => !configs.ContainsKey(id) && !dailyConfigs.ContainsKey(id));
        achievements.Clear();
        foreach (var config in dailyConfigs.Values.Where(task => SaveHandler.Records.Any(record => record.Id == task.Id)).Concat(configs.Values))
        {
            achievements[config.Id] = new AchievementUIData(config, SaveHandler.GetSave(config.Id));
        }
        foreach (var views in statistics)
        {
            views.Clear();
        }
        foreach (var view in achievements.Values)
        {
            statistics[(int)view.Type].Add(view);
        }
        Write();
    }
}
