namespace Tumbleway.Game;

/// <summary>Takes the parts of a price from the player, or tells them what is missing.</summary>
internal static class Purse
{
    private const string MissionsDeliveredKey = "missionDeliveredNum";

    public static int Held(ItemID item) => ItemManager.instance.GetItem(item).Count;

    /// <summary>Null, with an error in the log, for an id without a row.</summary>
    public static PayConfigItem? FindPrice(int priceId)
    {
        var price = PayConfigManager.getPayConfig(priceId);
        if (price == null)
        {
            Log.Error($"The table {PayConfigManager.Pay_Config_File_Name} has no price {priceId}.");
        }

        return price;
    }

    /// <summary>When the player holds less, a dialog tells how much is missing.</summary>
    public static bool CoversOrOffers(ItemID currency, int amount)
    {
        if (amount < 1 || Held(currency) >= amount)
        {
            return true;
        }

        ShortfallDialog.Show(currency, amount);
        return false;
    }

    public static bool TakeFragments(PayConfigItem price) =>
        price.HasFragments && ItemManager.instance.UseItem(price.buyInFragmentId, price.priceInFragment);

    public static void ReportUse(ItemID currency, int amount, LogPageId page, IPayData boughtFor)
    {
        var levelId = PlayerUtils.GetInt(MissionsDeliveredKey) == 0 ? 0 : 1;
        GameHelper.evtSendUseLog?.Invoke((int)currency, amount, (int)page, boughtFor.Iitem.itemId, Held(currency), levelId);
    }
}
