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

    /// <summary>
    /// For a panel that is about to show what was given just now: until it sends that home, the counters of coins and diamonds show what was
    /// there before.
    /// </summary>
    public static void Await(this IEnumerable<Item> given)
    {
        foreach (var money in given.Where(static item => item.itemId is (int)ItemID.Coin or (int)ItemID.Diamond))
        {
            UIManager.instance.Prizes.Await(money.itemId, money.Count);
        }
    }

    /// <summary>As their panel closes, the rewards fly to their counters.</summary>
    /// <param name="panel">
    /// It is hidden first, which brings the counters of the screen behind it into sight. Without a name the panel stays, and where it has no
    /// counters, some come in at the top.
    /// </param>
    public static void SendHome(this List<RewardItemUI> cells, string? panel = null)
    {
        var shown = cells.FindAll(static cell => cell is { IsLive: true, Reward: not null, m_icon: not null });
        if (panel is not null)
        {
            GameHelper.HidePanelPoor(panel);
        }
        foreach (var cell in shown)
        {
            UIManager.instance.Prizes.Send(cell.Reward!.itemId, cell.Reward.Count, cell.m_icon!.Layout);
        }
    }
}
