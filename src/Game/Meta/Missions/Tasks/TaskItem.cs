namespace Tumbleway.Game;

/// <summary>
/// A goal that lasts longer than a run: a row of "taskAttr". Those of one type form a chain. It counts from the moment at which the
/// player accepts it, but nobody has to earn again the stars that stand on the map, unless the chain has come round. It stays done once
/// the player was told so.
/// </summary>
public sealed class TaskItem
{
    [RowId] public int id;
    public int type;

    /// <summary>Own an item, from a level and a count on: "100_2_1,31_1_1".</summary>
    public string getID_level_count = "";

    /// <summary>Finish a level with so many stars, so many times: "5_2_1".</summary>
    public string levelID_star_count = "";

    /// <summary>Meet so many of an enemy: "7_20".</summary>
    public string enemyID_count = "";

    /// <summary>"2_300,51_5".</summary>
    public string rewardID_count = "";

    [Names<Sprite>] public string spriteNameLeft = "";
    [Names<Sprite>] public string spriteNameRight = "";
    [Names<LangVersionItem>] public string description = "";

    private string key = "";
    private string toldKey = "";
    private string paidKey = "";
    private List<CountedTarget> levels = [];
    private List<CountedTarget> enemies = [];
    private List<ITaskTarget> all = [];

    public IReadOnlyList<Item> listReward => field ??= RewardList.Parse(rewardID_count, separator: ',', TaskManager.Task_Att_File_Name);

    /// <summary>What is to be done: {0} and {1} are the level and the stars there, {2} is the number of enemies.</summary>
    public string Words => GameHelper.Format(
        description, levels.FirstOrDefault()?.Id, levels.FirstOrDefault()?.MinStars, enemies.FirstOrDefault()?.Needed);

    /// <summary>In the order of the table's columns.</summary>
    public IReadOnlyList<ITaskTarget> Targets => all;

    /// <summary>Where the player can go on with it now. The toys that it counts are met in its level, too.</summary>
    public int? OpenLevel => levels.Find(level => level.Id <= ModelLevelCompleteManager.LevelsPassed + 1
        && (!level.IsFinished || enemies.Exists(static enemy => !enemy.IsFinished)))?.Id;

    /// <summary>Accepted, and not yet handed in.</summary>
    public bool isStart
    {
        get => PlayerUtils.GetBool(key);
        set => PlayerUtils.Save(key, value);
    }

    public bool isFinish => isStart && (PlayerUtils.GetBool(toldKey) || all.TrueForAll(target => target.IsFinished));

    public void init()
    {
        // The ids begin with 1, what is saved with 0.
        key = $"taskItem_{id - 1}";
        toldKey = $"{key}_done";
        paidKey = $"{key}_paid";
        levels = [.. Entries(levelID_star_count, parts: 3).Select(entry =>
            new CountedTarget($"{key}_l_cc_{entry[0]}_{entry[1]}", entry[0], entry[2], MinStars: entry[1]))];
        enemies = [.. Entries(enemyID_count, parts: 2).Select(entry => new CountedTarget($"{key}_e_cc_{entry[0]}", entry[0], entry[1]))];
        all = [.. Entries(getID_level_count, parts: 3).Select(entry => new OwnedTarget(entry[0], entry[1], entry[2])), .. levels, .. enemies];
    }

    /// <summary>Nobody has to promise what they have done.</summary>
    public void AcceptIfDone()
    {
        if (!isStart && IsNew && all.Count == levels.Count && levels.TrueForAll(static level => level.Needed == 1 && StarsIn(level) >= level.MinStars))
        {
            Accept();
        }
    }

    public void Accept()
    {
        using var together = Settings.Together();
        isStart = true;
        if (IsNew)
        {
            foreach (var level in levels)
            {
                SetTargetLevel(level.Id, StarsIn(level));
            }
        }
    }

    public void SetTargetLevel(int levelId, int stars) => Count(levels, levelId, stars);

    public void SetTargetEnemy(int enemyId) => Count(enemies, enemyId);

    /// <summary>Hands the task in. Its counters start anew, as the chain comes round.</summary>
    public void getReward()
    {
        using var together = Settings.Together();
        foreach (var item in listReward)
        {
            ItemManager.instance.AddItem(item.itemId, item.Count);
        }
        GameHelper.Celebrate(GameHelper.GetStrByKey("TaskDone"));
        GameHelper.ShowGains(listReward);
        isStart = false;
        PlayerUtils.Save(toldKey, false);
        PlayerUtils.Save(paidKey, true);
        levels.Concat(enemies).ToList().ForEach(target => target.currentCount = 0);
        TaskManager.instance.NextTask(this);
    }

    /// <summary>The chain hasn't come round.</summary>
    private bool IsNew => !PlayerUtils.GetBool(paidKey);

    private static int StarsIn(CountedTarget level) => ModelLevelManager.instance.getModelLevelMessage(level.Id)?.star ?? 0;

    private static IEnumerable<List<int>> Entries(string text, int parts) => text
        .Split(',', StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => NumberList.Parse<int>(entry, "A task's target is no list of numbers: {0}", separator: '_'))
        .Where(entry => entry.Count == parts);

    private void Count(List<CountedTarget> targets, int id, int stars = 0)
    {
        if (!isStart)
        {
            return;
        }
        var wasFinished = isFinish;
        foreach (var target in targets)
        {
            target.currentCount += target.Id == id && target.MinStars <= stars && !target.IsFinished ? 1 : 0;
        }
        if (!wasFinished && isFinish)
        {
            PlayerUtils.Save(toldKey, true);
            showFinishTips();
        }
    }

    /// <summary>Tells on the way that the task can be handed in.</summary>
    private static void showFinishTips() => GameHelper.Celebrate("任务已完成!", "tasks");

    private sealed record OwnedTarget(int Id, int Level, int Needed) : ITaskTarget
    {
        public int Current => ItemManager.instance.GetItem(Id).Count;

        public bool IsFinished => Current >= Needed && ItemManager.instance.GetItem(Id).Level >= Level;
    }

    private sealed record CountedTarget(string Key, int Id, int Needed, int MinStars = 0) : ITaskTarget
    {
        public int currentCount
        {
            get => PlayerUtils.GetInt(Key);
            set => PlayerUtils.Save(Key, value);
        }

        public int Current => currentCount;

        public bool IsFinished => currentCount >= Needed;
    }
}

/// <summary>One thing that a task asks for.</summary>
public interface ITaskTarget
{
    int Current { get; }

    int Needed { get; }

    bool IsFinished { get; }
}
