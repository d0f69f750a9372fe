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

    /// <summary>Shows while an activity runs.</summary>
    public Label textTimeCount = null!;

    public static void Show()
    {
        GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        MusicManager.instance.PlayAudioNew("ActivityUI", isStopUI: true);
    }

    /// <summary>Whole days, and on the last day hours, minutes and seconds.</summary>
    public static string TimeLeft(TimeSpan left) => left switch
    {
        { TotalDays: >= 1 } => GameHelper.Format("KeyDay", left.Days),
        { Ticks: > 0 } => $"{left.Hours}:{left.Minutes}:{left.Seconds}",
        _ => "0:0:0",
    };

    public static List<ActiveCommodity> LoadGoods() => FileUtil.LoadRows<ActiveCommodity>(Table);

    /// <summary>The counters of coins and diamonds lead on to the shop.</summary>
    public void OnClickShop() => StoreUI.Show();

    /// <summary>To the gifts along the journey, where the tokens lie.</summary>
    public void OnClickMap()
    {
        OnClose();
        UIMain.Hide();
        UIMapManager.instance.ShowMap();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    /// <summary>Tells the end of the activity instead.</summary>
    public void refreshOverTime(DateTime end) =>
        textTimeCount.Text = $"{GameHelper.GetStrByKey("KeyTimeSett")} {end.ToString("MM/dd HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture)}";

    protected override void Activated() => this.RefreshEvery(1, ShowTimeLeft);

    protected override void Created()
    {
        base.Created();
        foreach (var goods in LoadGoods().Where(goods => goods.ShowAreaIndex >= 1 && goods.ShowAreaIndex <= Shelves.Count))
        {
            Card.Copy(Shelves[goods.ShowAreaIndex - 1]).Require<CommodityItem>().Init(goods);
        }
    }

    private void ShowTimeLeft()
    {
        textTimeCount.Owner.Active = DataController.isActivityShow;
        textTimeCount.Text = TimeLeft(ProfileCalendar.DateOf(DataController.instance.activityEndTime) - Clock.Now);
    }
}
