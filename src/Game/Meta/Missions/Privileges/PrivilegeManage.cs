namespace Tumbleway.Game;

/// <summary>A prize pool with three sets of odds: for a free draw, one paid in coins and one paid in diamonds.</summary>
public sealed class PrivilegeItem
{
    private const float AllOdds = 100;

    [RowId] public int ID;

    /// <summary>Entries of item id, count and up to three odds in percent: "2_500_50_40_30#1_20_50_60_70".</summary>
    public string infostring = "";

    public List<int> m_itemSpecies { get; private set; } = [];
    public List<int> m_itemNumbers { get; private set; } = [];
    public List<float> m_itemProbabilityForFree { get; private set; } = [];
    public List<float> m_itemProbabilityForCoin { get; private set; } = [];
    public List<float> m_itemProbabilityForDiamond { get; private set; } = [];

    /// <summary>Reads the entries, and reports odds that don't add up to 100.</summary>
    public void init()
    {
        if (infostring.Length == 0)
        {
            return;
        }

        var entries = infostring.Split('#').Select(entry => entry.Split('_')).ToList();
        (m_itemSpecies, m_itemNumbers) = (Column<int>(0), Column<int>(1));
        (m_itemProbabilityForFree, m_itemProbabilityForCoin) = (Column<float>(2), Column<float>(3));
        m_itemProbabilityForDiamond = Column<float>(4);
        Check(m_itemProbabilityForFree, "_免费奖励物品概率和为 == ");
        Check(m_itemProbabilityForCoin, "_金币奖励物品概率和为 == ");
        Check(m_itemProbabilityForDiamond, "_钻石奖励物品概率和为 == ");

        List<T> Column<T>(int part) where T : struct, INumber<T> =>
            [.. entries.Where(entry => entry.Length > part).SelectMany(entry => NumberList.Parse<T>(entry[part]))];
    }

    private void Check(List<float> odds, string label)
    {
        if (odds.Sum() is var sum && sum != AllOdds)
        {
            BriscoLog.Error($"ID=={ID}{label}{sum}——————请修正");
        }
    }
}

/// <summary>What a privilege has won for the next run.</summary>
public record struct Privilege(
    int coinNumber, int diamondNumber, int collectNumber, int magnetNum, int shildNum, int doubleCoinNum);

/// <summary>The prize pools, and the saved award that can be credited to a run.</summary>
public sealed class PrivilegeManage
{
    private const string c_privilege_attrs_filename = "privilegeattrs";

    private static readonly string[] AwardKeys =
    [
        "privilege_coin", "privilege_diamond", "privilege_collection", "privilege_magnet", "privilege_shildNum", "privilege_doubleCoinNum",
    ];

    private Dictionary<int, PrivilegeItem> m_dicPrivilege = [];

    private PrivilegeManage() { }

    public static PrivilegeManage instance { get; } = new();

    public void Initialize()
    {
        var rows = FileUtil.LoadRows<PrivilegeItem>(c_privilege_attrs_filename, _ => Initialize());
        using (Log.About(c_privilege_attrs_filename))
        {
            rows.ForEach(row => row.init());
        }
        m_dicPrivilege = rows.ToDictionary(row => row.ID);
    }

    public PrivilegeItem getPrivilegeItem(int id) => m_dicPrivilege[id];

    public Privilege getPrivilegeAward()
    {
        var saved = AwardKeys.Select(key => PlayerUtils.GetInt(key)).ToArray();
        return new Privilege(saved[0], saved[1], saved[2], saved[3], saved[4], saved[5]);
    }

    /// <summary>Takes the award away.</summary>
    public void initPrivilegeAward() => setPrivilegeAward(default);

    public void setPrivilegeAward(Privilege award)
    {
        using var together = Settings.Together();
        int[] numbers =
            [award.coinNumber, award.diamondNumber, award.collectNumber, award.magnetNum, award.shildNum, award.doubleCoinNum];
        foreach (var (key, number) in AwardKeys.Zip(numbers))
        {
            PlayerUtils.Save(key, number);
        }
    }

    /// <summary>Credits the coins, diamonds and collectibles of the award to the run.</summary>
    public void UsePrivilege()
    {
        var award = getPrivilegeAward();
        GameDataManager.addVal(G_DataType.Coin_Collection, award.coinNumber);
        GameDataManager.addVal(G_DataType.Diamond_Collectdion, award.diamondNumber);
        GameDataManager.addVal(G_DataType.Collect_Item, award.collectNumber);
    }
}
