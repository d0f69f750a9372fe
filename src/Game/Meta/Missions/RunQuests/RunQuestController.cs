namespace Tumbleway.Game;

/// <summary>A quest for the time of a run.</summary>
public sealed class Quest
{
    [RowId] public int index;
    public int type;
    public bool isStart;
    public bool hasFinish;
    public float targetValue;
    [Names<LangVersionItem>] public string description = "";
}

/// <summary>What a run's quest pays.</summary>
public sealed class OverReward
{
    [RowId] public int index;
    [Names<Item>] public int itemId;
    [Names<Sprite>] public string spriteName = "";
    public int count;
}

/// <summary>Holds the quests of runs and their rewards. No run asks for them.</summary>
public sealed class RunQuestController : OnlyOne<RunQuestController>
{
    public List<Quest> questList { get; private set; } = [];
    public List<OverReward> questRewardList { get; private set; } = [];

    protected override void Started()
    {
        questList = FileUtil.LoadRows<Quest>("RunQuestList");
        questRewardList = FileUtil.LoadRows<OverReward>("RunQuestRewardList");
    }
}
