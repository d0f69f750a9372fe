namespace Tumbleway.Game;

/// <summary>The player's skateboards: which are owned, how far they have come, and how their pieces and parts are found.</summary>
public interface ISkateBoardManager
{
    /// <summary>A piece or a part was found in a run: item id and count.</summary>
    event Action<int, int>? GameGetPieceAndMatEvent;

    /// <summary>A run begins.</summary>
    event Action? CallBack;

    /// <summary>The boards' tables could be read. Without them no board does anything.</summary>
    bool Active { get; }

    /// <summary>The overlay may show what the board multiplies the score by.</summary>
    bool ShowUI { get; }

    ISkateBoardUIData? GetData(int id);

    List<ISkateBoardUIData> GetDataList();

    /// <summary>The locked boards with a whole jigsaw.</summary>
    List<ISkateBoardUIData> LockSkateBoardUIDatas();

    int GetCurSkateboardCount();

    /// <summary>The board is the player's, at its first level. One that is owned stays as it is.</summary>
    void Unlock(int id);

    void LevelUp(int id);

    void SetCurrent(int id);

    ISkateBoardAttrs? GetAttrs(int id);

    /// <summary>What the chosen board adds; 0 for nothing.</summary>
    float GetCurrentAttr(SkateBoardAttr attribute);

    /// <summary>Seconds that the chosen board lets a power-up last longer.</summary>
    float GetCurrentAttr(TypeProp type);

    bool IsSkateboardPiece(int itemId);

    /// <summary>Some locked board misses a piece.</summary>
    bool CheckHaveLackPiece();

    bool CheckHaveLackPiece(int board);

    /// <summary>Some board has all its pieces, and was given as an item.</summary>
    bool CkeckSkateBoardCollectFull();

    /// <summary>This board has all its pieces.</summary>
    bool CkeckSkateBoardCollectFull(ISkateBoardUIData board);

    /// <summary>The player hasn't looked at that piece yet.</summary>
    bool IsNewPiece(int id);

    bool HaveNewPiece();

    bool HaveNewPiece(int board);

    void CleanNewPiece(int id);

    /// <summary>Draws a prize: a missing piece, or else board parts.</summary>
    /// <returns>Whether it is a piece.</returns>
    bool RandomPieceAndMaterial(out int id);

    bool RandomPieceAndMaterial(int board, out int id);

    /// <summary>A missing piece for sure, as long as there is one.</summary>
    bool RandomPieceAndMaterialWithoutProbability(out int id);

    bool RandomPieceAndMaterialWithoutProbability(int board, out int id);

    bool CheckTouchVIPWatchADMax();

    /// <summary>Gives a piece or a part for a video.</summary>
    /// <param name="success">Gets the item.</param>
    /// <param name="fail">Gets the text that tells why there is no more today.</param>
    void WatchADGetPiece(int position, int board, Action<int>? success, Action<string>? fail);

    /// <summary>Starts the finds of a run.</summary>
    void GameStart(bool showUI);

    void GameUpdate(float seconds);

    /// <summary>The last find was taken or left behind, so that the next may come.</summary>
    void GameReset();

    /// <summary>A piece is due at once, if one is missing.</summary>
    void GameReborn();

    void GameEnd();

    /// <summary>Whether a piece or a part waits to be laid on the road; it then waits no longer.</summary>
    bool GameTryCreatePiece(out int itemId, out bool isReborn);

    void GameAddPiece(int itemId, int count);

    void GameAddMat(int itemId, int count);

    /// <summary>Gives a piece that doesn't count for the day.</summary>
    void RebornAddPiece(int itemId);

    /// <summary>The counts that this run found, by item id.</summary>
    IReadOnlyDictionary<int, int> GetGameGots();

    /// <summary>Grants the run's parts once more.</summary>
    void DoubleGameGot();
}
