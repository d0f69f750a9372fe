namespace Tumbleway.Game;

/// <summary>A card from an egg.</summary>
public sealed class EggRewardItem : Component
{
    public Image spLogo = null!;
    public Label labNum = null!;

    private Item reward = null!;

    /// <param name="isRare">It brings nearer what the eggs are opened for.</param>
    public void BindData(Item item, bool isRare)
    {
        reward = item;
        Owner.Require<Image>().Ramp = isRare ? "yellow" : "blue";
        GameHelper.SetSpriteCustom(spLogo, item.PictureIn(0));
        labNum.Text = $"+{item.Count}";
    }

    /// <summary>Lets it fly to its counter.</summary>
    public void SendHome()
    {
        if (IsLive)
        {
            UIManager.instance.Prizes.Send(reward.itemId, reward.Count, spLogo.Layout);
        }
    }
}
