namespace Tumbleway.Game;

/// <summary>A row of data/RankReward.xml: what the places of a range win each day.</summary>
public sealed class GameRankReward
{
    [RowId] public int Id;

    /// <summary>The first and the last place, joined by ";".</summary>
    public string RankNum = "";

    public int CoinCount;
    public int DiamondCount;

    /// <summary>Stays 0, since it would be the VIP's privileges for ever.</summary>
    public int FreeAdsDay;

    /// <summary>What is won once: a hero and a skateboard. 0 for none.</summary>
    [Names<Item>] public int Role;

    [Names<Item>] public int Skateboard;

    public List<int> RankNumArr { get; private set; } = [];

    public void Init() => RankNumArr = NumberList.Parse<int>(RankNum, separator: ';');

    public bool Holds(int place) => RankNumArr is [var first, var last] && first <= place && place <= last;

    public List<RewadData> GetRewardLst_Common() => Listed((ItemID.Coin, CoinCount), (ItemID.Diamond, DiamondCount));

    public List<RewadData> GetRewardLst_Special() =>
    [
        .. new[] { Role, Skateboard }.Where(id => id > 0).Select(id => new RewadData(ItemID.None, 0, id)),
        .. Listed((ItemID.VIP, FreeAdsDay)),
    ];

    private static List<RewadData> Listed(params (ItemID Type, int Count)[] rewards) =>
        [.. rewards.Where(reward => reward.Count > 0).Select(reward => new RewadData(reward.Type, reward.Count))];
}

/// <summary>So many of an item, or one thing that is won only once.</summary>
/// <param name="specialId">0 for none.</param>
public sealed record RewadData(ItemID type, int count, int specialId = 0)
{
    public bool IsOnce => specialId > 0;
    public int ItemId => IsOnce ? specialId : (int)type;
    public int Amount => IsOnce ? 1 : count;
}
