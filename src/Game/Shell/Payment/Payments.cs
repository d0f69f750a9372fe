namespace Tumbleway.Game;

/// <summary>
/// The facade's payments. Each charges once, grants once and answers once, and the charge and the grant are saved as one.
/// </summary>
public static class Payments
{
    private const int ConsumePath = 1;

    extension(GameHelper)
    {
        /// <summary>Pays for a collectable, or offers what is missing.</summary>
        public static void dealPay(
            IPayData data, DealReason reason, CallBack_Void_B? callback = null,
            PayPosCustom pos = PayPosCustom.AUTO, LogPageId page = LogPageId.None)
        {
            var deal = Deal.For(data, reason);
            GameHelper.dealPay(data, deal.Reason, deal.PriceId, deal.ToLevel, callback, pos, page);
        }

        /// <summary>
        /// What a button does that shows a bare price: what is dear is asked for first. Who has said yes to a question that names thing and
        /// price has answered it, and <c>dealPay</c> follows.
        /// </summary>
        /// <param name="facts">What the screen tells of a level beside the bonuses.</param>
        public static void AskAndPay(
            IPayData data, DealReason reason, CallBack_Void_B? callback = null, Func<int, IEnumerable<Benefit>>? facts = null) =>
            GameHelper.AskAndPay(data, Deal.For(data, reason), callback, facts);

        /// <summary>Pays the deal that the button showed.</summary>
        public static void AskAndPay(
            IPayData data, Deal deal, CallBack_Void_B? callback = null, Func<int, IEnumerable<Benefit>>? facts = null) =>
            PriceQuestion.Ask(data, deal, isWanted =>
            {
                if (isWanted)
                {
                    GameHelper.dealPay(data, deal, callback);
                }
                else
                {
                    callback?.Invoke(false);
                }
            }, facts);

        /// <summary>Pays the deal that a button showed.</summary>
        public static void dealPay(IPayData data, Deal deal, CallBack_Void_B? callback = null) =>
            GameHelper.dealPay(data, deal.Reason, deal.PriceId, deal.ToLevel, callback);

        public static void dealPay(
            IPayData data, DealReason reason, int priceId, int toLevel, CallBack_Void_B? callback,
            PayPosCustom pos = PayPosCustom.AUTO, LogPageId page = LogPageId.None)
        {
            var price = Purse.FindPrice(priceId);
            if (price is { HasMoney: true })
            {
                PayThroughCharge(data, reason, toLevel, callback);
                return;
            }

            var paid = price != null && PayInFull(price, data, reason, toLevel, page);
            callback?.Invoke(paid);
        }

        /// <summary>The direct payment: it offers nothing, and either the fragments or the currency of a price will do.</summary>
        public static void dealPay(
            PayConfigItem? price, IPayData? data, int toLevel, DealReason reason, CallBack_Void_B? callback,
            bool force = false, int count = 1, LogPageId page = LogPageId.None)
        {
            var paid = price != null && PayDirectly(price, data, reason, toLevel, page);
            callback?.Invoke(paid);
        }

        /// <summary>Pays directly for something that is no collectable; the callback grants it.</summary>
        public static void dealPay(
            PayConfigItem? price, int itemId, int payLog1, int payLog2, PayReason reason, PayPosCustom pos,
            CallBack_Void_B? callback)
        {
            using var together = Settings.Together();
            GameHelper.dealPay(price, null, itemId, DealReason.Other, callback, count: payLog1);
        }

        public static void dealPay(
            int itemId, int priceId, PayPosCustom pos, CallBack_Void_B callback, int payCount = 1, int payLogWantedItemID = 0) =>
            GameHelper.dealPay(itemId, Purse.FindPrice(priceId), pos, callback, payCount, payLogWantedItemID);

        public static void dealPay(
            int itemId, PayConfigItem? price, PayPosCustom pos, CallBack_Void_B callback,
            int payCount = 1, int payLogWantedItemID = 0)
        {
            if (callback == null)
            {
                throw new ArgumentNullException(nameof(callback), "callback 不能为空----");
            }

            GameHelper.dealPay(price, itemId, payCount, payLogWantedItemID, PayReason.None, pos, callback);
        }

        /// <summary>Opens the dialog that offers a missing currency for videos. The dialog decides the amounts.</summary>
        /// <param name="itemId">1 for diamonds, anything else for coins.</param>
        public static void CostNullCallback(int itemId, int requestCount, CallBack_Void_B? callback = null) =>
            ShortfallDialog.Show(itemId == (int)ItemID.Diamond ? ItemID.Diamond : ItemID.Coin);
    }

    private static bool PayInFull(PayConfigItem price, IPayData data, DealReason reason, int toLevel, LogPageId page)
    {
        // Nobody sits before a video for coins while parts are missing, too.
        if (price.priceInFragment >= 1 && !GameHelper.isFragmentEnough(price))
        {
            GameHelper.ShowRefusal("SkateBoardNoMaterials");
            return false;
        }
        if (!Purse.CoversOrOffers(ItemID.Coin, price.priceInCoin) || !Purse.CoversOrOffers(ItemID.Diamond, price.priceInDiamond))
        {
            return false;
        }

        using var together = Settings.Together();
        Purse.TakeFragments(price);
        Spend(ItemID.Coin, price.priceInCoin);
        Spend(ItemID.Diamond, price.priceInDiamond);
        data.dealSuccess(reason, toLevel);
        return true;

        void Spend(ItemID currency, int amount)
        {
            if (amount >= 1)
            {
                ItemManager.instance.AddItem(currency, -amount);
                Purse.ReportUse(currency, amount, page, data);
            }
        }
    }

    private static void PayThroughCharge(IPayData data, DealReason reason, int toLevel, CallBack_Void_B? callback)
    {
        if (GameHelper.evtGPDocharge is not { } charge)
        {
            Log.Error("Nobody is there to charge a price in money.");
            callback?.Invoke(false);
            return;
        }

        charge(reason, data, true, data.Iitem.itemId, ConsumePath, Complete, LogPageId.None);

        void Complete(bool paid)
        {
            GameHelper.userHasCharged = paid;
            if (paid)
            {
                GrantAndAnnounce(data, reason, toLevel);
            }

            callback?.Invoke(paid);
        }
    }

    private static bool PayDirectly(PayConfigItem price, IPayData? data, DealReason reason, int toLevel, LogPageId page)
    {
        using var together = Settings.Together();
        if (!TakeAnyPart(price))
        {
            return false;
        }

        if (data != null)
        {
            if (price.Currency is var (currency, amount))
            {
                Purse.ReportUse(currency, amount, page, data);
            }

            GrantAndAnnounce(data, reason, toLevel);
        }

        return true;
    }

    /// <summary>Takes the fragments and the currency, each if it is there. One of the two is enough.</summary>
    private static bool TakeAnyPart(PayConfigItem price)
    {
        var tookFragments = Purse.TakeFragments(price);
        if (price.Currency is var (currency, amount))
        {
            return ItemManager.instance.UseItem(currency, amount) || tookFragments;
        }

        if (GameHelper.isOnlyFragment(price) && !tookFragments)
        {
            GameHelper.ShowRefusal(WordConfigUI.FRAGMENT_NOT_ENOUGH);
        }

        return tookFragments || price is { HasMoney: false, HasFragments: false };
    }

    private static void GrantAndAnnounce(IPayData data, DealReason reason, int toLevel)
    {
        var oldLevel = data.Iitem.Level;
        data.dealSuccess(reason, toLevel);
        GameHelper.RaiseLevelChange(data.Iitem.itemId, oldLevel, toLevel);
    }
}
