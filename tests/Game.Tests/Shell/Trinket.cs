namespace Tumbleway.Game.Tests;

/// <summary>A collectable for tests: three stages of ten levels, with one price id for each kind of deal.</summary>
public sealed class Trinket : IPayData
{
    public const int UnlockPrice = 1;
    public const int UpgradePrice = 2;
    public const int QuickUpgradePrice = 3;
    public const int QuickRebornPrice = 4;

    public Item Iitem { get; } = new(500) { Level = 1 };

    public int StageLevels { get; init; } = 10;

    public bool RebirthIsQuick { get; init; }

    public List<(DealReason Reason, int ToLevel)> Grants { get; } = [];

    public void dealSuccess(DealReason reason, int toLevel) => Grants.Add((reason, toLevel));

    public int getPayConfigIDUnlock() => UnlockPrice;

    public int getPayConfigIDUpgradeByLevel(int level) => UpgradePrice;

    public int getPayConfigIDQuickUpgrade() => QuickUpgradePrice;

    public int getPayConfigIDQuickReborn() => QuickRebornPrice;

    public int getMaxLevel() => StageLevels;

    public int getMinLevel() => 1;

    public bool isGet() => Iitem.Count > 0;

    public int getRebornMaxCount() => 2;

    public int getMaxLevelOffset() => 0;

    public bool isQuickUpgradeAndQuickReborn() => RebirthIsQuick;
}
