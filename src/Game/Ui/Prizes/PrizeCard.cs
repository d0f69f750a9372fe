namespace Tumbleway.Game;

/// <summary>One thing that the player got: its picture, how many came and its name, so large that nobody has to read.</summary>
public sealed class PrizeCard : Component
{
    public Image Picture = null!;
    public Label Count = null!;
    public Label Title = null!;

    public int ItemId { get; private set; }

    public int Amount { get; private set; }

    public void Show(int itemId, int amount)
    {
        (ItemId, Amount) = (itemId, amount);
        var item = ItemManager.instance.GetItem(itemId);
        var stage = ModelFamily.StageOf(item);
        GameHelper.SetSpriteCustom(Picture, item.PictureIn(stage));
        Count.Text = $"+{amount}";
        Title.Text = item.LocalName(stage);
    }
}
