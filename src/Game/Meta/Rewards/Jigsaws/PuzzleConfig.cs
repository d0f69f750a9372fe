namespace Tumbleway.Game;

public enum PuzzleType
{
    role = 0,
    mecha = 1,
    pet = 2,

    /// <summary>Those of the skateboards, which <see cref="SkateBoardManager"/> keeps.</summary>
    SkateBoard = 3,
}

/// <summary>A jigsaw whose pieces turn into its prize: a row of a "puzzle" table.</summary>
public sealed class PuzzleConfig
{
    private const char Separator = '|';

    [RowId] public int id;

    /// <summary>Item ids, joined by "|".</summary>
    public string groupItemIds = "";

    /// <summary>The place among the jigsaws of its kind.</summary>
    public int showIndex;

    [Names<Item>] public int giftID;
    public int boxID;

    /// <summary>What a piece can be swapped for: item id, count and level, joined by "_".</summary>
    public string exchange = "";

    /// <summary>How many of each piece it takes, joined by "|".</summary>
    public string maxAmounts = "";

    public PuzzleType PuzzleType { get; set; }

    public IReadOnlyList<int> groupItems => field ??= NumberList.Parse<int>(groupItemIds, "解析装扮信息出错", Separator);
    public IReadOnlyList<int> ItemMaxs => field ??= NumberList.Parse<int>(maxAmounts, separator: Separator);
    public Item Iitem => ItemManager.instance.GetItem(giftID);
    public Item? ItemReward => field ??= RewardList.Parse(exchange, Separator, PuzzleManger.TableOf(PuzzleType)).FirstOrDefault();

    /// <summary>What the pieces show when they lie together.</summary>
    public Sprite? Picture => Sprite.Find(Iitem.PictureIn(0));

    /// <summary>Every piece is there as often as it takes.</summary>
    public bool IsFull => groupItems.Index().All(piece => HasEnough(piece.Index));

    public bool isGet() => Iitem.Count > 0;

    public bool HasEnough(int piece) => CountOf(groupItems[piece]) >= ItemMaxs[piece];

    public List<Item> UnacquiredPuzzlePieceList() =>
        [.. groupItems.Where(piece => CountOf(piece) == 0).Select(piece => ItemManager.instance.GetItem(piece))];

    /// <summary>Turns a full set of pieces into the prize.</summary>
    /// <returns>Whether it did.</returns>
    public bool OnLoadAward()
    {
        if (isGet() || !IsFull)
        {
            return false;
        }

        using var together = Settings.Together();
        foreach (var (index, piece) in groupItems.Index())
        {
            ItemManager.instance.UseItem(piece, ItemMaxs[index]);
        }
        Prizes.Give(giftID, 1);
        return true;
    }

    /// <summary>Swaps pieces. No screen offers it.</summary>
    public void dealSuccess(int itemId, int count, CallBack_Void? callBack)
    {
        using (Settings.Together())
        {
            if (ItemReward is { } reward && ItemManager.instance.UseItem(itemId, count))
            {
                ItemManager.instance.AddItem(reward.itemId, reward.Count * count);
                ItemManager.instance.RaiseItemTo(reward.itemId, reward.Level);
                GameHelper.ShowGain(reward.itemId, reward.Count * count);
            }
        }
        callBack?.Invoke();
    }

    private static int CountOf(int itemId) => ItemManager.instance.GetItem(itemId).Count;
}
