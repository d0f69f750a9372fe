namespace Tumbleway.Game;

/// <summary>What one draw from a chest can bring: a row of "ChestBoxJackpot". Chests name rows by their places, from 0.</summary>
public sealed class ChestBoxJackpot
{
    private const int Percent = 100;

    private static readonly JackpotItem Consolation = new((int)ItemID.Diamond, 10, 0);

    [RowId] public int jackpotID;

    /// <summary>
    /// Entries of item id, count and weight, joined by "_" and parted by "|". What the weights lack to 100 brings diamonds.
    /// </summary>
    public string jackpotContent = "";

    public IReadOnlyList<JackpotItem> jackpotItemList => field ??=
    [
        .. from entry in jackpotContent.Split('|', StringSplitOptions.RemoveEmptyEntries)
           let parts = NumberList.Parse<int>(entry, "A jackpot has an entry that is no list of numbers: {0}", separator: '_')
           where parts.Count == 3
           select new JackpotItem(parts[0], parts[1], parts[2]),
    ];

    /// <summary>Each thing once, the likeliest first. Which piece of a jigsaw comes doesn't matter.</summary>
    public IReadOnlyList<ChestPromise> Promises =>
    [
        .. from entry in jackpotItemList
           where entry.weight > 0
           let worth = entry.Worth
           group worth by worth.spriteName into same
           select new ChestPromise(same.First(), same.Min(static worth => worth.Count), same.Max(static worth => worth.Count)),
    ];

    public JackpotItem? Draw()
    {
        if (jackpotItemList.Count == 0)
        {
            return null;
        }

        var left = Chance.Range(0, Percent);
        foreach (var entry in jackpotItemList)
        {
            if ((left -= entry.weight) < 0)
            {
                return entry;
            }
        }
        return Consolation;
    }
}

/// <param name="weight">In percent.</param>
public sealed record JackpotItem(int itemid, int itemcount, int weight)
{
    /// <summary>What it brings to this player.</summary>
    public Item Worth => Prizes.Worth(ItemManager.instance.CloneItem(itemid, itemcount));
}
