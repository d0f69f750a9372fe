namespace Tumbleway.Game;

/// <summary>The chains of tasks, one for each type, of which the player sees the current link.</summary>
public sealed class TaskManager
{
    public const string Task_Att_File_Name = "taskAttr";

    /// <summary>Stands for the rivals among the enemies that tasks count.</summary>
    public const int AnyRival = -1;

    private List<Chain> chains = [];

    public static TaskManager instance { get; } = new();

    /// <summary>One of the current tasks is done.</summary>
    public bool CanHandIn => chains.Exists(chain => chain.Current.isFinish);

    public void Initialize()
    {
        var tasks = FileUtil.LoadRows<TaskItem>(Task_Att_File_Name, _ => Initialize());
        if (tasks.Count == 0)
        {
            Log.Error("加载任务系统失败");
            return;
        }
        using (Log.About(Task_Att_File_Name))
        {
            tasks.ForEach(static task => task.init());
        }
        chains = [.. tasks.GroupBy(task => task.type).Select(chain => new Chain($"TaskMananger_{chain.Key}", [.. chain]))];
    }

    public List<TaskItem> getCurrentTask() => chains.ConvertAll(chain => chain.Current);

    public void NextTask(TaskItem task) => chains.Find(chain => chain.Tasks.Contains(task))?.Advance();

    /// <summary>A mission level has ended with so many stars.</summary>
    public void SetTargetLevel(int levelId, int stars) => chains.ForEach(chain => chain.Current.SetTargetLevel(levelId, stars));

    /// <summary>An enemy has been met.</summary>
    public void SetTargetEnemy(int enemyId)
    {
        foreach (var chain in chains)
        {
            chain.Current.SetTargetEnemy(enemyId);
        }
    }

    /// <param name="Key">Where the place of the current task is saved.</param>
    private sealed record Chain(string Key, List<TaskItem> Tasks)
    {
        public TaskItem Current => Tasks[Math.Clamp(PlayerUtils.GetInt(Key), 0, Tasks.Count - 1)];

        public void Advance() => PlayerUtils.Save(Key, (PlayerUtils.GetInt(Key) + 1) % Tasks.Count);
    }
}
