namespace Tumbleway.Game;

/// <summary>Decides on which piece of the road the next prize lies, and what it is worth. Amounts are kept scrambled.</summary>
public abstract class PrizePlan : Component
{
    protected const int None = -1;

    // Entries of the run's red-envelope slot: what the hero has collected, and what was laid.
    public const int Collected = 0;
    public const int Laid = 1;

    private int nextRoadCount = None;
    private int curRoadCount;
    private string money = "";

    /// <summary>Pieces that go by until the next prize lies on one; negative without one.</summary>
    protected int PiecesLeft => nextRoadCount < 0 ? None : nextRoadCount - curRoadCount;

    /// <param name="isReset">A new run, which begins with the first prize of the table.</param>
    /// <returns>
    /// The number of pieces before the next prize and its price, with a comma between; a negative number when there is none.
    /// </returns>
    protected abstract string NextPrize(bool isReset);

    /// <summary>A prize was planned, and counts as laid.</summary>
    protected virtual void Note(int price) => GameDataManager.addVal(G_DataType.RedEnvelope, Laid, price);

    public void Init() => Reset(true);

    public void Reset(bool isReset)
    {
        var (pieces, price) = NextPrize(isReset).Split(',') is [var first, var last]
            && int.TryParse(first, out var count) && int.TryParse(last, out var worth)
            ? (count, worth)
            : (None, 0);
        Plan(price > 0 ? pieces : None, price);
        if (nextRoadCount >= 0)
        {
            Note(price);
        }
    }

    public string GetMoney() => money;

    /// <summary>Asked once for each piece that could have a prize.</summary>
    protected bool IsDue()
    {
        if (nextRoadCount < 0 || curRoadCount >= nextRoadCount)
        {
            return nextRoadCount >= 0;
        }
        curRoadCount++;
        return false;
    }

    protected void Plan(int pieces, int price) => (curRoadCount, nextRoadCount, money) = (0, pieces, MD5Code.Encode($"{price}"));
}
