namespace Tumbleway.Game;

/// <summary>Tells the player that a currency is short, through the general dialog, which then offers it for videos.</summary>
internal static class ShortfallDialog
{
    private const int Depth = 1000;

    /// <param name="price">What the player wanted to pay; 0 if that isn't known.</param>
    public static void Show(ItemID currency, int price = 0, CallBack_Void_B? answer = null)
    {
        var item = ItemManager.instance.GetItem(currency);

        // The dialog knows the currency by this word and puts the player's language in its place.
        var word = currency switch
        {
            ItemID.Coin => "金币",
            ItemID.Diamond => "钻石",
            _ => item.LocalName(),
        };
        var picture = StoreManager.instance.getStoreConfirmByItemID(item.itemId) ?? item.spriteName;
        UIUniversalView.Show(
            GameHelper.GetStrByKey("KeyTips"), word, picture, GameHelper.GetStrByKey("KEYbuy"), "", answer,
            depth: Depth, stringOther: item.description, missing: Math.Max(0, price - item.Count));
    }
}
