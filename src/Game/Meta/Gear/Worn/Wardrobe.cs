namespace Tumbleway.Game;

/// <summary>The registry of one kind of <see cref="Keepsake"/>, in the order of their pages.</summary>
public abstract class Wardrobe<T> : IManager where T : Keepsake
{
    private readonly string currentKey;
    private List<T> all = [];

    protected Wardrobe(string table, string tag, string currentKey)
    {
        this.currentKey = currentKey;
        Load();

        void Load()
        {
            all = CollectableTable.Load<T>(table, tag, _ => Load());
            all.Sort((a, b) => a.index - b.index);
        }
    }

    public IReadOnlyList<IPayData> IData => all;

    public int ICurrentID
    {
        get => PlayerUtils.GetInt(currentKey, IManager.NoneChosen);
        set => PlayerUtils.Save(currentKey, value);
    }

    public T? ByItemID(int itemID) => all.Find(keepsake => keepsake.itemID == itemID);

    /// <summary>The item ids of those that the player doesn't have.</summary>
    public List<int> getNotBuyList() => [.. all.Where(keepsake => !keepsake.isGet()).Select(keepsake => keepsake.itemID)];

    /// <summary>Some of them could be bought now.</summary>
    public bool isBuyVailable() => all.Exists(GameHelper.isUnlockDontPay);

    public bool isUpgradeVailable(T keepsake) => keepsake.isGet() && GameHelper.isUpgradeDontPay(keepsake);
}
