namespace Tumbleway.Game;

/// <summary>The rewards that tables hold as text: an item id, a count and a level in each entry, joined by "_".</summary>
public static class RewardList
{
    /// <summary>
    /// Detached copies of the items, in the order of the text. A level may be missing; an entry with a mistake is left out.
    /// </summary>
    /// <param name="table">Where the text stands, for the message about a mistake.</param>
    public static List<Item> Parse(string text, char separator, string table) => [.. text
        .Split(separator, StringSplitOptions.RemoveEmptyEntries)
        .Select(entry => NumberList.Parse<int>(entry, table + " has a reward that is no list of numbers: {0}", separator: '_'))
        .Where(parts => parts is [> 0, > 0, ..])
        .Select(parts => ItemManager.instance.CloneItem(parts[0], parts.ElementAtOrDefault(2), parts[1]))];
}
