namespace Tumbleway.Endurance.Tests;

/// <summary>What a player owns who has played for long, so that every door is open and every price can be paid.</summary>
public static class Fortune
{
    private const int Money = 500_000;

    /// <summary>Of each kind of token, shard and ticket, and of everything else that can be had more than once.</summary>
    private const int Pieces = 40;

    private const int LevelsPassed = 30;

    public static void GiveMoney(ItemManager items)
    {
        using var together = Settings.Together();
        Settings.SetInt(nameof(Fortune), Money);
        items.AddItem(ItemID.Coin, Money);
        items.AddItem(ItemID.Diamond, Money);
    }

    /// <summary>What opens doors and pays for draws, but nothing that a shop would still sell.</summary>
    public static void GiveTokens(ItemManager items) => Give(items, item => item.name.StartsWith("Token"), Pieces);

    public static void GiveEverything(ItemManager items) => Give(items, _ => true, 1);

    private static void Give(ItemManager items, Func<Item, bool> isGiven, int count)
    {
        using var together = Settings.Together();
        Settings.SetInt(nameof(Fortune), count);
        var passed = items.GetItem(ItemID.GameLevel).Count;
        items.AddItem(ItemID.GameLevel, Math.Max(0, LevelsPassed - passed));
        foreach (var item in items.ItemDic.Values.Where(item => item.Count == 0 && isGiven(item)))
        {
            items.AddItem(item.itemId, count);
        }
    }
}
