/*
 * Shows the kinds of fish with their prices, one row for each, and draws new prices when the panel
 * is created and again whenever a countdown runs out. Step drives the countdown. A row's buttons
 * open the trading panel; a trade there changes the owned weight, and FishManager then calls
 * Refresh here through the listener that is held while this panel is active.
 */
namespace Tumbleway.Game;

/// <summary>The fish market, whose prices change now and then. Nothing opens it.</summary>
public sealed class UIFish : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIFish";

    internal const int DepthAboveTop = 800;

    public List<UIButtonFish> m_buttonfish = [];
    public Label m_labelTime = null!;

    /// <summary>Seconds from one change of the prices to the next.</summary>
    public float m_second = 300;

    /// <summary>
    /// The moment when the next prices are due. DrawPrices sets it, Step compares it with the
    /// clock.
    /// </summary>
    private DateTime m_time;

    private static FishManager Fish => FishManager.instance;

    public static void Show() => GameHelper.ShowPanelPoor<UIFish>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Refresh();

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    public void Refresh()
    {
        // Rows and kinds are matched by position. A row past the last kind gets null and hides; a
        // kind past the last row is not shown.
        foreach (var (index, row) in m_buttonfish.Index())
        {
            row.init(Fish.getFishConfigList().ElementAtOrDefault(index));
        }
    }

    void IPreviewed.Preview() => Refresh();

    protected override void Created()
    {
        base.Created();
        DrawPrices();
    }

    protected override void Activated() => Fish.addListener(Refresh);

    /// <summary>
    /// FishManager is a singleton, so a listener left behind would keep this panel referenced and
    /// redraw it while it is hidden.
    /// </summary>
    protected override void Deactivated() => Fish.removeListener(Refresh);

    protected override void Step()
    {
        if (Clock.Now >= m_time)
        {
            DrawPrices();
            // New prices do not call FishManager's listeners, only a changed weight does, so the
            // rows have to be redrawn here.
            Refresh();
        }
        m_labelTime.Text = DateUtil.HoursMinutesSeconds(m_time - Clock.Now);
    }

    private void DrawPrices()
    {
        // Counts from now and not from the old deadline, so a long gap brings one draw instead of
        // several in a row.
        m_time = Clock.Now.AddSeconds(m_second);
        Fish.randomFishPrice();
    }
}

/// <summary>A kind of fish on the market.</summary>
public sealed class UIButtonFish : Component
{
    public Label m_labelName = null!;
    public Label m_labelPrice = null!;

    /// <summary>By how much the price has changed.</summary>
    public Label m_listSpread = null!;
    public Image m_spriteItem = null!;
    public SceneObject m_listUp = null!;
    public SceneObject m_listOff = null!;
    public UILevelStar m_listQuality = null!;

    private FishConfig? m_fish;

    /// <param name="fish">Null hides the row.</param>
    public void init(FishConfig? fish)
    {
        m_fish = fish;
        Owner.Active = fish is not null;
        if (fish is null)
        {
            return;
        }

        var change = fish.getCurrentPrice() - fish.getPreviousPrice();
        m_labelName.Text = GameHelper.Format("FishWeight", fish.Iitem.LocalName(), fish.weight);
        m_labelPrice.Text = $"{fish.getCurrentPrice()}";
        // A price of 52 after 45 shows "+7", and 40 after 45 shows "-5" with the number's own
        // sign. No change shows "0" together with the falling mark.
        m_listSpread.Text = change > 0 ? $"+{change}" : $"{change}";
        (m_listUp.Active, m_listOff.Active) = (change > 0, change <= 0);
        GameHelper.SetSpriteCustom(m_spriteItem, fish.Iitem.spriteName);
        m_listQuality.init(fish.Quality, 0, fish.Quality);
    }

    public void OnClickBuy() => UIFishBuySell.Show(m_fish!.itemID, TypeFishBuySell.Buy);

    public void OnClickSell() => UIFishBuySell.Show(m_fish!.itemID, TypeFishBuySell.Sell);
}
