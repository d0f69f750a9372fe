namespace Tumbleway.Game;

/// <summary>The facade's questions to a registry of collectables. Every list is a new one.</summary>
public static class CollectableQueries
{
    extension(GameHelper)
    {
        public static List<IPayData> getListByCondition(IManager manager, Callback_B_IPayData condition) =>
            [.. manager.IData.Where(condition.Invoke)];

        public static IPayData? getDataByCondition(IManager manager, Callback_B_IPayData condition) =>
            manager.IData.FirstOrDefault(condition.Invoke);

        public static IPayData? getDataByItemID(IManager manager, int itemID)
        {
            // A plain loop, as a run asks in every step.
            var records = manager.IData;
            for (var i = 0; i < records.Count; i++)
            {
                if (records[i].Iitem.itemId == itemID)
                {
                    return records[i];
                }
            }

            return null;
        }

        public static bool isEmptyCurrent(IManager manager) => manager.ICurrentID == IManager.NoneChosen;

        public static IPayData? getDataCurrent(IManager manager) => GameHelper.getDataByItemID(manager, manager.ICurrentID);

        /// <summary>What can be bought next for the player's choice.</summary>
        public static DealReason getDataCurrentPayState(IManager manager) => GameHelper.getDataCurrent(manager) switch
        {
            null => DealReason.Unlock,
            var current when GameHelper.isMaxLevel(current) => DealReason.Other,
            _ => DealReason.Upgrade,
        };

        public static List<IPayData> getListAvailableUnlock(IManager manager) =>
            GameHelper.getListByCondition(manager, data => !data.isGet());

        public static List<IPayData> getListAvailableIsGet(IManager manager) =>
            GameHelper.getListByCondition(manager, data => data.isGet());

        public static List<IPayData> getListAvailableUpgrade(IManager manager) => GameHelper.getListByCondition(manager, CanGrow);

        public static List<IPayData> getListAvailableReborn(IManager manager) =>
            GameHelper.getListByCondition(manager, data => CanGrow(data) && GameHelper.isReborn(data));

        /// <summary>Whether the player holds enough to unlock it.</summary>
        public static bool isUnlockDontPay(IPayData data) => !data.isGet() && IsAffordable(data, DealReason.Unlock);

        public static bool isUpgradeDontPay(IPayData data) => !GameHelper.isMaxLevel(data) && IsAffordable(data, DealReason.Upgrade);

        public static List<IPayData> getListAvailabeleUnlockDontPay(IManager manager) =>
            GameHelper.getListByCondition(manager, GameHelper.isUnlockDontPay);

        public static List<IPayData> getListAvailabeleUpgradeDontPay(IManager manager) =>
            GameHelper.getListByCondition(manager, GameHelper.isUpgradeDontPay);

        public static List<IPayData> getListDataUnlockPayByFragment(IManager manager, int fragmentID) =>
            GameHelper.getListByCondition(manager, data => !data.isGet() && Names(data, DealReason.Unlock, fragmentID));

        public static List<IPayData> getListDataRebornPayByFragment(IManager manager, int fragmentID) =>
            GameHelper.getListByCondition(
                manager, data => data.isGet() && !GameHelper.isRebornMax(data) && Names(data, DealReason.QuickReborn, fragmentID));
    }

    private static bool CanGrow(IPayData data) => data.isGet() && !GameHelper.isMaxLevel(data);

    private static bool Names(IPayData data, DealReason reason, int fragmentID) =>
        GameHelper.GetPaycopnfigByPaydata(data, reason)?.buyInFragmentId == fragmentID;

    private static bool IsAffordable(IPayData data, DealReason reason) => GameHelper.GetPaycopnfigByPaydata(data, reason) switch
    {
        null => false,
        { HasFragments: true } price when GameHelper.isFragmentEnough(price) => true,
        { HasMoney: true } => false,
        { priceInCoin: > 0 } price when GameHelper.isEnoughCoin(price) => true,
        { priceInDiamond: > 0 } price when GameHelper.isEnoughDiamond(price) => true,
        var price => price is { Currency: null, HasFragments: false },
    };
}
