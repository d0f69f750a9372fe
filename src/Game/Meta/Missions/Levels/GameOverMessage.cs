namespace Tumbleway.Game;

/// <summary>How a mission level ended, once it has been paid.</summary>
/// <param name="bestStarNum">The best before this result.</param>
public sealed record GameOverMessage(ModelLevelMessage Full_Message, int starNumber, int bestStarNum, bool IsWon)
{
    /// <summary>Whether this result has paid the reward of a star, counted from 1.</summary>
    public bool HasPaid(int star) => star > bestStarNum && star <= starNumber;
}
