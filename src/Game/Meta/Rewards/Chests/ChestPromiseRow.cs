namespace Tumbleway.Game;

/// <summary>One of the things in this row comes out of the chest.</summary>
public sealed class ChestPromiseRow : Component
{
    public List<RewardItemUI> Things = [];

    public void Show(IReadOnlyList<ChestPromise> promises)
    {
        Things.ShowFirst(promises.Count);
        foreach (var (cell, promise) in Things.Zip(promises))
        {
            cell.init(promise.Thing, promise.Amount);
        }
    }
}
