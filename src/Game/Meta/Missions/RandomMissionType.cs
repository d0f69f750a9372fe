namespace Tumbleway.Game;

/// <summary>The kinds of small mission that a run can bring.</summary>
public enum RandomMissionType
{
    None = 0,
    Frellow = 1,
    TresureBox = 2,
    CoinBag = 3,
    PropItem = 4,
    PlayerRank = 5,
}
