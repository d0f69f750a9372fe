namespace Tumbleway.Game;

/// <summary>A card that asks for three kinds of item and pays a reward.</summary>
public sealed class TaskCardsItem
{
    /// <summary>From 0, without gaps.</summary>
    [RowId] public int ID = 1;

    /// <summary>Three entries of text, item id and number: "Apples_1001_5#…".</summary>
    public string taskStrs = "";

    /// <summary>Item ids and counts: "2_100#1_5".</summary>
    public string rewardStrs = "";

    public IReadOnlyList<(string Info, int ItemId, int Number)> Tasks => field ??=
    [
        .. from entry in taskStrs.Split('#')
           let parts = entry.Split('_')
           where parts.Length >= 3 && int.TryParse(parts[1], out _) && int.TryParse(parts[2], out _)
           select (parts[0], int.Parse(parts[1]), int.Parse(parts[2])),
    ];

    public IReadOnlyList<(int ItemId, int Number)> Rewards => field ??=
    [
        .. from entry in rewardStrs.Split('#')
           let parts = NumberList.Parse<int>(entry, separator: '_')
           where parts.Count >= 2
           select (parts[0], parts[1]),
    ];
}

/// <summary>Holds the task cards, which come round in order, and what has been collected for the present one.</summary>
public sealed class TaskCardsManager
{
    public const int TasksPerCard = 3;

    private const string c_task_cards_attrs = "taskCardAttrs";
    private const string OrderKey = "task_cur_order";
    private const string ProgressKey = "task_cards_data_progress_";
    private const string NoteKey = "taskcardsData_item";

    private Dictionary<int, TaskCardsItem> m_taskCardsManager = [];

    private TaskCardsManager() { }

    public static TaskCardsManager intance => field ??= new TaskCardsManager();

    /// <summary>The id of the present card.</summary>
    public int m_curTask
    {
        get => PlayerUtils.GetInt(OrderKey);
        set => PlayerUtils.Save(OrderKey, value);
    }

    public bool IsDone => getTaskCards(m_curTask) is { } card && card.Tasks.Index().All(task => IsMet(task.Index));

    public void Initialize() =>
        m_taskCardsManager = FileUtil.LoadRows<TaskCardsItem>(c_task_cards_attrs, _ => Initialize()).ToDictionary(card => card.ID);

    public TaskCardsItem? getTaskCards(int id) => m_taskCardsManager.GetValueOrDefault(id);

    public bool IsMet(int task) => getTaskCards(m_curTask) is { } card && GetProgress(task) >= card.Tasks[task].Number;

    public int GetProgress(int task) => PlayerUtils.GetInt(ProgressKey + task);

    public void SaveProgress(int task, int number) => PlayerUtils.Save(ProgressKey + task, number);

    /// <summary>At which place the present card asks for the item; -1 if it doesn't.</summary>
    public int getCompleteTaskCardsWithItemID(int itemId) =>
        getTaskCards(m_curTask)?.Tasks.Index().Where(task => task.Item.ItemId == itemId)
            .Select(static task => task.Index).DefaultIfEmpty(-1).First() ?? -1;

    /// <summary>How many of the item the present card asks for.</summary>
    public int getCurrentTaskCardsWithID(int itemId) =>
        getCompleteTaskCardsWithItemID(itemId) is >= 0 and var task ? getTaskCards(m_curTask)!.Tasks[task].Number : 0;

    /// <summary>One more item and its number, for whoever needs to note them; -1 and 0 before.</summary>
    public (int ItemId, int Number) getTaskCardsData() => (PlayerUtils.GetInt($"{NoteKey}id", -1), PlayerUtils.GetInt($"{NoteKey}Number"));

    public void saveTaskCardsData(int itemId, int number)
    {
        PlayerUtils.Save($"{NoteKey}id", itemId);
        PlayerUtils.Save($"{NoteKey}Number", number);
    }

    /// <summary>Pays the card's coins and turns to the next one; the first follows the last.</summary>
    public void TakeReward()
    {
        if (!IsDone)
        {
            return;
        }

        using var together = Settings.Together();
        foreach (var (itemId, number) in getTaskCards(m_curTask)!.Rewards.Where(reward => reward.ItemId == (int)ItemID.Coin))
        {
            ItemManager.instance.AddItem(itemId, number);
        }
        m_curTask = (m_curTask + 1) % m_taskCardsManager.Count;
        for (var task = 0; task < TasksPerCard; task++)
        {
            SaveProgress(task, 0);
        }
    }
}
