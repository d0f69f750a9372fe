namespace Tumbleway.Game;

/// <summary>The wheels with their tables, the choice of one, and what is saved of each.</summary>
public sealed class UIBigWheelManager : Component
{
    /// <summary>The stall beside the title.</summary>
    public const int StarWheelStall = 2;

    private const string Wheels = "BigWheelConfigList";
    private const string ChanceTable = "BigWheelChanceConfigList";
    private const string Colours = "BigWheelDengColorsConfigList";
    private const string BroadCasts = "BigWheelBroadCastConfigList";
    private const string Stalls = "CompetitionConfigList";

    private const string StarsKey = "BigWheelManager.";
    private const string LevelKey = "BigWheel.curlevel";
    private const string IndexKey = "BigWheel.curIndex";
    private const string PrizeKey = "BigWheel.rewarditemid_";
    private const string ChosenKey = "BigWheelCompetitionVersion.";
    private const string ConfirmedKey = "BigWheelReward.";

    /// <summary>The wheel and the prizes of a spin that was paid for and has not landed.</summary>
    private const string SpinningKey = "BigWheel.spinning";

    private const int Percent = 100;
    private const string No = "false";

    /// <summary>Whether lines of news are drawn. There are no winners but the player, so they are not.</summary>
    public bool isUseBroadCast;

    /// <summary>Seconds between two lines at most.</summary>
    public int BroadCast_MaxTime = 8;

    /// <summary>All rows of stars are empty when the game starts.</summary>
    public bool isClearAllStars = true;

    public static UIBigWheelManager instance { get; private set; } = null!;

    public List<BigWheelConfig> bigWheelConfigList { get; private set; } = [];
    public Dictionary<int, BigWheelConfig> bigWheelConfigDict { get; private set; } = [];
    public List<BigWheelDengColorsConfig> bwdColorsConfigList { get; private set; } = [];
    public List<BigWheelChanceConfig> bigWheelChanceConfigList { get; private set; } = [];
    public List<BigWheelBroadCastConfig> bwBroadCastConfigList { get; private set; } = [];
    public List<CompetitionConfig> competitionConfigList { get; private set; } = [];
    public int curCompetition_version { get; private set; }
    public List<BigWheelConfig> curcompetition_version_bigwheelconfigList { get; private set; } = [];
    public int bigWheelCfgId { get; private set; }
    public List<int> freeitemidList { get; private set; } = [];
    public List<int> freeitemuseNumList { get; private set; } = [];
    public int RewardNums { get; private set; } = 1;
    public float allBroadCastchance { get; private set; }
    public UIBigWheelInf? mInf { get; private set; }

    /// <summary>The wheel that was chosen last.</summary>
    public BigWheelConfig? Wheel => bigWheelConfigDict.GetValueOrDefault(bigWheelCfgId);

    /// <summary>What an exchange brings: drawn beforehand, so that it can be shown.</summary>
    public BigWheelConfig? Other { get; private set; }

    /// <summary>Nobody gives coins to have something that is used up in place of something to keep.</summary>
    public bool MayExchange => Other is { } other && (other.IsSingle || Wheel is { IsSingle: false });

    public CompetitionConfig? Stall => competitionConfigList.ElementAtOrDefault(curCompetition_version);

    /// <summary>The stars on the wheel that is shown.</summary>
    public int curlevel
    {
        get => PlayerUtils.GetInt(LevelKey);
        set => PlayerUtils.Save(LevelKey, value);
    }

    /// <summary>The slot of the last spin.</summary>
    public int curIndex
    {
        get => Math.Clamp(PlayerUtils.GetInt(IndexKey), 0, WheelMotion.SlotCount - 1);
        set => PlayerUtils.Save(IndexKey, value);
    }

    private string HintKey => $"{StarsKey}{curCompetition_version}.Hint";

    private string FreeKey => $"{StarsKey}{curCompetition_version}.Free";

    /// <summary>The first spin of each stall costs nothing.</summary>
    public bool IsFreeSpinLeft
    {
        get => PlayerUtils.GetInt(FreeKey) == 0;
        set => PlayerUtils.Save(FreeKey, value ? 0 : 1);
    }

    /// <summary>The player has been told what pays for a spin.</summary>
    public bool IsHintRead
    {
        get => PlayerUtils.GetInt(HintKey) == 1;
        set => PlayerUtils.Save(HintKey, value ? 1 : 0);
    }

    public static UIBigWheelManager SharedUIBigWheelManager() => instance;

    public void RegisterInf(UIBigWheelInf inf) => mInf = inf;

    /// <summary>Whether a stall has a wheel to choose.</summary>
    public bool IsOpen(int cv) => WheelsOf(cv).Exists(wheel => !wheel.IsWon);

    /// <summary>Chooses the wheel of a prize.</summary>
    public void init(int cv, int rewarditemid, int rewardNums)
    {
        EnterStall(cv, rewardNums);
        Choose(GetBigWheelCfgId(cv, rewarditemid));
    }

    /// <summary>Chooses the wheel that the player played last at a stall, as its stars are there; another one once its prize is won.</summary>
    public void Return(int cv)
    {
        EnterStall(cv, rewardNums: 1);
        var last = PlayerUtils.GetString($"{ChosenKey}{cv}");
        if (curcompetition_version_bigwheelconfigList.Find(wheel => $"{wheel.id}" == last) is { IsWon: false } wheel)
        {
            Choose(wheel.id);
        }
        else
        {
            init(cv, 1, clearStar: false);
        }
    }

    /// <summary>Chooses a wheel whose prize can still be won.</summary>
    public void init(int cv, int rewardNums, bool clearStar)
    {
        EnterStall(cv, rewardNums);
        if (PickBeside(wheel: 0) is not { } drawn)
        {
            Log.Error("玩家奖品都获得了，无法随机显示");
            return;
        }
        Choose(drawn.id);
        if (clearStar)
        {
            SaveStars(bigWheelCfgId, 0);
        }
    }

    /// <summary>Goes on with the other prize, whose stars are as they were left.</summary>
    public void Exchange()
    {
        if (Other is { } other)
        {
            RewardNums = 1;
            Choose(other.id);
        }
    }

    /// <returns>0 when no wheel of the stall has that prize.</returns>
    public int GetBigWheelCfgId(int cv, int rewarditemid) => WheelsOf(cv).Find(wheel => wheel.rewarditem_id == rewarditemid)?.id ?? 0;

    public int StarsOf(int wheel) => Math.Max(0, PlayerUtils.GetInt(StarsKey + wheel, -1));

    public void clearStars(int cv, int rewarditemid) => SaveStars(GetBigWheelCfgId(cv, rewarditemid), 0);

    public void clearAllStars() => bigWheelConfigList.ForEach(wheel => SaveStars(wheel.id, 0));

    public void MakeCurCompetitionVersionBigWheelConfigList(int competition_version) =>
        curcompetition_version_bigwheelconfigList = WheelsOf(competition_version);

    public void initBroadCast(int cv)
    {
        if (isUseBroadCast)
        {
            allBroadCastchance = bwBroadCastConfigList.Where(line => line.competition_version == cv).Sum(line => line.chance);
        }
    }

    /// <summary>What a spin costs now: a token that the player holds, or else coins or diamonds.</summary>
    public Item Price(bool isFree)
    {
        var items = ItemManager.instance;
        if (isFree || Wheel is null)
        {
            return items.CloneItem(ItemID.Coin, 0);
        }
        foreach (var (token, needed) in freeitemidList.Zip(freeitemuseNumList))
        {
            if (token > 0 && items.GetItem(token).Count >= needed)
            {
                return items.CloneItem(token, needed);
            }
        }
        return PriceWithoutToken;
    }

    /// <summary>Of a spin with so many stars.</summary>
    public Item PriceWithoutToken => PayConfigManager.getPayConfig(Wheel!.Prices.AtLevel(curlevel + 1))?.Currency is var (currency, amount)
        ? ItemManager.instance.CloneItem(currency, amount)
        : ItemManager.instance.CloneItem(ItemID.Coin, 0);

    /// <summary>The slot of a spin, drawn by the chances of the present stars, or the first one with a wanted result.</summary>
    public int Draw(int? result = null)
    {
        var wheel = Wheel!;
        if (result is { } wanted)
        {
            return Math.Max(0, wheel.Results.IndexOf(wanted));
        }
        var (drawn, sum) = (Chance.Range(0, Percent), 0);
        var row = bigWheelChanceConfigList.ElementAtOrDefault(wheel.Chances.AtLevel(curlevel + 1));
        return Math.Max(0, NumberList.Parse<int>(row?.chances).FindIndex(chance => drawn < (sum += chance)));
    }

    /// <summary>Takes the price and remembers the slot, in one change.</summary>
    /// <returns>False, with nothing changed, when the price can't be paid.</returns>
    public bool Begin(int slot, Item? price)
    {
        var wheel = Wheel!;
        using var together = Settings.Together();
        if (price is { Count: > 0 } && !ItemManager.instance.UseItem(price.itemId, price.Count))
        {
            return false;
        }
        curIndex = slot;
        PlayerUtils.Save(SpinningKey, $"{wheel.id},{RewardNums}");
        if (wheel.NeedsConfirmation && curlevel + wheel.Results[slot] >= wheel.StarCount)
        {
            PlayerUtils.Save(ConfirmedKey + wheel.rewarditem_id, No);
        }
        return true;
    }

    /// <summary>The slot at which the spin will end: the last star of a prize that nobody has confirmed is passed by.</summary>
    public int Aim() => Aim(Wheel!);

    /// <summary>Records the answer for the prize of the chosen wheel.</summary>
    public void OnGotResult(bool give) => PlayerUtils.Save(ConfirmedKey + Wheel!.rewarditem_id, give ? "true" : No);

    /// <summary>Ends a spin that was paid for, in one change. A game that ended in the middle of it does so when it starts again.</summary>
    /// <returns>Null when no wheel was turning. One with a damaged table turns on until that is mended.</returns>
    public WheelLanding? Land()
    {
        if (NumberList.Parse<int>(PlayerUtils.GetString(SpinningKey)) is not [var id, var prizes]
            || !bigWheelConfigDict.TryGetValue(id, out var wheel)
            || !IsSound(wheel))
        {
            return null;
        }
        using var together = Settings.Together();
        PlayerUtils.Save(SpinningKey, "");
        curlevel = StarsOf(id);
        var result = wheel.Results[Aim(wheel)];
        curlevel = Math.Clamp(curlevel + result, 0, wheel.StarCount);
        var isFull = curlevel == wheel.StarCount;
        SaveStars(id, isFull ? 0 : curlevel);
        if (isFull)
        {
            ItemManager.instance.AddItem(wheel.rewarditem_id, prizes);
        }
        return new WheelLanding(result, curlevel, isFull ? ItemManager.instance.CloneItem(wheel.rewarditem_id, prizes) : null);
    }

    public void LoadConfigXml()
    {
        foreach (var table in (string[])[Wheels, ChanceTable, Colours, BroadCasts, Stalls])
        {
            OnCfgUpdateResult(table);
        }
    }

    public void OnCfgUpdateResult(string cfgName)
    {
        switch (cfgName)
        {
            case Wheels:
                bigWheelConfigList = FileUtil.LoadRows<BigWheelConfig>(Wheels, OnCfgUpdateResult);
                bigWheelConfigList.ForEach(RememberPrize);
                bigWheelConfigDict = bigWheelConfigList.ToDictionary(wheel => wheel.id);
                break;
            case ChanceTable:
                bigWheelChanceConfigList = FileUtil.LoadRows<BigWheelChanceConfig>(ChanceTable, OnCfgUpdateResult);
                break;
            case Colours:
                bwdColorsConfigList = FileUtil.LoadRows<BigWheelDengColorsConfig>(Colours, OnCfgUpdateResult);
                break;
            case BroadCasts:
                bwBroadCastConfigList = FileUtil.LoadRows<BigWheelBroadCastConfig>(BroadCasts, OnCfgUpdateResult);
                initBroadCast(curCompetition_version);
                break;
            case Stalls:
                competitionConfigList = FileUtil.LoadRows<CompetitionConfig>(Stalls, OnCfgUpdateResult);
                break;
        }
    }

    protected override void Created()
    {
        instance = this;
        LoadConfigXml();
        if (isClearAllStars)
        {
            using var together = Settings.Together();
            clearAllStars();
        }
    }

    /// <summary>A table that leaves a prize out keeps the last one.</summary>
    private static void RememberPrize(BigWheelConfig wheel)
    {
        if (wheel.rewarditem_id == 0)
        {
            wheel.rewarditem_id = PlayerUtils.GetInt(PrizeKey + wheel.id, (int)ItemID.Diamond);
        }
        else
        {
            PlayerUtils.Save(PrizeKey + wheel.id, wheel.rewarditem_id);
        }
    }

    private static void SaveStars(int wheel, int stars) => PlayerUtils.Save(StarsKey + wheel, stars);

    /// <summary>Only the wheels that can be played; what is wrong with the others is in the log.</summary>
    private List<BigWheelConfig> WheelsOf(int cv) => bigWheelConfigList.FindAll(wheel => wheel.competition_version == cv && IsSound(wheel));

    private bool IsSound(BigWheelConfig wheel)
    {
        var isSound = wheel.StarCount > 0 && wheel.Results.Count == WheelMotion.SlotCount && wheel.Prices.Count == wheel.StarCount
            && wheel.Prices.TrueForAll(price => PayConfigManager.getPayConfig(price) is not null)
            && wheel.Chances.TrueForAll(row => NumberList.Parse<int>(bigWheelChanceConfigList.ElementAtOrDefault(row)?.chances)
                is { Count: WheelMotion.SlotCount } chances && chances.Sum() > 0)
            && competitionConfigList.Count > wheel.competition_version
            && ItemManager.instance.ItemDic.ContainsKey(wheel.rewarditem_id);
        if (!isSound)
        {
            Log.ErrorOnce($"Wheel {wheel.id} of '{Wheels}' stays in the shed. It lacks slots, prices, its prize, "
                + $"chances in '{ChanceTable}' or its stall in '{Stalls}'.");
        }
        return isSound;
    }

    private void EnterStall(int cv, int rewardNums)
    {
        (curCompetition_version, RewardNums) = (cv, rewardNums);
        MakeCurCompetitionVersionBigWheelConfigList(cv);
        if (Stall is { } stall)
        {
            freeitemidList = NumberList.Parse<int>(stall.freeitem_ids);
            freeitemuseNumList = NumberList.Parse<int>(stall.freeitem_needNums);
        }
        initBroadCast(cv);
    }

    private void Choose(int wheel)
    {
        bigWheelCfgId = wheel;
        PlayerUtils.Save($"{ChosenKey}{curCompetition_version}", $"{wheel}");
        Other = PickBeside(wheel);
    }

    /// <summary>A prize that can be won again and again waits until none is left that is won once.</summary>
    private BigWheelConfig? PickBeside(int wheel)
    {
        var choices = curcompetition_version_bigwheelconfigList.FindAll(other => other.id != wheel && !other.IsWon);
        if (choices.Exists(static other => other.IsSingle))
        {
            choices.RemoveAll(static other => !other.IsSingle);
        }
        return choices.Count > 0 ? Chance.Pick(choices) : null;
    }

    private int Aim(BigWheelConfig wheel)
    {
        var results = wheel.Results;
        if (wheel.NeedsConfirmation && PlayerUtils.GetString(ConfirmedKey + wheel.rewarditem_id, No) == No)
        {
            for (var tries = results.Count; tries > 0 && curlevel + results[curIndex] >= wheel.StarCount; tries--)
            {
                curIndex = (curIndex + 1) % results.Count;
            }
        }
        return curIndex;
    }
}
