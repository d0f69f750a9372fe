namespace Tumbleway.Game;

/// <summary>The one registry of skateboards. How pieces and parts are found stands in SkateBoardFinds.cs.</summary>
public sealed partial class SkateBoardManager : ISkateBoardManager
{
    public const int DefaultSkateBoard = 7038;
    public const int LvUpMaterial = 7037;

    private const int DefaultSkateBoardLevel = 1;
    private const int PiecesOfAJigsaw = 9;

    private readonly SkateBoardLocalSaveHandler saveHandler = new();
    private readonly OrderedDictionary<int, SkateBoardUIData> datas = [];

    private SkateBoardManager()
    {
        var boards = FileUtil.LoadRows<SkateBoardData>("SkateBoard");
        var levels = FileUtil.LoadRows<SkateBoardLevelData>("SkateBoardLevel");
        var kinds = FileUtil.LoadRows<SkateBoardAttrData>("SkateBoardAttr");
        Active = boards.Count > 0 && levels.Count > 0 && kinds.Count > 0;
        if (!Active)
        {
            Log.Error("A table of the skateboards is empty, so that no board does anything.");
        }
        foreach (var board in boards)
        {
            datas[board.Id] = new(board, kinds, levels.FindAll(level => level.SkateId == board.Id));
        }

        pieces = new(() => saveHandler.GameWithPiece.Today < Profile.GameDailyGotPieceMax && CheckHaveLackPiece());
        materials = new(() => saveHandler.GameWithMat.Today < Profile.GameDailyGotMatMax);
        saveHandler.Add(DefaultSkateBoard, DefaultSkateBoardLevel);
        foreach (var board in datas.Values)
        {
            if (ItemManager.instance.GetItem(board.Id).Count > 0)
            {
                saveHandler.Add(board.Id, DefaultSkateBoardLevel);
            }
            board.SetLevel(saveHandler.GetLevel(board.Id));
        }
        if (GetData(Profile.CurrentSkateBoard) is not { IsUnlock: true })
        {
            SetCurrent(DefaultSkateBoard);
        }
    }

    public event Action? CallBack;

    public bool Active { get; }

    private static DataController Profile => DataController.instance;

    private IEnumerable<SkateBoardUIData> Locked => datas.Values.Where(board => !board.IsUnlock);

    /// <summary>The one that the profile keeps, ready for use.</summary>
    public static ISkateBoardManager Create() => new SkateBoardManager();

    public ISkateBoardUIData? GetData(int id) => datas.GetValueOrDefault(id);

    public List<ISkateBoardUIData> GetDataList() => [.. datas.Values];

    public List<ISkateBoardUIData> LockSkateBoardUIDatas() => [.. Locked.Where(board => board.Pieces.Count >= PiecesOfAJigsaw)];

    public int GetCurSkateboardCount() => datas.Values.Count(board => board.IsUnlock);

    public void Unlock(int id)
    {
        saveHandler.Add(id, DefaultSkateBoardLevel);
        datas.GetValueOrDefault(id)?.SetLevel(saveHandler.GetLevel(id));
    }

    public void LevelUp(int id)
    {
        if (datas.GetValueOrDefault(id) is { IsUnlock: true, IsLevelMax: false } board)
        {
            board.SetLevel(board.Level + 1);
            saveHandler.SetLevel(id, board.Level);
        }
    }

    public void SetCurrent(int id) => Profile.CurrentSkateBoard = id;

    public ISkateBoardAttrs? GetAttrs(int id) => datas.GetValueOrDefault(id)?.Attrs;

    public float GetCurrentAttr(SkateBoardAttr attribute) => GetAttrs(Profile.CurrentSkateBoard)?.GetAttr(attribute) ?? 0;

    public float GetCurrentAttr(TypeProp type) => GetAttrs(Profile.CurrentSkateBoard)?.GetAttr(type) ?? 0;
}
