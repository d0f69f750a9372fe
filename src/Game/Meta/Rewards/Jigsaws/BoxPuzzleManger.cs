namespace Tumbleway.Game;

/// <summary>What a number of boxes from a run can hold: a row of "boxPuzzleCfg".</summary>
public sealed class BoxPuzzleCfg
{
    /// <summary>The number of boxes, from 1.</summary>
    [RowId] public int id;

    /// <summary>Entries of item id, count and chance in percent, joined by "_" and parted by ",". Each has a chance of its own.</summary>
    public string content = "";

    /// <summary>Draws each entry once and gives what wins.</summary>
    public List<Item> Roll()
    {
        using var together = Settings.Together();
        List<Item> won =
        [
            .. from entry in content.Split(',', StringSplitOptions.RemoveEmptyEntries)
               let parts = NumberList.Parse<int>(entry, "A box has an entry that is no list of numbers: {0}", separator: '_')
               where parts.Count == 3 && Chance.HappensInPercent(parts[2])
               select ItemManager.instance.CloneItem(parts[0], parts[1]),
        ];
        won.ForEach(item => Prizes.Give(item.itemId, item.Count));
        return won;
    }
}

/// <summary>The contents of the boxes that a run brings.</summary>
public sealed class BoxPuzzleManger
{
    private const string Table = "boxPuzzleCfg";

    private List<BoxPuzzleCfg> rows = [];

    private BoxPuzzleManger() { }

    public static BoxPuzzleManger instance => field ??= new BoxPuzzleManger();

    public int MaxRewardCount => rows.Count;

    public void initData() => rows = FileUtil.LoadRows<BoxPuzzleCfg>(Table, _ => initData());

    /// <summary>More boxes than the table knows count as its most.</summary>
    public BoxPuzzleCfg? ForBoxes(int count) => rows.Find(row => row.id == Math.Clamp(count, 1, MaxRewardCount));
}
