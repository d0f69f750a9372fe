namespace Tumbleway.Game;

public enum BoxType
{
    /// <summary>Found on the road. Its row says what all found chests hold, and how long they stay locked.</summary>
    Found = 0,

    Video = 1,
    Coins = 2,
    Diamonds = 3,

    /// <summary>Free, once in each cycle.</summary>
    Free = 4,
}

/// <summary>A kind of chest: a row of "ChestBoxShowItem".</summary>
public sealed class ChestBoxShowItem
{
    private const int Paid = 1;
    private const int Emptied = 0;

    [RowId] public int boxId;
    public BoxType boxType;
    public int boxPrice;
    public bool isCyclicity;

    /// <summary>Seconds.</summary>
    public int cycleTime;

    /// <summary>The jackpots that are drawn from: their places in the table, joined by "_".</summary>
    public string rewardCount = "";

    [Names<Sprite>] public string spriteIcon = "";

    public bool isCanGetReward => Settings.GetInt(StatusKey, -1) == Paid || (isCyclicity && SecondsLeft == 0);

    /// <summary>Until the next one is free, which is never on the same date, however the clock is set.</summary>
    public int SecondsLeft => !isCyclicity ? 0
        : Openings.Today > 0 ? Math.Max(Cycle.SecondsLeft, (int)Math.Ceiling((Clock.Now.Date.AddDays(1) - Clock.Now).TotalSeconds))
        : Cycle.SecondsLeft;

    /// <summary>What it looks like when it is opened.</summary>
    public ChestSkin Skin => boxType switch
    {
        BoxType.Coins => ChestSkin.Coins,
        BoxType.Diamonds => ChestSkin.Diamonds,
        _ => ChestSkin.Found,
    };

    public string Title => boxType switch
    {
        BoxType.Coins => "ChestSurprise",
        BoxType.Diamonds => "ChestBigSurprise",
        _ => isCanGetReward ? "ChestFree" : "ChestFreeIn",
    };

    public ItemID Currency => boxType == BoxType.Diamonds ? ItemID.Diamond : ItemID.Coin;

    private string StatusKey => $"boxStatus{(int)boxType}{boxId}";
    private DatedCount Openings => field ??= new DatedCount($"OpenBoxDates{boxId}");
    private SavedWait Cycle => field ??= new SavedWait($"OpenBoxTime{boxId}", cycleTime);

    /// <summary>The first cycle begins when the player first sees the chest.</summary>
    public void NoteSeen()
    {
        var key = $"isFirstCreatBox{boxId}";
        if (!PlayerUtils.GetBool(key))
        {
            using var together = Settings.Together();
            PlayerUtils.Save(key, true);
            Cycle.Begin();
        }
    }

    public void ResetChargeBox()
    {
        Settings.SetInt(StatusKey, Emptied);
        Cycle.Begin();
        if (isCyclicity)
        {
            Openings.Today++;
        }
    }
}
