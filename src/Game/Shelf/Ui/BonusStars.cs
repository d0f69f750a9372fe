namespace Tumbleway.Game;

/// <summary>
/// A bonus record's description as stars. It reads "2:5|label：text:3|…": two numbers for the header, then the rows.
/// </summary>
public sealed record BonusStars(int Filled, int Other, IReadOnlyList<(string Label, int Stars)> Rows)
{
    /// <summary>
    /// Those of the level to compare with, if there is one, but no more rows than the present level has.
    /// Null for a collectable whose item has another tag, and above its top level.
    /// </summary>
    public static BonusStars? Of(IItemData? item, string tag, int level, int levelCompare)
    {
        if (item is not (IPayData collectable and IPropertyData data)
            || collectable.Iitem.tag != tag
            || level > GameHelper.getMaxLevelLogic(collectable))
        {
            return null;
        }
        var present = At(data, level);
        var shown = levelCompare == UIProperty.NoComparison ? present : At(data, levelCompare);
        return present is null || shown is null ? null : shown with { Rows = [.. shown.Rows.Take(present.Rows.Count)] };
    }

    public static BonusStars Parse(string description)
    {
        var entries = description.Split('|');
        return new BonusStars(NumberAt(entries[0], 0), NumberAt(entries[0], 1), [.. entries.Skip(1).Select(Row)]);
    }

    public void ShowIn(UILevelStar? header, List<UILevelStar> starRows)
    {
        header?.init(Filled, Other);
        foreach (var (stars, row) in starRows.Zip(Rows))
        {
            stars.init(row.Stars);
        }
    }

    private static BonusStars? At(IPropertyData data, int level) =>
        AdditionManager.instance.GetAddition(data.getPropertyDataByLevel(level)) is { } bonus ? Parse(bonus.desc) : null;

    private static (string, int) Row(string entry) => (entry.Split('：')[0], NumberAt(entry, 1));

    private static int NumberAt(string entry, int place) => GameHelper.getIntFromString(entry, place, separator: ':');
}
