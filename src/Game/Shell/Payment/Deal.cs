namespace Tumbleway.Game;

/// <summary>What a wish to pay for a collectable comes to: the reason charged, its price and the level it leads to.</summary>
public readonly record struct Deal(DealReason Reason, int PriceId, int ToLevel)
{
    public const int NoPrice = -1;

    /// <summary>The level that is there afterwards. A quick evolution is charged by the end of the stage, and leads beyond it.</summary>
    public int ReachedLevel => Reason == DealReason.QuickReborn ? ToLevel + 1 : ToLevel;

    public static Deal For(IPayData data, DealReason reason)
    {
        var level = GameHelper.getLevel(data);
        var endOfStage = GameHelper.getRebornLevel(data);
        return reason switch
        {
            DealReason.Unlock => new(reason, data.getPayConfigIDUnlock(), level),
            DealReason.Upgrade => new(reason, data.getPayConfigIDUpgradeByLevel(level), level + 1),
            DealReason.QuickUpgrade when !data.isQuickUpgradeAndQuickReborn() || GameHelper.isRebornMax(data) =>
                new(reason, data.getPayConfigIDQuickUpgrade(), endOfStage),
            DealReason.QuickUpgrade or DealReason.QuickReborn =>
                new(DealReason.QuickReborn, data.getPayConfigIDQuickReborn(), endOfStage),
            DealReason.UnlockExtended when data is IPayDataExtended extended =>
                new(reason, extended.getPayConfigIDUnlockExtended(), extended.getMinLevelExtended()),
            _ => new(DealReason.Other, NoPrice, -1),
        };
    }
}
