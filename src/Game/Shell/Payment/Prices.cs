namespace Tumbleway.Game;

/// <summary>The facade's questions about a price.</summary>
public static class Prices
{
    extension(GameHelper)
    {
        /// <summary>The price that <c>dealPay</c> would charge.</summary>
        public static PayConfigItem? GetPaycopnfigByPaydata(IPayData data, DealReason reason) =>
            PayConfigManager.getPayConfig(Deal.For(data, reason).PriceId);

        public static int getPayConfigIDUnlockExtended(IPayData data) => Deal.For(data, DealReason.UnlockExtended).PriceId;

        public static bool isEnoughCoin(PayConfigItem price) => Purse.Held(ItemID.Coin) >= price.priceInCoin;

        public static bool isEnoughDiamond(PayConfigItem price) => Purse.Held(ItemID.Diamond) >= price.priceInDiamond;

        /// <summary>Whether the player holds each part of it, as a price takes them all that is paid in full.</summary>
        public static bool isEnough(PayConfigItem price) => GameHelper.isEnoughCoin(price) && GameHelper.isEnoughDiamond(price)
            && (!price.HasFragments || GameHelper.isFragmentEnough(price));

        public static bool isFragmentEnough(PayConfigItem price) =>
            price.buyInFragmentId >= 1 && Purse.Held((ItemID)price.buyInFragmentId) >= price.priceInFragment;

        public static bool isOnlyFragment(PayConfigItem price) => price is { Currency: null, HasMoney: false, HasFragments: true };

        public static bool isOnlyMoney(PayConfigItem price) => price is { Currency: null, HasMoney: true };

        /// <summary>The size of the shop's bundle that is offered for a shortfall.</summary>
        /// <param name="type">0 for coins, anything else for diamonds.</param>
        public static int GetrequestCountByCha(int type, int shortfall) => (type, shortfall) switch
        {
            (0, <= 1000) => 1000,
            (0, _) => 5000,
            (_, <= 10) => 10,
            _ => 50,
        };
    }
}
