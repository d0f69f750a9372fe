namespace Tumbleway.Game;

/// <summary>The jigsaws of heroes, mechs and pets.</summary>
public sealed class PuzzleManger
{
    private static readonly (PuzzleType Kind, string Table)[] Tables =
    [
        (PuzzleType.role, "puzzleCfg"), (PuzzleType.mecha, "puzzleMechaCfg"), (PuzzleType.pet, "puzzlePetCfg"),
    ];

    private List<PuzzleConfig> puzzles = [];

    private PuzzleManger() { }

    public static PuzzleManger instance => field ??= new PuzzleManger();

    public static string TableOf(PuzzleType kind) => Array.Find(Tables, table => table.Kind == kind).Table;

    public void initData() => puzzles = [.. Tables.SelectMany(table => Load(table.Kind, table.Table))];

    /// <summary>Null for a place that the kind doesn't have.</summary>
    public PuzzleConfig? getAttrByIndex(int index, PuzzleType puzzleType)
    {
        var found = puzzles.Find(puzzle => puzzle.PuzzleType == puzzleType && puzzle.showIndex == index);
        if (found is null)
        {
            BriscoLog.Error("error index");
        }
        return found;
    }

    public PuzzleConfig? OfPiece(int itemId) => puzzles.Find(puzzle => puzzle.groupItems.Contains(itemId));

    /// <summary>Shows a piece as it looks.</summary>
    /// <returns>False for any other item, which leaves the view hidden.</returns>
    public bool ShowPiece(int itemId, JigsawPiece view)
    {
        var puzzle = OfPiece(itemId);
        view.Owner.Active = puzzle is not null;
        (view.Sprite, view.Place) = (puzzle?.Picture, puzzle?.groupItems.Index().First(piece => piece.Item == itemId).Index ?? 0);
        return puzzle is not null;
    }

    public PuzzleConfig? OfGift(int itemId) => puzzles.Find(puzzle => puzzle.giftID == itemId);

    public List<PuzzleConfig> AllOf(PuzzleType puzzleType) =>
        [.. puzzles.Where(puzzle => puzzle.PuzzleType == puzzleType).OrderBy(puzzle => puzzle.showIndex)];

    public int getPuzzleCount(PuzzleType puzzleType) => puzzles.Count(puzzle => puzzle.PuzzleType == puzzleType);

    /// <summary>How many kinds of pieces the player has at all.</summary>
    public int AvailablePuzzle(int index, PuzzleType puzzleType) => getAttrByIndex(index, puzzleType) is { } puzzle
        ? puzzle.groupItems.Count - puzzle.UnacquiredPuzzlePieceList().Count
        : 0;

    public int AmountPuzzle(int index, PuzzleType puzzleType) => getAttrByIndex(index, puzzleType)?.groupItems.Count ?? 0;

    public List<PuzzleConfig> UnacquiredPuzzleItemList(PuzzleType puzzleType) =>
        puzzles.FindAll(puzzle => puzzle.PuzzleType == puzzleType && !puzzle.isGet());

    /// <summary>A row in which a piece lacks its amount is named and left out.</summary>
    private List<PuzzleConfig> Load(PuzzleType kind, string table)
    {
        var rows = FileUtil.LoadRows<PuzzleConfig>(table, _ => initData());
        foreach (var row in rows)
        {
            row.PuzzleType = kind;
            if (row.groupItems.Count == 0 || row.groupItems.Count != row.ItemMaxs.Count)
            {
                Log.Error($"The table {table} leaves out row {row.id}, in which a piece lacks its amount.");
            }
        }
        return rows.FindAll(row => row.groupItems.Count > 0 && row.groupItems.Count == row.ItemMaxs.Count);
    }
}
