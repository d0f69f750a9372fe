namespace Tumbleway.Game;

/// <summary>A currency that is short, with the texts and the two videos by which the general dialog offers more of it.</summary>
/// <param name="Words">A text that holds one of these speaks of the currency.</param>
/// <param name="Large">The video behind the OK button.</param>
/// <param name="Small">The video behind the free button.</param>
public sealed record Shortfall(
    ItemIDCustom Item,
    string NameKey,
    string[] Words,
    (string Key, int Position, int Count) Large,
    (string Key, int Position, int Count) Small)
{
    private static readonly string[] Tokens = ["时光币", "升级币", "宠物币"];

    public static Shortfall Diamonds { get; } = new(
        ItemIDCustom.Diamond, "KeyDia", ["diamond", "钻石", "gems"], ("KeyDiaInsuAccumu", -25, 15), ("KeyDiaInsuOnce", -24, 10));

    public static Shortfall Coins { get; } = new(
        ItemIDCustom.Coin, "KeyCoin", ["coin", "金币"], ("KeyCoinInsuAccumu", -27, 1500), ("KeyCoinInsuOnce", -26, 1000));

    /// <param name="missing">0 if that isn't known.</param>
    public string ComplaintOf(int missing) =>
        missing > 0 ? $"{Complaint}\n{GameHelper.Format("KeyStillMissing", missing)}" : Complaint;

    public string Complaint => GameHelper.Format("KeyInsufficient", GameHelper.GetStrByKey(NameKey));

    /// <summary>One video a day, whichever of the two it was.</summary>
    public bool HasVideo => UniversalVideoManager.isAdsOpen(Large.Position) && UniversalVideoManager.isAdsOpen(Small.Position);

    /// <summary>A video for half of what is missing would be no help.</summary>
    public bool IsClosedByVideo(int missing) => HasVideo && missing <= Large.Count;

    /// <summary>The shop still has today what is missing.</summary>
    public bool IsClosedByShop(int missing) => Unfolding.Has("Store") && VideoOffer.LeftToday((ItemID)Item) >= Math.Max(1, missing);

    public static Shortfall Of(ItemID currency) => currency == ItemID.Coin ? Coins : Diamonds;

    public static bool NamesToken(string text) => Tokens.Any(text.Contains);

    /// <summary>The currency that a source text, or a text in the player's language, speaks of.</summary>
    public static Shortfall? NamedIn(string text) =>
        NamesToken(text) ? null : Diamonds.IsNamedIn(text) ? Diamonds : Coins.IsNamedIn(text) ? Coins : null;

    private bool IsNamedIn(string text) =>
        Words.Append(GameHelper.GetStrByKey(NameKey)).Any(word => text.Contains(word, StringComparison.OrdinalIgnoreCase));
}
