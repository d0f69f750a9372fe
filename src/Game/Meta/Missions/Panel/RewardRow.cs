namespace Tumbleway.Game;

/// <summary>Rows of reward cells. Missing ones are copied from the first, and what is not needed is hidden.</summary>
public static class RewardRow
{
    /// <param name="backgrounds">The sprites behind the items; none if it is left out.</param>
    public static void Show(this List<RewardItemUI> cells, IEnumerable<Item> items, IReadOnlyList<string>? backgrounds = null)
    {
        var shown = items.ToList();
        while (cells.Count < shown.Count)
        {
            cells.Add(cells[0].Owner.Copy(cells[0].Owner.Parent).Require<RewardItemUI>());
        }
        foreach (var (index, cell) in cells.Index())
        {
            cell.Owner.Active = index < shown.Count;
            if (index < shown.Count)
            {
                cell.init(shown[index], RewardItemUI.CountFormat, isShowOther: false, backgrounds?[index] ?? "");
            }
        }
    }
}
