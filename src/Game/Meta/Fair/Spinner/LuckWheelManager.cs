namespace Tumbleway.Game;

/// <summary>The fields of Tock's Spinner, and how often a day it turns.</summary>
public sealed class LuckWheelManager
{
    public const int SectorCount = 10;

    /// <summary>Spins a day.</summary>
    public const int LuckWheelTimeLimit = 10;

    private const string c_fileName = "LuckWheelConfig";

    private readonly FairPrize prize = new("LuckWheelPrize");

    public static LuckWheelManager Instance { get; } = new();

    public List<LuckWheelConfig> luckWheelCfgList { get; private set; } = [];

    /// <summary>With a table that can't be played there is no stall.</summary>
    public bool IsOpen { get; private set; }

    public long WeightSum => luckWheelCfgList.Sum(sector => Math.Max(0L, sector.itemWeight));

    private static DataController Profile => DataController.instance;

    public void initData() => initData("");

    public bool CheckTouchTimeLimit() => Profile.TodayLottertTimes >= LuckWheelTimeLimit;

    /// <summary>Draws a field, counts the spin and promises the prize.</summary>
    public int Spin()
    {
        var sector = Chance.WeightedIndex(luckWheelCfgList, entry => entry.itemWeight);
        using var together = Settings.Together();
        Profile.TodayLottertTimes++;
        prize.Promise(luckWheelCfgList[sector].itemID, luckWheelCfgList[sector].itemNum);
        return sector;
    }

    /// <summary>Hands over what was promised, be it by a spin that never came to its end.</summary>
    /// <param name="isShown">The dial shows it.</param>
    public Item? PayPrize(bool isShown = false) => prize.Pay(isShown);

    private void initData(string tableName)
    {
        luckWheelCfgList = FileUtil.LoadRows<LuckWheelConfig>(c_fileName, initData);
        var items = ItemManager.instance;
        IsOpen = luckWheelCfgList.Count == SectorCount && WeightSum > 0
            && luckWheelCfgList.TrueForAll(sector => items.ItemDic.ContainsKey(sector.itemID));
        if (!IsOpen)
        {
            Log.Error($"'{c_fileName}' needs {SectorCount} fields with known items, and a weight: the stall stays closed.");
        }
    }
}
