namespace Tumbleway.Game;

/// <summary>Something that came out of a chest.</summary>
/// <param name="IsSpare">A piece of a jigsaw that the player had already: it brings coins as well.</param>
public sealed record ChestPrize(int itemId, int count, bool IsSpare = false);

/// <summary>
/// The chests: up to three from the road, which unlock one after the other, and those for sale. Opening one pays, empties its place and
/// gives all that is in it in one saved change; the screens only show what it was.
/// </summary>
public sealed class ChestBoxManager
{
    public const int MostFound = 3;
    public const int CoinsForASpare = 1000;

    private const string ShowTable = "ChestBoxShowItem";
    private const string JackpotTable = "ChestBoxJackpot";
    private const string QueueKey = "BoxIndexrecord";
    private const string FirstOpenedKey = "isfirstrewardOpen";
    private const string TutorialDoneKey = "isFirstTutorialOpenBox";
    private const char Separator = '_';

    private static readonly int[] Places = [0, 1, 2];
    private static readonly ChestPrize[] FirstPrizes = [new((int)ItemID.Coin, 1000), new((int)ItemID.Diamond, 10), new(4022, 1)];

    private List<ChestBoxJackpot> jackpots = [];

    private ChestBoxManager() { }

    public static ChestBoxManager instance => field ??= new ChestBoxManager();

    public List<ChestBoxShowItem> _ChestBoxShowList { get; private set; } = [];

    /// <summary>The places for found chests, the next to be opened first.</summary>
    public List<BoxInGameitem> _BoxInGameList { get; private set; } = [];

    /// <summary>The first chest opens without a wait.</summary>
    public static bool isFirstTutorialOpenBoxEnd
    {
        get => PlayerUtils.GetBool(TutorialDoneKey);
        set => PlayerUtils.Save(TutorialDoneKey, value);
    }

    /// <summary>Something can be opened now without paying.</summary>
    public bool HasOpenable => isFirstTutorialOpenBoxEnd
        ? _BoxInGameList.Exists(slot => slot.IsReady) || _ChestBoxShowList.Exists(box => box.isCanGetReward)
        : GameHelper.chestboxInGameCount > 0;

    /// <summary>A chest waits for its time to begin.</summary>
    public bool HasLocked => _BoxInGameList is [{ boxStatus: BoxStatus.Locked }, ..];

    public void initData()
    {
        _ChestBoxShowList = FileUtil.LoadRows<ChestBoxShowItem>(ShowTable);
        jackpots = FileUtil.LoadRows<ChestBoxJackpot>(JackpotTable);
        if (getChestBoxJackpotListBytye(BoxType.Found) is not { } found)
        {
            Log.Error($"The table {ShowTable} lacks the chest that lies on the road: it will be empty.");
            found = new ChestBoxShowItem();
        }
        _BoxInGameList = [.. ReadQueue().Select(id => new BoxInGameitem(id, found.rewardCount, found.cycleTime))];
        refreshBoxinGame();
    }

    public ChestBoxShowItem? getChestBoxJackpotListBytye(BoxType type) => _ChestBoxShowList.Find(box => box.boxType == type);

    public ChestBoxJackpot? GetJackpotByID(int id) => jackpots.ElementAtOrDefault(id);

    /// <summary>Puts as many chests into the places as the player holds.</summary>
    public void refreshBoxinGame()
    {
        for (var place = 0; place < _BoxInGameList.Count; place++)
        {
            var (slot, isHeld) = (_BoxInGameList[place], place < GameHelper.chestboxInGameCount);
            if (isHeld == (slot.boxStatus == BoxStatus.Empty))
            {
                slot.boxStatus = isHeld ? BoxStatus.Locked : BoxStatus.Empty;
            }
        }
    }

    /// <summary>Puts a chest that can be opened at once into the first empty place.</summary>
    public void AddReady()
    {
        using var together = Settings.Together();
        _BoxInGameList[GameHelper.chestboxInGameCount].BeReady();
        GameHelper.chestboxInGameCount++;
    }

    /// <summary>Empties the place, which goes to the end of the row.</summary>
    public List<ChestPrize> Open(BoxInGameitem slot)
    {
        using var together = Settings.Together();
        var prizes = TakePrizes(slot.rewardcount);
        slot.Clear();
        _BoxInGameList.Remove(slot);
        _BoxInGameList.Add(slot);
        PlayerUtils.Save(QueueKey, string.Join(Separator, _BoxInGameList.Select(place => place.boxid)));
        GameHelper.chestboxInGameCount = Math.Max(0, GameHelper.chestboxInGameCount - 1);
        isFirstTutorialOpenBoxEnd = true;
        refreshBoxinGame();
        return prizes;
    }

    /// <summary>Takes the price of a chest that isn't free now.</summary>
    /// <returns>Null if the player hasn't got it.</returns>
    public List<ChestPrize>? Open(ChestBoxShowItem box)
    {
        using var together = Settings.Together();
        if (!box.isCanGetReward)
        {
            if (box.boxType is not (BoxType.Coins or BoxType.Diamonds) || !ItemManager.instance.UseItem(box.Currency, box.boxPrice))
            {
                return null;
            }
        }
        box.ResetChargeBox();
        return TakePrizes(box.rewardCount);
    }

    /// <summary>What can be in it, draw by draw.</summary>
    public List<IReadOnlyList<ChestPromise>> PromisesOf(ChestBoxShowItem box) =>
        [.. JackpotsOf(box.rewardCount).Select(static jackpot => jackpot.Promises).Where(static promises => promises.Count > 0)];

    private static int[] ReadQueue() =>
        NumberList.Parse<int>(PlayerUtils.GetString(QueueKey), separator: Separator) is var saved && saved.Order().SequenceEqual(Places)
            ? [.. saved]
            : Places;

    private IEnumerable<ChestBoxJackpot> JackpotsOf(string rewardCount) =>
        NumberList.Parse<int>(rewardCount, separator: Separator).Select(GetJackpotByID).OfType<ChestBoxJackpot>();

    private List<ChestPrize> TakePrizes(string rewardCount)
    {
        List<ChestPrize> prizes = PlayerUtils.GetBool(FirstOpenedKey)
            ? [
                .. from jackpot in JackpotsOf(rewardCount)
                   let worth = jackpot.Draw()?.Worth
                   where worth is not null
                   select new ChestPrize(worth.itemId, worth.Count),
            ]
            : [.. FirstPrizes];
        PlayerUtils.Save(FirstOpenedKey, true);
        return prizes.ConvertAll(Give);
    }

    private static ChestPrize Give(ChestPrize prize)
    {
        var isSpare = PuzzleManger.instance.OfPiece(prize.itemId) is { } puzzle
            && (puzzle.isGet() || ItemManager.instance.GetItem(prize.itemId).Count > 0);
        Prizes.Give(prize.itemId, prize.count);
        if (isSpare)
        {
            ItemManager.instance.AddItem(ItemID.Coin, CoinsForASpare);
        }
        return prize with { IsSpare = isSpare };
    }
}
