namespace Tumbleway.Game;

/// <summary>A boss's treasure on the road: it knows what is in it, and is gone once the hero has touched it. No boss leaves one.</summary>
public sealed class BossTreasure : Component
{
    /// <summary>How many of each item.</summary>
    public Dictionary<int, int> dict { get; } = [];

    public void SetBossReward(BossRewardData[] rewards)
    {
        dict.Clear();
        foreach (var reward in rewards)
        {
            dict[reward.itemID] = dict.GetValueOrDefault(reward.itemID) + reward.count;
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody())
        {
            SpawnManager.Instance?.PutbackSpawnObject(Owner);
        }
    }
}
