namespace Tumbleway.Endurance.Tests;

/// <summary>What a player owns who has played for long, so that every door is open and every price can be paid.</summary>
public static class Fortune
{
    private const int Money = 500_000;

    /// <summary>Of each kind of token, shard and ticket, and of everything else that can be had more than once.</summary>
    private const int Pieces = 40;

    /// <summary>By then every door has opened.</summary>
    private const int GamesPlayed = 40;

    private const int LevelsOfTheJourney = 48;

    public static void GiveMoney(ItemManager items)
    {
        using var together = Settings.Together();
        Settings.SetInt(nameof(Fortune), Money);
        items.AddItem(ItemID.Coin, Money);
        items.AddItem(ItemID.Diamond, Money);
    }

    /// <summary>What opens doors and pays for draws, but nothing that a shop would still sell.</summary>
    public static void GiveTokens(ItemManager items) => Give(items, item => item.name.Contains("Token") || item.name.Contains("Ticket"), Pieces);

    public static void GiveEverything(ItemManager items) => Give(items, _ => true, 1);

    /// <summary>Many games, and a part of the journey.</summary>
    public static void GivePast(ItemManager items, Random dice)
    {
        using var together = Settings.Together();
        PlayerUtils.Save("UnfoldingStep", GamesPlayed);
        items.AddItem(ItemID.GameLevel, Math.Max(0, dice.Next(LevelsOfTheJourney + 1) - items.GetItem(ItemID.GameLevel).Count));
    }

    private static void Give(ItemManager items, Func<Item, bool> isGiven, int count)
    {
        using var together = Settings.Together();
        Settings.SetInt(nameof(Fortune), count);
        foreach (var item in items.ItemDic.Values.Where(item => item.Count == 0 && isGiven(item)))
        {
            items.AddItem(item.itemId, count);
        }
    }
}
