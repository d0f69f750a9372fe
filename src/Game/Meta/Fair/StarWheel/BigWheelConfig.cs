namespace Tumbleway.Game;

/// <summary>A wheel that leads to one prize: a row of "BigWheelConfigList". Its lists are parted by commas.</summary>
public sealed class BigWheelConfig
{
    [RowId]
    public int id;
    [Names<Item>] public int rewarditem_id;

    /// <summary>What a spin costs with so many stars; as many as the row has stars.</summary>
    [Names<PayConfigItem>] public string use_payconfigs = "";

    /// <summary>The stall that the wheel belongs to: a place in "CompetitionConfigList".</summary>
    public int competition_version;

    /// <summary>The stars that each slot gives or takes, clockwise from the top.</summary>
    public string results = "";

    /// <summary>For each number of stars a place in "BigWheelChanceConfigList".</summary>
    public string chancesid = "";

    /// <summary>"Y": the last star only comes when the prize was confirmed.</summary>
    public string fromserver = "N";

    /// <summary>"Y": the prize is won once.</summary>
    public string ifsingle = "N";

    public bool IsSingle => ifsingle == "Y";

    public bool NeedsConfirmation => fromserver == "Y";

    /// <summary>The stars of a full row.</summary>
    public int StarCount => Chances.Count;

    public List<int> Results => NumberList.Parse<int>(results);

    public List<int> Chances => NumberList.Parse<int>(chancesid);

    public List<int> Prices => NumberList.Parse<int>(use_payconfigs);

    /// <summary>The prize can't be won again.</summary>
    public bool IsWon => IsSingle && ItemManager.instance.GetItem(rewarditem_id).Count > 0;
}

/// <summary>How likely each slot is, in percent: a row of "BigWheelChanceConfigList", found by its place.</summary>
public sealed class BigWheelChanceConfig
{
    [RowId]
    public int id;
    public string chances = "";
}

/// <summary>A colour of the lamps round the wheel, found by its place.</summary>
public sealed class BigWheelDengColorsConfig : LampColour;

/// <summary>A line of news of one stall.</summary>
public sealed class BigWheelBroadCastConfig : StallNews
{
    public int competition_version;
}

/// <summary>A stall with wheels, found by its place.</summary>
public sealed class CompetitionConfig
{
    [RowId]
    public int competition_id;

    /// <summary>Items that pay for a spin in place of coins, the first one first; -1 for none.</summary>
    public string freeitem_ids = "-1";

    /// <summary>How many of each a spin takes.</summary>
    public string freeitem_needNums = "0";

    /// <summary>What two more stars cost when they are offered.</summary>
    [Names<PayConfigItem>] public int buystar_payid;
}
