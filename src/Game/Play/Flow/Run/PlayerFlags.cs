namespace Tumbleway.Game;

/// <summary>Values that hold for one run, and the saved number of runs played.</summary>
public sealed class PlayerFlags : Component
{
    private const string RunsPlayedKey = "playGameNum";
    private const int RunsOfANewbie = 3;

    /// <summary>Keeps the plain coin count out of memory.</summary>
    private const int CoinDisguise = 48271;

    public static PlayerFlags? instance;

    public readonly Dictionary<int, Item> costItems = [];
    public int disCheck;
    public bool isPre1000;
    public int resurectCount;
    public int beatBossCount;
    public string startTime = "";
    public bool isRideShark;
    public bool isShield;
    public bool isMagnet;
    public bool isDoubleCoin;
    [NotAuthored] public Item? acquiredToyCard;
    public int acquiredToyCardDistance;

    private int disguisedCoins = -CoinDisguise;

    public int singleRoundCoin
    {
        get => disguisedCoins + CoinDisguise;
        set => disguisedCoins = value - CoinDisguise;
    }

    public int PlayGameNum
    {
        get => Settings.GetInt(RunsPlayedKey);
        set => Settings.SetInt(RunsPlayedKey, value);
    }

    public bool isNewbie => PlayGameNum < RunsOfANewbie;

    public void Init()
    {
        singleRoundCoin = resurectCount = beatBossCount = acquiredToyCardDistance = 0;
        isRideShark = isShield = isMagnet = isDoubleCoin = false;
        disCheck = 1;
        isPre1000 = true;
        costItems.Clear();
        acquiredToyCard = null;
        startTime = Clock.Now.ToString("yyyy-MM-dd HH:mm:ss");
    }

    public void AddCostItem(ItemID itemId, int num) => AddCostItem((int)itemId, num);

    public void AddCostItem(int itemId, int num)
    {
        if (costItems.TryGetValue(itemId, out var item))
        {
            item.Count += num;
        }
        else
        {
            costItems[itemId] = ItemManager.instance.CloneItem(itemId, num);
        }
    }

    protected override void Created() => instance = this;
}
