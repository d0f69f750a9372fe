namespace Tumbleway.Game;

/// <summary>How a mission level ended, once it has been paid.</summary>
/// <param name="bestStarNum">The best before this result.</param>
public sealed record GameOverMessage(ModelLevelMessage Full_Message, int starNumber, int bestStarNum, bool IsWon)
{
    /// <summary>What was found on top, by chance.</summary>
    public IReadOnlyList<Item> rewardItems { get; init; } = [];

    /// <summary>The player's tier in the club; 1 for who isn't a member.</summary>
    public int vipLevel { get; init; } = 1;

    /// <summary>This result has paid the club's share, too.</summary>
    public bool HasPaidClub { get; init; }

    /// <summary>What the club adds to the level.</summary>
    public IReadOnlyList<Item> VIP_Reward => starNumber > 0 ? Full_Message.getVIPRewardByVIPLevel(vipLevel) : [];

    /// <summary>Whether this result has paid the reward of a star, counted from 1.</summary>
    public bool HasPaid(int star) => star > bestStarNum && star <= starNumber;
}
