namespace Tumbleway.Game;

/// <summary>
/// What it costs to get up again. In a duel: the first time nothing, for a VIP once a day nothing, and then more and more diamonds in a run.
/// Elsewhere a video, or what <see cref="EndlessPrice"/> and <see cref="PackPrice"/> say.
/// </summary>
public static class Revives
{
    private const string FreeRevivesUsedKey = "free_resurrect_count";
    private const int FreeRevives = 1;
    private const int PriceStep = 5;
    private const int HighestPrice = 50;

    private const int EndlessPriceStep = 20;
    private const int PackId = 800;

    /// <summary>The free and VIP revives since the start.</summary>
    public static int vipResurrectCount { get; private set; }

    /// <summary>The diamonds that a VIP week asks in place of a video, each time more; 0 for everybody else.</summary>
    public static int EndlessPrice =>
        DataController.instance.userisVip ? EndlessPriceStep * DataController.instance.AfterGetVIPReviveCount : 0;

    /// <summary>With the day's videos used up, a player who has the diamonds can still buy a revive: this pack.</summary>
    public static PackageConfigUI? Pack => PackageManager.instance.getPackConfigByItemID(PackId);

    /// <summary>0 while there is a video, and for who can't pay it.</summary>
    public static int PackPrice =>
        !UniversalVideoManager.isAdsOpen(CommonVideoType.Revive) && EndlessPrice == 0
        && PayConfigManager.getPayConfig(Pack?.unlockPayID ?? 0) is { } price && GameHelper.isEnoughDiamond(price) ? (int)price.priceInDiamond : 0;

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

    /// <summary>Takes diamonds for another go. Many are asked for first.</summary>
    public static void Charge(int diamonds, Action<bool> paid) =>
        PriceQuestion.AskAbout("ItemRevive", "heart", (ItemID.Diamond, diamonds), isWanted =>
            paid(isWanted && (diamonds == 0 || ItemManager.instance.UseItem(ItemID.Diamond, diamonds))));

    /// <summary>Revives the hero and uses up the free revive, or else the VIP's revive of the day, if there is one.</summary>
    /// <param name="force">The player has paid for it, so both stay for later.</param>
    public static void PayPlayerResurrection(bool force = false)
    {
        if (!force && CanFreeResurrect())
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
