namespace Tumbleway.Game;

/// <summary>Rows of reward cells. Missing ones are copied from the first, and what is not needed is hidden.</summary>
public static class RewardRow
{
    /// <param name="backgrounds">The sprites behind the items; none if it is left out.</param>
    /// <param name="format">How the counts are written.</param>
    public static void Show(
        this List<RewardItemUI> cells, IEnumerable<Item> items, IReadOnlyList<string>? backgrounds = null,
        string format = RewardItemUI.CountFormat)
    {
        var shown = items.ToList();
        cells.ShowFirst(shown.Count);
        foreach (var (cell, item, index) in cells.Zip(shown, Enumerable.Range(0, shown.Count)))
        {
            cell.init(item, format, isShowOther: false, backgrounds?[index] ?? "");
        }
    }

    /// <summary>As their panel closes, the rewards fly to their counters.</summary>
    public static void SendHome(this List<RewardItemUI> cells)
    {
        foreach (var cell in cells)
        {
            if (cell is { IsLive: true, Reward: { } reward, m_icon: { } icon })
            {
                UIManager.instance.Prizes.Send(reward.itemId, reward.Count, icon.Layout);
            }
        }
    }
}
