namespace Tumbleway.Game;

/// <summary>Sells items that are no collectables. Like the two below it waits for a screen that needs it.</summary>
public static class PayItemManager
{
    /// <summary>The fragments or the currency of the price will do. Without either nothing is given.</summary>
    public static void dealPay(PayConfigItem payItem, int itemId, int count) => GameHelper.dealPay(itemId, payItem, PayPosCustom.AUTO, paid =>
    {
        if (paid && payItem is not { Currency: null, HasFragments: false })
        {
            ItemManager.instance.AddItem(itemId, count);
        }
        else
        {
            BriscoLog.Log("对应货币不足");
        }
    });
}

/// <summary>Charges for a skill, whose level the caller raises.</summary>
public static class SkillUpgradeManager
{
    public static void dealPay(PayConfigItem payItem, int roleId, CallBack_Void_B callback) =>
        GameHelper.dealPay(roleId, payItem, PayPosCustom.AUTO, callback);
}

/// <summary>Sells a hero's second look, or its next level.</summary>
public static class SkinUpgradeManager
{
    public static void dealPay(PayConfigItem payItem, int skinId, int toLevel, DealReason reason) =>
        GameHelper.dealPay(skinId, payItem, PayPosCustom.AUTO, paid =>
        {
            var skin = ItemManager.instance.GetItem(skinId);
            if (paid && reason == DealReason.Unlock && skin.Count < 1)
            {
                ItemManager.instance.AddItem(skinId, 1);
            }
            else if (paid && reason == DealReason.Upgrade && skin.Level < toLevel)
            {
                ItemManager.instance.UpgradeItemTo(skinId, toLevel);
            }
        });
}
