namespace Tumbleway.Game;

/// <summary>What the bosses of a run pay. The boss activity, which would set other prizes, doesn't take place.</summary>
public sealed class BossSystem
{
    private const int UsualCoins = 100;

    public static BossSystem instance { get; } = new();

    /// <summary>Prizes other than the usual one, by the boss's place in the run.</summary>
    public static Dictionary<int, List<Item>> Rewards { get; } = [];

    public static List<Item> getRewardItem(int bossIndex) =>
        Rewards.GetValueOrDefault(bossIndex) ?? [ItemManager.instance.CloneItem(ItemID.Coin, UsualCoins)];

    public void initLog() { }
}
