namespace Tumbleway.Game;

/// <summary>One step in a row of gifts, each of which takes its time: a row of "RewardTimeAttr".</summary>
public sealed class RewardTimeItem
{
    [RowId] public int id;

    /// <summary>The row of gifts that it belongs to.</summary>
    public int version;

    /// <summary>Seconds since the gift before.</summary>
    [Between(60, 7200)] public int time = 60;

    /// <summary>Entries of item id and count, joined by "_" and parted by "#".</summary>
    public string stringReward = "2_50";

    public List<Item> rewardItems => field ??= RewardList.Parse(stringReward, separator: '#', RewardTimeManager.c_path);
}
