/*
 * Trades one kind of fish against the item in m_payItemID. Show passes the kind and the direction
 * to init, and the buttons lead to Trade, which checks the amount, moves the coins and then sets
 * the owned weight. That last step calls FishManager's listeners, so this panel and an active
 * market redraw themselves. A purchase that was refused is kept in m_count, for OnPayResult to try
 * again.
 */
namespace Tumbleway.Game;

public enum TypeFishBuySell { Buy, Sell }

/// <summary>Buys or sells some of one kind of fish, for coins. Only <see cref="UIFish"/> opens it.</summary>
public sealed class UIFishBuySell : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIFishBuySell";

    public Label m_labelName = null!;
    public List<Button> m_listButton = [];

    /// <summary>What the buttons trade.</summary>
    public List<int> m_listCount = [1, 5, 10];
    public ItemIDCustom m_payItemID = ItemIDCustom.Coin;

    private TypeFishBuySell m_typeFish;
    private FishConfig m_fish = null!;

    /// <summary>What was too dear when it was last asked for.</summary>
    private float m_count;

    private Item Purse => ItemManager.instance.GetItem((int)m_payItemID);

    public static void Show(int itemID, TypeFishBuySell type) =>
        GameHelper.ShowPanelPoor<UIFishBuySell>(c_name, UIManager.instance.GetTopPanelZ() + UIFish.DepthAboveTop).init(itemID, type);

    public void init(int itemID, TypeFishBuySell type)
    {
        (m_typeFish, m_fish) = (type, FishManager.instance.getFishConfigByItemID(itemID)!);
        Refresh();
    }

    /// <summary>
    /// The argument is a position in m_listCount, not an amount: with the default list, button 1
    /// trades 5.
    /// </summary>
    public void OnClickBuySell(int button) => Trade(m_listCount[button], m_typeFish);

    /// <summary>
    /// Sells even when the panel was opened for buying, and takes the whole weight, fractions
    /// included.
    /// </summary>
    public void OnClickSellAll() => Trade(m_fish.weight, TypeFishBuySell.Sell);

    /// <summary>The player may have more coins now: tries again what was too dear.</summary>
    /// <param name="result">0 when nothing has changed.</param>
    public void OnPayResult(int result)
    {
        if (result != 0)
        {
            // Goes through the same check as a click, so it can be refused again if the coins
            // still fall short.
            Trade(m_count, m_typeFish);
        }
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => init(FishManager.instance.getFishConfigList()[0].itemID, TypeFishBuySell.Buy);

    protected override void Activated() => FishManager.instance.addListener(Refresh);

    protected override void Deactivated() => FishManager.instance.removeListener(Refresh);

    /// <summary>A purchase leaves at least one coin.</summary>
    private void Trade(float amount, TypeFishBuySell type)
    {
        var price = m_fish.getCurrentPrice() * amount;
        var isBuying = type == TypeFishBuySell.Buy;
        // At a price of 40, buying 5 costs 200: it is refused with 200 coins and passes with 201.
        // A sale may use up the weight exactly.
        if (isBuying ? price >= Purse.Count : amount > m_fish.weight)
        {
            // A refused sale leaves the remembered purchase as it was.
            m_count = isBuying ? amount : m_count;
            GameHelper.ShowRefusal(isBuying ? "FishNoCoins" : "FishNotOwned");
            return;
        }

        using var together = Settings.Together();
        // The cast drops the fraction: 2.5 sold at 41 makes 102.5 and pays 102.
        ItemManager.instance.AddItem(Purse.itemId, isBuying ? -(int)price : (int)price);
        // The setter saves the weight and calls the listeners, which is why no Refresh follows.
        m_fish.weight += isBuying ? amount : -amount;
    }

    private void Refresh()
    {
        // The listener is added on activation, which can come before the first init has set the
        // kind.
        if (m_fish is not null)
        {
            m_labelName.Text = GameHelper.Format("FishWeight", GameHelper.GetStrByCHS(m_fish.Iitem.name), m_fish.weight);
            // Zip stops at the shorter list, so a button without a count keeps its old look.
            foreach (var (button, count) in m_listButton.Zip(m_listCount))
            {
                button.Dress(Toll.Free, m_typeFish == TypeFishBuySell.Buy ? "FishBuy" : "FishSell", ramp: m_typeFish == TypeFishBuySell.Buy ? "yellow" : "teal");
                button.Owner.Child("Count/Text")!.Require<Label>().Text = $"{count}";
            }
        }
    }
}
