namespace Tumbleway.Game.Tests;

/// <summary>A collectable for tests: three stages of ten levels, with one price id for each kind of deal.</summary>
public sealed class Trinket : Collectable
{
    public const int UnlockPrice = 1;
    public const int UpgradePrice = 2;
    public const int QuickUpgradePrice = 3;
    public const int QuickRebornPrice = 4;

    public override Item Iitem { get; } = new(500) { Level = 1 };

    public int StageLevels { get; init; } = 10;

    public bool RebirthIsQuick { get; init; }

    public List<(DealReason Reason, int ToLevel)> Grants { get; } = [];

    public override void dealSuccess(DealReason reason, int toLevel) => Grants.Add((reason, toLevel));

    public override int getPayConfigIDUnlock() => UnlockPrice;

    public override int getPayConfigIDUpgradeByLevel(int level) => UpgradePrice;

    public override int getPayConfigIDQuickUpgrade() => QuickUpgradePrice;

    public override int getPayConfigIDQuickReborn() => QuickRebornPrice;

    public override int getMaxLevel() => StageLevels;

    public override int getRebornMaxCount() => 2;

    public override bool isQuickUpgradeAndQuickReborn() => RebirthIsQuick;
}
