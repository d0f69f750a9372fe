namespace Tumbleway.Game;

/// <summary>Turns a price in money into a charge in the game's own currencies; a price in money alone is free.</summary>
public sealed class GPChargeManager : Component
{
    /// <summary>Takes the deal's coins, or else its diamonds, or else its fragments, and answers once. The caller grants.</summary>
    public static void GpitemCharge(
        DealReason reason, IPayData payData, bool isBuyItem, int itemIdFor, int consumePath, Action<bool>? callback,
        LogPageId logpageid = LogPageId.None)
    {
        var deal = Deal.For(payData, reason);
        if (deal.Reason == DealReason.Other)
        {
            BriscoLog.Error("GameHelper:sendPayLog-----支付失败-----LogSender发送失败");
        }

        using var together = Settings.Together();
        var price = Purse.FindPrice(deal.PriceId);
        var paid = price != null && Take(price, payData, logpageid);
        callback?.Invoke(paid);
    }

    public static int GetrequestCountByCha(int type, int D_Value) => GameHelper.GetrequestCountByCha(type, D_Value);

    public static void CostNullCallback(int itemId, int requestCount) => GameHelper.CostNullCallback(itemId, requestCount);

    protected override void Created()
    {
        GameHelper.evtGPDocharge -= GpitemCharge;
        GameHelper.evtGPDocharge += GpitemCharge;
    }

    private static bool Take(PayConfigItem price, IPayData data, LogPageId page)
    {
        if (price.Currency is var (currency, amount))
        {
            if (!Purse.CoversOrOffers(currency, amount))
            {
                return false;
            }

            ItemManager.instance.AddItem(currency, -amount);
            Purse.ReportUse(currency, amount, page, data);
        }
        else if (price.HasFragments && !Purse.TakeFragments(price))
        {
            GameHelper.ShowRefusal(WordConfigUI.FRAGMENT_NOT_ENOUGH);
            return false;
        }

        return true;
    }
}
