namespace Tumbleway.Game;

/// <summary>The registry of wings. Each hero has one pair, which is worn as soon as it is owned.</summary>
public sealed class WingManager : IManager
{
    private const string Table = "wingAttr";
    private const string CurrentKey = "wingManager_current";

    private List<WingConfig> wings = [];

    private WingManager() => initData();

    public static WingManager instance => field ??= new WingManager();

    public IReadOnlyList<IPayData> IData => wings;

    public int ICurrentID
    {
        get => PlayerUtils.GetInt(CurrentKey, (int)ItemIDCustom.Wing);
        set => PlayerUtils.Save(CurrentKey, value);
    }

    /// <summary>The template of a pair, as it hangs on its hero's back.</summary>
    public static string ModelPath(int itemID) => $"Weapon/Wing_{itemID - (int)ItemIDCustom.Wing + 1}";

    public void initData() => wings = CollectableTable.Load<WingConfig>(
        Table, ModelFamily.Wing, OnCfgUpdateResult,
        wing => wing.roleAttr is null ? "a hero in roleAttrs" : Content.FindFile(ModelPath(wing.itemID), ".xml") is null ? "a model" : null);

    public void OnCfgUpdateResult(string tableName) => initData();

    public WingConfig? WingOfRole(int roleID) => wings.FindBy(roleID, static wing => wing.roleID);
}
