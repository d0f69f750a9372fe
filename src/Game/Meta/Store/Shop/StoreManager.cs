namespace Tumbleway.Game;

/// <summary>The offers of the shop.</summary>
public sealed class StoreManager
{
    private const string Table = "shopCfg-vgp";

    private List<StoreItemModel> m_listShoreItem = [];

    private StoreManager() => LoadConfig();

    public static StoreManager instance => field ??= new StoreManager();

    public void LoadConfig() => m_listShoreItem = FileUtil.LoadRows<StoreItemModel>(Table, OnConfigUpdateResult, FileUtil.HasRows);

    public void OnConfigUpdateResult(string cfgName) => LoadConfig();

    public int getCount() => m_listShoreItem.Count;

    public StoreItemModel getStoreItemByIndex(int index) => m_listShoreItem[index];

    public StoreItemModel? getStoreItemByItemIDCount(int itemID, int count) =>
        m_listShoreItem.Find(offer => offer.itemId == itemID && offer.count == count);

    public StoreItemModel? getStoreItemByFish() => m_listShoreItem.Find(offer => offer.fish);

    public string? getStoreConfirmByItemID(int itemID) =>
        m_listShoreItem.Find(offer => offer.isConfirm && offer.itemId == itemID)?.iconName;
}
