namespace Tumbleway.Game;

/// <summary>Labels the price buttons of all screens that sell collectables.</summary>
public static class DealButtons
{
    extension(ButtonPayConfig button)
    {
        /// <summary>
        /// Shows what a deal is called and what it costs, and on an upgrade how many are left. Without one the button tells that the top
        /// is reached.
        /// </summary>
        public void Offer(Deal? deal, IPayData data)
        {
            if (deal is { } offered)
            {
                var left = offered.Reason == DealReason.Upgrade ? StepsLeft(data) : 0;
                button.init(offered.PriceId, static () => true, WordFor(offered.Reason, data), "", TypeOf(offered.Reason), left);
            }
            else
            {
                button.ShowTopLevel();
            }
        }

        /// <summary>Shows a second deal beside the main one, or nothing without one.</summary>
        public void OfferBeside(Deal? deal, IPayData data)
        {
            if (deal is null)
            {
                button.Withdraw();
            }
            else
            {
                button.Offer(deal, data);
            }
        }
    }

    /// <summary>The purchases to the next level where it takes several, else the levels to the end of the stage.</summary>
    private static int StepsLeft(IPayData data) => data switch
    {
        ISteppedData when GameHelper.isRebornLevel(data) => 0,
        ISteppedData { Steps: var (made, needed) } when needed > 1 => needed - made,
        _ => GameHelper.getButtonSubscript(data),
    };

    private static string WordFor(DealReason reason, IPayData data) => reason switch
    {
        DealReason.Unlock => "KeyUnlockButton",
        DealReason.Upgrade when GameHelper.isRebornLevel(data) => "CollectEvolve",
        DealReason.Upgrade when data is Keepsake => "CollectStar",
        DealReason.Upgrade when data is RoleAttr => "LevelUp",
        DealReason.Upgrade => "CollectUpgrade",
        DealReason.QuickReborn => "CollectEvolveNow",
        _ => "CollectTopNow",
    };

    private static TypeButtonPay TypeOf(DealReason reason) => reason switch
    {
        DealReason.Unlock => TypeButtonPay.Unlock,
        DealReason.Upgrade => TypeButtonPay.Upgrade,
        DealReason.QuickReborn => TypeButtonPay.QuickReborn,
        _ => TypeButtonPay.QuickUpgrade,
    };
}
