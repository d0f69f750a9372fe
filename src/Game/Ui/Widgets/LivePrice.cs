namespace Tumbleway.Game;

/// <summary>Lets a price shine as soon as the player can pay it, and pale when not, as long as the button shows that price.</summary>
public sealed class LivePrice : Component
{
    private Button? button;
    private Label? words;
    private (ItemID Currency, int Amount, string Text) price;

    public void Hang(Button priced, ItemID currency, int amount)
    {
        (button, words) = (priced, priced.Owner.GetInChildren<Label>(includeInactive: true));
        price = (currency, amount, words!.Text);
    }

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnCount);
        OnCount((int)price.Currency);
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnCount);

    private void OnCount(int itemId)
    {
        if (itemId == (int)price.Currency && words is not null && words.Text == price.Text && words.Icon == Sprite.Find(ButtonLooks.SignOf(price.Currency)))
        {
            button!.SetRamp(ButtonLooks.PriceRamp(price.Currency, price.Amount));
        }
    }
}
