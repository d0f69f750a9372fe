namespace Tumbleway.Game;

/// <summary>A row of data/RankScore.xml: what one of the toys on the leaderboard has scored.</summary>
public sealed class RankScore
{
    [RowId] public int ID;
    public int Score;
}
