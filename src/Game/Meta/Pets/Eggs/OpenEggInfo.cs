namespace Tumbleway.Game;

/// <summary>The prices and the contents of one kind of single eggs.</summary>
public sealed class OpenEggInfo
{
    private readonly int[] rates;

    public OpenEggInfo(string price, string items)
    {
        (configNormalId, configSuperId) = (NumberList.IntAt(price, 0), NumberList.IntAt(price, 1));
        var entries = NumberedEntries(items).Where(static entry => entry.Count == 3).ToList();
        EggItems = [.. entries.Select(static entry => (entry[0], entry[1]))];
        rates = [.. entries.Select(static entry => entry[2])];
    }

    /// <summary>The price of one egg.</summary>
    public int configNormalId { get; }

    /// <summary>The price of ten.</summary>
    public int configSuperId { get; }

    public IReadOnlyList<(int Id, int Count)> EggItems { get; }

    public static IEnumerable<List<int>> NumberedEntries(string items) =>
        items.Split(',').Select(static entry => NumberList.Parse<int>(entry, separator: '_'));

    /// <summary>What the rates leave over goes to the first entry.</summary>
    public (int Id, int Count) Draw() => EggItems[Math.Max(0, GameUtil.GetIDByRateArray(rates, Chance.Range(0, 100)))];
}
