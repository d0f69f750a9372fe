namespace Tumbleway.Game;

/// <summary>What it costs to get up again: the first time nothing, for a VIP once a day nothing, and then more and more diamonds in a run.</summary>
public static class Revives
{
    private const string FreeRevivesUsedKey = "free_resurrect_count";
    private const int FreeRevives = 1;
    private const int PriceStep = 5;
    private const int HighestPrice = 50;

    /// <summary>The free and VIP revives since the start.</summary>
    public static int vipResurrectCount { get; private set; }

    private static int FreeRevivesUsed
    {
        get => PlayerUtils.GetInt(FreeRevivesUsedKey);
        set => PlayerUtils.Save(FreeRevivesUsedKey, value);
    }

    public static bool CanFreeResurrect() => FreeRevivesUsed < FreeRevives;

    public static bool isFirstFreeResurrect() => FreeRevivesUsed == 0;

    /// <summary>The diamonds that the caller of <see cref="PayPlayerResurrection"/> must charge first.</summary>
    public static int getResurrectCost()
    {
        if (CanFreeResurrect() || DataController.instance.vipcanTodayResurrec)
        {
            return 0;
        }

        var price = PriceStep * (GameDataManager.getVali(G_DataType.Resurrect_Count) + 1);
        return Math.Clamp(price, 0, DataController.instance.GetResurrectMax(HighestPrice));
    }

    /// <summary>Revives the hero and uses up the free revive, or else the VIP's revive of the day, if there is one.</summary>
    /// <param name="force">The player has paid for it, so the VIP's stays for later.</param>
    public static void PayPlayerResurrection(bool force = false)
    {
        if (CanFreeResurrect())
        {
            vipResurrectCount++;
            FreeRevivesUsed++;
        }
        else if (!force && DataController.instance.vipcanTodayResurrec)
        {
            vipResurrectCount++;
            DataController.instance.vipcanTodayResurrec = false;
            VIPManager.AddResurrectd();
        }

        LTUIInterface.instance.PlayerResurrection();
    }
}
