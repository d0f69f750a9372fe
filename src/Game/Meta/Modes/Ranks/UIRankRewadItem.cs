namespace Tumbleway.Game;

/// <summary>The picture of one prize, with its amount.</summary>
public sealed class UIRankRewadItem : Component
{
    public Image itemIcon = null!;
    public Label textCount = null!;

    public void Refresh(RewadData data)
    {
        ImageUtil.SetSprite(itemIcon, ItemManager.instance.GetItem(data.ItemId).spriteName);
        textCount.Owner.Active = !data.IsOnce;
        textCount.SetNumber(data.Amount);
    }
}
