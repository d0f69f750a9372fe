namespace Tumbleway.Game;

/// <summary>The prizes of the boss activity; there are none so far.</summary>
public static class BossSystem
{
    public static Dictionary<int, List<Item>> Rewards { get; } = [];

    public static List<Item> getRewardItem(int bossIndex) => Rewards.GetValueOrDefault(bossIndex) ?? [];
}
