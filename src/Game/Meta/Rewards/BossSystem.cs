namespace Tumbleway.Game;

/// <summary>Stand-in: the prizes of the boss activity; there are none so far.</summary>
public sealed class BossSystem
{
    public static BossSystem instance { get; } = new();
    public static Dictionary<int, List<Item>> Rewards { get; } = [];

    public static List<Item> getRewardItem(int bossIndex) => Rewards.GetValueOrDefault(bossIndex) ?? [];

    public void initLog() { }
}
