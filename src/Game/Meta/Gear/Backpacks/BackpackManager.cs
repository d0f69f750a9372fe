namespace Tumbleway.Game;

/// <summary>The registry of backpacks, in the order of their pages. One is worn at a time.</summary>
public sealed class BackpackManager : IManager
{
    private const string Table = "BackpackAttrs";
    private const string CurrentKey = "cur_backpack_itemID";

    private List<BackpackConfig> backpacks = [];

    private BackpackManager() => LoadConfig();

    public static BackpackManager instance => field ??= new BackpackManager();

    public IReadOnlyList<IPayData> IData => backpacks;

    public int ICurrentID
    {
        get => PlayerUtils.GetInt(CurrentKey, IManager.NoneChosen);
        set => PlayerUtils.Save(CurrentKey, value);
    }

    public BackpackConfig? getBackpackConfigByItemID(int itemID) => backpacks.Find(backpack => backpack.itemID == itemID);

    private void LoadConfig()
    {
        backpacks = CollectableTable.Load<BackpackConfig>(Table, ModelFamily.Backpack, _ => LoadConfig());
        backpacks.Sort((a, b) => a.index - b.index);
    }
}
