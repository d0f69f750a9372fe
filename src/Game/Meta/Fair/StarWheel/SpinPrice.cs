namespace Tumbleway.Game;

/// <summary>What the next spin of the wheel costs: on its button, and in the rule beside it.</summary>
internal sealed class SpinPrice(UIBigWheelMainPanel panel)
{
    /// <summary>The free spin lies below its rule. One that costs lies above it, so that nobody pays who taps on.</summary>
    private static readonly (Vector2 Button, Vector2 Rule) FreePlaces = (new(0, -558), new(0, -424));
    private static readonly (Vector2 Button, Vector2 Rule) PaidPlaces = (new(0, -424), new(0, -558));

    private bool thisTimeNeedFree;

    public Item Price { get; private set; } = new();

    private SceneObject Rule => panel.Rule.Owner.Parent!;

    private static UIBigWheelManager Manager => UIBigWheelManager.instance;

    /// <summary>The player comes to the stall.</summary>
    public void Renew() => thisTimeNeedFree = Manager.IsFreeSpinLeft;

    /// <summary>The price, or that there is nothing left to win.</summary>
    public void Offer(BigWheelConfig wheel)
    {
        Price = Manager.Price(thisTimeNeedFree);
        var (isFree, isWon) = (Price.Count == 0, wheel.IsWon);
        var isToken = Price.itemId is not ((int)ItemID.Coin or (int)ItemID.Diamond);
        var button = panel.StartButtonObj;
        (button.Layout.At, Rule.Layout().At) = isFree ? FreePlaces : PaidPlaces;
        panel.m_CostInfo.Show(Price, isToken);
        if (isFree)
        {
            button.Tell(Toll.Gift);
        }
        else
        {
            // Whoever gives a ticket doesn't mean the coins that come after the last one.
            button.Tell((ItemID)Price.itemId, Price.Count, purpose: Price.name);
        }
        button.SetRamp(isFree ? "green" : ButtonLooks.PriceRamp(ItemID.Coin, isToken ? 0 : Price.Count));
        panel.Rule.Text = GameHelper.Format("BigWheelRule", wheel.StarCount);
        panel.NextPrice.Owner.Parent!.Active = isFree;
        panel.NextPrice.SetNumber(Manager.PriceWithoutToken.Count);
        button.Owner.Active = Rule.Active = !isWon;
        panel.guideFinger.Active = !isWon && isFree;
    }

    /// <summary>The wheel turns.</summary>
    public void Withdraw()
    {
        if (thisTimeNeedFree)
        {
            thisTimeNeedFree = Manager.IsFreeSpinLeft = false;
        }
        panel.StartButtonObj.Owner.Active = panel.guideFinger.Active = Rule.Active = false;
    }
}
