namespace Tumbleway.Game;

/// <summary>A card from an egg.</summary>
public sealed class EggRewardItem : Component
{
    public Image spLogo = null!;
    public Label labNum = null!;
    public Label Title = null!;

    private Item? reward;

    /// <summary>It shows a prize that is still to be taken.</summary>
    public bool IsFull => IsLive && reward is not null;

    /// <param name="isRare">It brings nearer what the eggs are opened for.</param>
    public void BindData(Item item, bool isRare)
    {
        reward = item;
        Owner.Require<Image>().Ramp = isRare ? "yellow" : "blue";
        GameHelper.SetSpriteCustom(spLogo, item.PictureIn(0));
        labNum.Text = $"+{item.Count}";
        Title.Text = item.NameIn(0);

        // It may be dealt anew while its last prize is still on the way.
        spLogo.IsOn = true;
        Owner.Require<GoesWithPrize>().Return();
    }

    /// <summary>Lets it fly to its counter, once.</summary>
    /// <returns>Seconds until it arrives.</returns>
    public float SendHome()
    {
        (var prize, reward) = (reward!, null);
        return UIManager.instance.Prizes.Send(prize.itemId, prize.Count, spLogo.Layout);
    }
}
