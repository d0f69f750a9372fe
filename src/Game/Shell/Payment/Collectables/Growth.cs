namespace Tumbleway.Game;

/// <summary>Where a collectable stands.</summary>
public enum GrowthState
{
    Locked,
    Growing,

    /// <summary>The next upgrade is a rebirth.</summary>
    StageEnd,

    Top,
}

/// <summary>
/// Where a collectable stands, and what can be bought for it. A button that is labelled from one of these deals must pay that same
/// deal, so that the price shown is the price charged.
/// </summary>
/// <param name="Next">The unlock, the next upgrade or the rebirth; the quick way for what grows by tokens; null at the top.</param>
/// <param name="Quick">The way to the end of the stage or into the next, while the collectable is growing.</param>
public readonly record struct Growth(GrowthState State, Deal? Next, Deal? Quick)
{
    public static Growth Of(IPayData data)
    {
        var state = !data.isGet() ? GrowthState.Locked
            : GameHelper.isMaxLevel(data) ? GrowthState.Top
            : GameHelper.isRebornLevel(data) ? GrowthState.StageEnd
            : GrowthState.Growing;
        Deal? quick = state == GrowthState.Growing ? Deal.For(data, DealReason.QuickUpgrade) : null;
        return quick is not null && data is Collectable { GrowsByTokens: true } ? new Growth(state, quick, null) : new Growth(
            state,
            state == GrowthState.Top ? null : Deal.For(data, state == GrowthState.Locked ? DealReason.Unlock : DealReason.Upgrade),
            quick);
    }
}
