namespace Tumbleway.Game;

/// <summary>The market stall, where tokens are swapped for props.</summary>
public sealed class ActiveUI : Panel<ActiveUI>
{
    public const string c_name = "ActivePanel";

    private const string Table = "ActiveCommodityConfig";
    private const int DepthAboveTop = 100;

    /// <summary>The shelves, from above.</summary>
    public List<SceneObject> Shelves = [];

    public Template Card = null!;

    public static void Show()
    {
        GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        MusicManager.instance.PlayAudioNew("ActivityUI", isStopUI: true);
    }

    public static List<ActiveCommodity> LoadGoods() => FileUtil.LoadRows<ActiveCommodity>(Table);

    /// <summary>The counters of coins and diamonds lead on to the shop.</summary>
    public void OnClickShop() => StoreUI.Show();

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    protected override void Created()
    {
        base.Created();
        foreach (var goods in LoadGoods().Where(goods => goods.ShowAreaIndex >= 1 && goods.ShowAreaIndex <= Shelves.Count))
        {
            Card.Copy(Shelves[goods.ShowAreaIndex - 1]).Require<CommodityItem>().Init(goods);
        }
    }
}
