namespace Tumbleway.Game;

/// <summary>A model that a scene keeps some copies of.</summary>
public sealed record ModelGamePoor(Template Model, int Count);

/// <summary>The kinds of fish with their market, and the catch of a fishing run. Nothing leads to either.</summary>
public sealed class FishManager
{
    private const string c_pathFilename = "FishAttr";
    private const string ModelFolder = "Fish/";
    private const int BeforeTheFirst = 1199;

    /// <summary>The askings that bring a whole shoal.</summary>
    private static readonly int[] Shoals = [1, 3, 6, 7, 10];

    private readonly OrderedDictionary<int, List<FishData>> m_dictFishData = [];
    private List<FishConfig> fish = [];
    private Action? m_callback;

    private FishManager() => LoadConfig();

    public static FishManager instance => field ??= new FishManager();

    public IReadOnlyList<FishConfig> getFishConfigList() => fish;

    public FishConfig? getFishConfigByItemID(int id) => fish.Find(kind => kind.itemID == id);

    public FishConfig? getFishConfigByFishID(int id) => fish.Find(kind => kind.fishID == id);

    /// <summary>Draws new prices on the market.</summary>
    public void randomFishPrice() =>
        fish.ForEach(
            kind => kind.setCurrentPrice(kind.priceMax > kind.priceMin ? Chance.Range(kind.priceMin, kind.priceMax) : kind.priceMin));

    /// <summary>The catch by item id.</summary>
    public IReadOnlyDictionary<int, List<FishData>> getFishDataData() => m_dictFishData;

    public void clearFishData() => m_dictFishData.Clear();

    public void addFishData(int fishID)
    {
        var itemID = fishID + BeforeTheFirst;
        m_dictFishData.TryAdd(itemID, []);
        m_dictFishData[itemID].Add(getFishConfigByItemID(itemID)?.Draw() ?? new(itemID, weight: 0, length: 0));
    }

    /// <summary>Told whenever the player's fish have changed.</summary>
    public void addListener(Action listener) => m_callback += listener;

    public void removeListener(Action listener) => m_callback -= listener;

    public void upgradeWeight() => m_callback?.Invoke();

    /// <summary>Counts each asking, for good.</summary>
    public bool game_isShoalOfFish() => Shoals.Contains(FishCountManager.s_fishCount++);

    /// <summary>
    /// The living fish by their fish ids, for a fishing scene that is tried out alone. Null in the whole game, where the run brings them.
    /// </summary>
    public Dictionary<int, ModelGamePoor>? getAllModelForGameNotRun()
    {
        if (GameHelper.isFromLoading)
        {
            return null;
        }
        Dictionary<int, ModelGamePoor> models = [];
        foreach (var row in GameModelHelper.getAllModelConfig().Values)
        {
            if (getFishConfigByItemID(row.ItemID) is { } kind && Template.Load(ModelFolder + row.modelName) is { } model)
            {
                models[kind.fishID] = new(model, row.cachePoorNumber);
            }
        }
        return models;
    }

    private void LoadConfig() => fish = FileUtil.LoadRows<FishConfig>(c_pathFilename, _ => LoadConfig());
}
