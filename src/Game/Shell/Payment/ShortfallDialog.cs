namespace Tumbleway.Game;

/// <summary>Tells the player that something is short, with its picture and what it is good for.</summary>
internal static class ShortfallDialog
{
    /// <param name="price">What the player wanted to pay; 0 if that isn't known.</param>
    /// <param name="answer">Hears it about anything but coins and diamonds.</param>
    public static void Show(ItemID currency, int price = 0, CallBack_Void_B? answer = null)
    {
        var item = ItemManager.instance.GetItem(currency);
        var picture = StoreManager.instance.getStoreConfirmByItemID(item.itemId) ?? item.spriteName;
        if (currency is ItemID.Coin or ItemID.Diamond)
        {
            UIShortfall.Show(Shortfall.Of(currency), Math.Max(0, price - item.Count), picture, item.description);
        }
        else
        {
            UIUniversalView.Ask("KeyTips", item.LocalName(), picture, GameHelper.GetStrByKey("KEYbuy"), "", answer, item.description);
        }
    }
}
