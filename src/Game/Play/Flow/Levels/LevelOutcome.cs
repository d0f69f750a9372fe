namespace Tumbleway.Game;

/// <summary>How a mission level ended.</summary>
/// <param name="Result">What the stars are counted from; 0 earns none.</param>
public sealed record LevelOutcome(int LevelID, bool IsWon, int Result)
{
    /// <summary>The runners' heroes after a race that was won, from the first place to the last.</summary>
    public IReadOnlyList<int> Racers { get; init; } = [];

    /// <summary>The hero has won a race.</summary>
    public bool IsRaceWon => Racers.Count > 0 && Result == 1;

    public int Stars => ModelLevelManager.instance.getModelLevelMessage(LevelID)?.getResultStarNum(Result) ?? 0;
}
