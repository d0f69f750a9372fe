namespace Tumbleway.Game;

/// <summary>How a mission level ended.</summary>
/// <param name="Result">What the stars are counted from; 0 earns none.</param>
public sealed record LevelOutcome(int LevelID, bool IsWon, int Result)
{
    public int Stars => ModelLevelManager.instance.getModelLevelMessage(LevelID)?.getResultStarNum(Result) ?? 0;
}
