namespace Tumbleway.Game;

/// <summary>The rows of the result for skateboard finds: one for all pieces together, one for the material.</summary>
public sealed class SkateboardRewards : Component
{
    private const int Pieces = -1;
    private const int Material = 7037;
    private const float RowSeconds = 0.25f;

    public List<UITextAdd> skateBoardItems = [];

    private List<KeyValuePair<int, int>> rows = [];

    public void InitSkateBoardRewardData()
    {
        skateBoardItems.ForEach(row => row.Owner.Active = false);
        rows = DataController.instance.SkateBoardMgr is { } boards && boards.GetGameGots() is { } finds
            ? [.. finds.AggregateBy(find => boards.IsSkateboardPiece(find.Key) ? Pieces : Material, 0, (sum, find) => sum + find.Value)]
            : [];
    }

    /// <summary>Brings the rows in, one after the other.</summary>
    public IEnumerator<Wait> SkateBoardAni()
    {
        for (var i = 0; i < rows.Count; i++)
        {
            skateBoardItems[i].Owner.Active = true;
            CountRow(i, from: 0);
            yield return Wait.Seconds(RowSeconds);
        }
    }

    public void ShowDoubled()
    {
        if (rows.FindIndex(row => row.Key == Material) is >= 0 and var index)
        {
            skateBoardItems[index].Owner.Active = true;
            CountRow(index, from: rows[index].Value);
        }
    }

    private void CountRow(int index, int from)
    {
        var (itemId, count) = rows[index];
        var factor = itemId == Material && RunSettlement.IsDoubled ? 2 : 1;
        skateBoardItems[index].init(itemId, count * factor, itemId == Pieces, startNumber: from);
    }
}
