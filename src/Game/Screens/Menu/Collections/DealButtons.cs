namespace Tumbleway.Game;

/// <summary>Labels the price buttons of all screens that sell collectables.</summary>
public static class DealButtons
{
    private const string TopLevel = "UISkateboard_MaxLevel";

    extension(ButtonPayConfig button)
    {
        /// <summary>Shows what a deal is called and what it costs. Without one the button tells that the top is reached.</summary>
        /// <param name="count">The purchases left to the next level, for the badge.</param>
        public void Offer(Deal? deal, IPayData data, int count = 0)
        {
            if (deal is { } offered)
            {
                button.init(offered.PriceId, static () => true, WordFor(offered.Reason, data), "", TypeOf(offered.Reason), count);
            }
            else
            {
                button.init(null, static () => false, "", TopLevel);
            }
        }
    }

    private static string WordFor(DealReason reason, IPayData data) => reason switch
    {
        DealReason.Unlock => "KeyUnlockButton",
        DealReason.Upgrade when GameHelper.isRebornLevel(data) => "CollectEvolve",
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
