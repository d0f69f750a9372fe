namespace Tumbleway.Game;

/// <summary>The gift that stands beside the hero in the hub: knows what is in it, and opens as every present does.</summary>
public sealed class UIVideoBoxReward : Component, IPreviewed
{
    public const string c_name = "UIVideoBox";

    private const int DepthAboveTop = 100;

    /// <summary>Coins, or one of the power-ups.</summary>
    private static readonly ChestPrize[] Gifts = [new((int)ItemID.Coin, 100), new(3, 1), new(4, 1), new(6, 1), new(7, 1)];

    private static Item? packed;

    /// <summary>What the next one brings. It stays so until it is opened.</summary>
    public static Item Packed => packed ??= Draw();

    public static void Show() =>
        GameHelper.ShowPanelPoor<UIVideoBoxReward>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Open();

    void IPreviewed.Preview() => Open();

    private static Item Draw()
    {
        var gift = Chance.Pick(Gifts);
        return ItemManager.instance.CloneItem(gift.itemId, gift.count);
    }

    private void Open()
    {
        (var reward, packed) = (Packed, null);
        Prizes.Give(reward.itemId, reward.Count);
        GameHelper.HidePanelPoor(c_name);
        ShowOpenBoxPanel.Unwrap(reward);
    }
}
