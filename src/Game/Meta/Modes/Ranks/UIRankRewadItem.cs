namespace Tumbleway.Game;

/// <summary>The picture of one prize, with its amount.</summary>
public sealed class UIRankRewadItem : Component
{
    public Image itemIcon = null!;
    public Label textCount = null!;

    private RewadData? shown;

    public void Refresh(RewadData data)
    {
        shown = data;
        ImageUtil.SetSprite(itemIcon, ItemManager.instance.GetItem(data.ItemId).spriteName);
        textCount.Owner.Active = !data.IsOnce;
        textCount.SetNumber(data.Amount, prefix: "+");
    }

    /// <summary>A press on it tells what it is.</summary>
    public void Tell()
    {
        if (shown is not null)
        {
            RewardItemUI.TellOf(ItemManager.instance.GetItem(shown.ItemId), Owner.Get<Hop>());
        }
    }

    /// <summary>Lets it fly to its counter. What is won once has a show of its own.</summary>
    public void SendHome()
    {
        if (IsLive && shown is { IsOnce: false } prize)
        {
            UIManager.instance.Prizes.Send(prize.ItemId, prize.Amount, itemIcon.Layout);
        }
    }
}
