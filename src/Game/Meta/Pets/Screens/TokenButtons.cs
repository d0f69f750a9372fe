namespace Tumbleway.Game;

/// <summary>Prices in tokens on buttons, and what a button does when there are too few.</summary>
public static class TokenButtons
{
    extension(ButtonPayConfig button)
    {
        /// <summary>Without a price the button is hidden.</summary>
        public void OfferTokens(TokenPrice? price, [Names<LangVersionItem>] string words)
        {
            if (price is { } tokens)
            {
                button.IsInTokens = true;
                button.init(
                    new PayConfigItem { buyInFragmentId = tokens.ItemId, priceInFragment = tokens.Amount }, static () => true, words);
            }
            else
            {
                button.Owner.Active = false;
            }
        }
    }

    /// <summary>Tells where tokens come from, and leads to the road.</summary>
    public static void ShowMissing(TokenPrice price) => UIUniversalView.Ask(
        "", ComplaintOf((ItemID)price.ItemId), price.Token.spriteName, "确定", "进行游戏", wantsMore =>
        {
            UIUniversalView.Hide();
            if (!wantsMore)
            {
                RunStart.LeaveForTheRoad();
            }
        }, extra: "TokensComeFrom", lacksTokens: true);

    private static string ComplaintOf(ItemID token) => token switch
    {
        ItemID.Suipian1 => "宠物币不足，可以通过以下方式获取",
        ItemID.Suipian2 => "时光币不足，可以通过以下方式获取",
        _ => "升级币不足，可以通过以下方式获取",
    };
}
