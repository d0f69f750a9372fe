namespace Tumbleway.Game;

/// <summary>What ten eggs hold together: a row of one of the pack tables.</summary>
public sealed class EggRewardPack
{
    [RowId]
    public int id;

    /// <summary>Whose eggs these are, where a table has several owners.</summary>
    [Names<Item>] public int itemId;

    /// <summary>"id_count_level,…"</summary>
    public string content = "";

    /// <summary>In another order each time.</summary>
    public List<(int Id, int Count, int Level)> getItems()
    {
        var items = OpenEggInfo.NumberedEntries(content)
            .Where(static entry => entry is [> 0, ..])
            .Select(static entry => (entry[0], entry.ElementAtOrDefault(1), entry.ElementAtOrDefault(2))).ToList();
        for (var i = items.Count - 1; i > 0; i--)
        {
            var other = Chance.Range(0, i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
        return items;
    }
}
