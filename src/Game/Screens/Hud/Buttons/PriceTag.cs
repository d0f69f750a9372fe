namespace Tumbleway.Game;

/// <summary>
/// What a button of the run sells while there is nothing to use. Its key does nothing meanwhile: whoever presses it in full run wants the
/// power, not a shop.
/// </summary>
public sealed class PriceTag : Component
{
    public Label Price = null!;

    private Button? button;
    private Key[] keys = [];
    private int shownPrice;

    /// <summary>The button takes it only while the tag is there.</summary>
    public void Show(int priceId)
    {
        shownPrice = priceId;
        if (Owner.IsActiveInWorld)
        {
            Tell();
        }
    }

    protected override void Activated()
    {
        button = Owner.GetInParents<Button>();
        keys = button?.Shortcuts ?? [];
        button?.Shortcuts = [];
        button?.Tell(Toll.Price);
        Tell();
    }

    protected override void Deactivated()
    {
        button?.Shortcuts = keys;
        button?.Tell(Toll.Free);
    }

    private void Tell()
    {
        if (PayConfigManager.getPayConfig(shownPrice)?.Currency is var (currency, amount))
        {
            Price.SetPrice(currency, amount);
        }
    }
}
