namespace Tumbleway.Game;

/// <summary>The player's skateboards.</summary>
public interface ISkateBoardManager
{
    /// <summary>A piece or some material was found in a run: item id and count.</summary>
    event Action<int, int>? GameGetPieceAndMatEvent;

    /// <summary>The chosen board changed.</summary>
    event Action? CallBack;

    bool Active { get; }
    bool ShowUI { get; }

    /// <summary>What the chosen board multiplies the score by.</summary>
    float ScoreRate { get; }

    float GetCurrentAttr(TypeProp type);

    float GetCurrentAttr(SkateBoardAttr attribute);

    /// <summary>From 1; 0 for an item that is no board.</summary>
    int PositionOf(int itemId);

    bool IsSkateboardPiece(int itemId);

    /// <summary>The counts that this run found, by item id.</summary>
    IReadOnlyDictionary<int, int>? GetGameGots();

    /// <summary>Grants the run's material once more.</summary>
    void DoubleGameGot();

    /// <summary>Whether a piece or some material waits to be laid on the road; it then waits no longer.</summary>
    bool GameTryCreatePiece(out int itemId, out bool isReborn);

    void GameAddPiece(int itemId, int count);

    void GameAddMat(int itemId, int count);

    void GameReborn();

    /// <summary>Forgets what the last run found.</summary>
    void GameReset();

    void RefreshDaily();
}

/// <summary>What a skateboard adds to a run.</summary>
public enum SkateBoardAttr
{
    ScoreRate = 1,
    RunningScoreRate,
    GoldScoreRate,
    PKEnergyRate,
    PKEnergyAddDuration,
}
