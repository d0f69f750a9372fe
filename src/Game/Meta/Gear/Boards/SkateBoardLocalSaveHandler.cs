namespace Tumbleway.Game;

/// <summary>
/// What is remembered of the skateboards: levels such as "7038_3;7040_1", the pieces that the player hasn't looked at, and the day's
/// counts.
/// </summary>
public sealed class SkateBoardLocalSaveHandler
{
    private const string SaveKey = "skateboardSave";
    private const string NewPiecesKey = "NewPieces";
    private const char Separator = ';';

    private readonly OrderedDictionary<int, int> locals = [];
    private readonly List<int> newPieces = [.. NumberList.Parse<int>(Settings.GetString(NewPiecesKey), separator: Separator).Distinct()];

    public SkateBoardLocalSaveHandler()
    {
        foreach (var text in Settings.GetString(SaveKey).Split(Separator))
        {
            if (text.Split('_') is [var id, var level] && int.TryParse(id, out var board)
                && int.TryParse(level, out var number) && number >= 1)
            {
                locals.TryAdd(board, number);
            }
        }
    }

    /// <summary>What runs brought today.</summary>
    public DatedCount GameWithPiece { get; } = new("GameWithPiece");
    public DatedCount GameWithMat { get; } = new("GameWithMat");

    /// <summary>Videos for boards: those of a VIP, and of everybody else.</summary>
    public DatedCount WatchADVIPMaxWithSkate { get; } = new("WatchADVIPMax");
    public DatedCount WatchAD { get; } = new("WatchADGotPiece");

    /// <summary>0 for a board that the player hasn't got.</summary>
    public int GetLevel(int id) => locals.GetValueOrDefault(id);

    /// <summary>Leaves a board that is there as it is.</summary>
    public void Add(int id, int level)
    {
        if (locals.TryAdd(id, level))
        {
            Save();
        }
    }

    public void SetLevel(int id, int level)
    {
        locals[id] = level;
        Save();
    }

    public bool IsNewPiece(int id) => newPieces.Contains(id);

    public void AddNewPiece(int id)
    {
        if (!newPieces.Contains(id))
        {
            newPieces.Add(id);
            SavePiece();
        }
    }

    public void RemoveNewPiece(int id)
    {
        if (newPieces.Remove(id))
        {
            SavePiece();
        }
    }

    private void Save() => Settings.SetString(SaveKey, string.Join(Separator, locals.Select(board => $"{board.Key}_{board.Value}")));

    private void SavePiece() => Settings.SetString(NewPiecesKey, string.Join(Separator, newPieces));
}
