namespace Tumbleway.Game;

/// <summary>A bundle of items: "1,100#2,300" is 100 of item 1 and 300 of item 2.</summary>
public sealed class LuckyReward
{
    [RowId] public int ID = 10;
    public string reward = "1,100#2,300";

    public IReadOnlyList<Item> listItem => field ??=
    [
        .. from entry in reward.Split('#')
           let parts = NumberList.Parse<int>(entry)
           where parts.Count >= 2
           select ItemManager.instance.CloneItem(parts[0], parts[1]),
    ];
}

/// <summary>Hands out bundles in the order of their ids. After the last there is none.</summary>
public sealed class LuckyMananger
{
    private const string c_fileNameLuck = "LuckyAtts";
    private const string CurrentKey = "luckyManager_cur";

    private Dictionary<int, LuckyReward> m_dictLucky = [];

    private LuckyMananger() => LoadConfig();

    public static LuckyMananger instance => field ??= new LuckyMananger();

    /// <summary>The id of the bundle that is next.</summary>
    public int m_curRewardID
    {
        get => PlayerUtils.GetInt(CurrentKey);
        set => PlayerUtils.Save(CurrentKey, value);
    }

    public int getCount() => m_dictLucky.Count;

    public LuckyReward? getLuckyRewardByID(int id) => m_dictLucky.GetValueOrDefault(id);

    public LuckyReward? getCurLuckyReward() => getLuckyRewardByID(m_curRewardID);

    public void setNextLuckReward() => m_curRewardID++;

    private void LoadConfig() =>
        m_dictLucky = FileUtil.LoadRows<LuckyReward>(c_fileNameLuck, _ => LoadConfig()).ToDictionary(row => row.ID);
}
