namespace Tumbleway.Game;

/// <summary>The registry of packs.</summary>
public sealed class PackageManager : IManager
{
    public const string Table = "PackageAttr";
    private const string Tag = "package";

    private List<PackageConfigUI> packs = [];

    private PackageManager() => LoadConfig();

    public static PackageManager instance => field ??= new PackageManager();

    public IReadOnlyList<IPayData> IData => packs;

    /// <summary>Nobody chooses a pack.</summary>
    public int ICurrentID { get; set; } = IManager.NoneChosen;

    public void init1() => GameHelper.initManager(this);

    public void LoadConfig() => packs = CollectableTable.Load<PackageConfigUI>(
        Table, Tag, OnCfgUpdateResult, static pack => pack.HasSoundContents ? null : "all its contents in items");

    public void OnCfgUpdateResult(string cfgName) => LoadConfig();

    public PackageConfigUI? getPackConfigByItemID(int itemId) => packs.Find(pack => pack.itemID == itemId);
}
