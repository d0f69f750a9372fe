namespace Tumbleway.Game;

/// <summary>When something of worth lies on a run with such a hunt: a row of "callsItemsAttrs" or "redpaperDistanceAttrs".</summary>
public abstract class DropInterval
{
    /// <summary>Counts from 1.</summary>
    [RowId]
    public int ID;

    /// <summary>Road pieces to the next one; the larger number is never reached.</summary>
    public int minInterval;
    public int maxInterval;
    public int price;
}

public sealed class CallsItem : DropInterval;

public sealed class RedPaperDistance : DropInterval;

/// <summary>A prize that a number of lucky letters leads to: a row of "redpaperAttrs".</summary>
public sealed class RedPaperItem
{
    [RowId]
    public int ID = 1;
    [Names<Item>] public int rewardID = 1;
    public int rewardNumber = 1;
    public int goal = 1;
    [Names<PayConfigItem>] public int payID;
}

/// <summary>
/// Spreads golden tickets and lucky letters over a run, and knows the prizes for letters. No run asks for them.
/// </summary>
public sealed class CallsManager
{
    public const int MostDrawn = 3;

    private const string Tickets = "callsItemsAttrs";
    private const string Letters = "redpaperDistanceAttrs";
    private const string Prizes = "redpaperAttrs";
    private const string BalloonKey = "ballonPackageUI";

    /// <summary>A run brings no more than this.</summary>
    private const int MostInRun = 99;

    private const string NoneLeft = "-1,0";
    private const int BalloonPack = 122;
    private const int GoldenTicket = 2007;

    private int m_accessID;

    private CallsManager() => Initialize();

    public static CallsManager instance => field ??= new CallsManager();

    public SortedDictionary<int, CallsItem> m_dicCallsItems { get; } = [];
    public SortedDictionary<int, RedPaperItem> m_dicRedPaperItems { get; } = [];
    public SortedDictionary<int, RedPaperDistance> m_dicRedPaperDistance { get; } = [];

    public static bool isKRTPackage => Owns(ItemIDCustom.Role1 + 3, ItemIDCustom.Rider_Start, ItemIDCustom.Equip_Start + 3);

    public static bool isPRPackage => Owns(ItemIDCustom.Role1);

    public static bool isWXNPackage => Owns(ItemIDCustom.Role1);

    /// <summary>The item that stands for a country's token in the tables of drops: the golden ticket, until another is set.</summary>
    public int CountryID { get; set; } = GoldenTicket;

    /// <summary>All of the balloon's pack is there.</summary>
    public bool getAllBollonProgress => getBollonProgress(0) && getBollonProgress(1) && isKRTPackage && isPRPackage && isWXNPackage;

    public static int getKRTPackage() => BalloonPack;

    public void Initialize()
    {
        foreach (var table in (string[])[Tickets, Letters, Prizes])
        {
            OnCfgUpdateResult(table);
        }
    }

    public void OnCfgUpdateResult(string cfgName)
    {
        switch (cfgName)
        {
            case Tickets:
                Fill(m_dicCallsItems, cfgName, row => row.ID);
                break;
            case Letters:
                Fill(m_dicRedPaperDistance, cfgName, row => row.ID);
                break;
            case Prizes:
                Fill(m_dicRedPaperItems, cfgName, row => row.ID);
                break;
        }
    }

    /// <summary>Road pieces to the next ticket and what it is worth, as "pieces,worth"; "-1,0" when none is left in this run.</summary>
    /// <param name="bl">The run begins.</param>
    public string getCallsInterValWithClear(bool bl) => Next(m_dicCallsItems, bl);

    /// <summary>The same for lucky letters.</summary>
    public string getRedIntervalWithClear(bool bl) => Next(m_dicRedPaperDistance, bl);

    public RedPaperItem? getRedPerReward(int price) => m_dicRedPaperItems.Values.FirstOrDefault(prize => prize.goal > price);

    /// <summary>Up to three prizes that cost more letters than a number.</summary>
    public List<RedPaperItem> getRandomRedPaperReward(int price, out int count)
    {
        List<RedPaperItem> drawn = [.. m_dicRedPaperItems.Values.Where(prize => prize.goal > price)];
        for (count = drawn.Count; drawn.Count > MostDrawn;)
        {
            drawn.RemoveAt(Chance.Range(0, drawn.Count));
        }
        return drawn;
    }

    public bool getBollonProgress(int i) => PlayerUtils.GetInt(BalloonKeyOf(i)) == 1;

    public void setBollonProgress(int i, int data) => PlayerUtils.Save(BalloonKeyOf(i), data);

    /// <summary>The second step counts for a day.</summary>
    private static string BalloonKeyOf(int step) => $"{BalloonKey}{step}{(step == 1 ? Clock.Today.ToString("D") : "")}";

    private static bool Owns(params ReadOnlySpan<ItemIDCustom> items)
    {
        foreach (var item in items)
        {
            if (ItemManager.instance.GetItem((int)item).Count == 0)
            {
                return false;
            }
        }
        return true;
    }

    private void Fill<T>(SortedDictionary<int, T> rows, string table, Func<T, int> idOf)
    {
        rows.Clear();
        FileUtil.LoadRows<T>(table, OnCfgUpdateResult).ForEach(row => rows[idOf(row)] = row);
    }

    private string Next<T>(SortedDictionary<int, T> entries, bool isFirst) where T : DropInterval
    {
        var key = isFirst ? 1 : m_accessID;
        m_accessID = Math.Min(key + 1, entries.Count);
        return entries.TryGetValue(key, out var entry) && GameDataManager.getVali(G_DataType.RedEnvelope, 1) + entry.price <= MostInRun
            ? $"{Chance.Range(entry.minInterval, entry.maxInterval)},{entry.price}"
            : NoneLeft;
    }
}
