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

    public void Show(int priceId)
    {
        if (PayConfigManager.getPayConfig(priceId)?.Currency is var (currency, amount))
        {
            Price.SetPrice(currency, amount);
        }
    }

    protected override void Activated()
    {
        button = Owner.GetInParents<Button>();
        keys = button?.Shortcuts ?? [];
        button?.Shortcuts = [];
        button?.Tell(Toll.Price);
    }

    protected override void Deactivated()
    {
        button?.Shortcuts = keys;
        button?.Tell(Toll.Free);
    }
}
