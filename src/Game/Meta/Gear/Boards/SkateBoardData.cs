namespace Tumbleway.Game;

/// <summary>A skateboard: a row of "SkateBoard".</summary>
public sealed class SkateBoardData
{
    private const string None = "-1";

    [RowId]
    [Names<Item>] public int Id;
    [Names<LangVersionItem>] public string Name = "";
    [Names<LangVersionItem>] public string Desc = "";
    [Names<Sprite>] public string Icon = "";
    public string Model = "";

    /// <summary>Tells where to get the board.</summary>
    [Names<LangVersionItem>] public string Source = "";

    /// <summary>What has to be collected for a ride.</summary>
    public int Energy;

    /// <summary>Seconds of a ride.</summary>
    [Between(8, 30)] public float EnergyDuration;

    /// <summary>-1 for a board that can't be bought.</summary>
    [Names<PayConfigItem>] public int UnlockPayID;

    /// <summary>The items of its jigsaw, parted by ";".</summary>
    [Names<Item>] public string PieceStr = None;

    private List<int>? _pieces;

    public List<int> GetPieces() => _pieces ??= NumberList.Parse<int>(PieceStr, separator: ';').FindAll(id => id > 0);
}
