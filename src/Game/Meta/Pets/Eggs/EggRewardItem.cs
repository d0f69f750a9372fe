namespace Tumbleway.Game;

/// <summary>A card from an egg.</summary>
public sealed class EggRewardItem : Component
{
    public Image spLogo = null!;
    public Label labNum = null!;

    /// <param name="isRare">It brings nearer what the eggs are opened for.</param>
    public void BindData(Item item, bool isRare)
    {
        Owner.Require<Image>().Ramp = isRare ? "yellow" : "blue";
        GameHelper.SetSpriteCustom(spLogo, GameHelper.splitByIndex(item.spriteName, 0));
        labNum.Text = $"x{item.Count}";
    }
}
