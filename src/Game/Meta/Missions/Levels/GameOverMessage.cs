namespace Tumbleway.Game;

/// <summary>How a mission level ended, once it has been paid.</summary>
/// <param name="bestStarNum">The best before this result.</param>
public sealed record GameOverMessage(ModelLevelMessage Full_Message, int starNumber, int bestStarNum, bool IsWon)
{
    /// <summary>The stars that earlier results had paid.</summary>
    public int PaidBefore { get; init; }

    /// <summary>What was found on top, by chance.</summary>
    public IReadOnlyList<Item> rewardItems { get; init; } = [];

    /// <summary>The player's tier in the club; 1 for who isn't a member.</summary>
    public int vipLevel { get; init; } = 1;

    /// <summary>This result has paid the club's share, too.</summary>
    public bool HasPaidClub { get; init; }

    /// <summary>What the club adds to the level.</summary>
    public IReadOnlyList<Item> VIP_Reward => starNumber > 0 ? Full_Message.getVIPRewardByVIPLevel(vipLevel) : [];

    /// <summary>Enough was collected, but the hero never arrived.</summary>
    public bool HasStarsButNoFinish => !IsWon && starNumber > 0;

    /// <summary>What a lost level pays for what was collected in it.</summary>
    public IReadOnlyList<Item> Consolation => HasStarsButNoFinish
        ? [.. Enumerable.Range(1, starNumber).Where(HasPaid).SelectMany(star => Full_Message.getStarReward[star - 1])
            .GroupBy(static item => item.itemId, static (id, items) => ItemManager.instance.CloneItem(id, items.Sum(static item => item.Count)))]
        : [];

    /// <summary>Whether this result has paid the reward of a star, counted from 1.</summary>
    public bool HasPaid(int star) => star > PaidBefore && star <= starNumber;
}
