namespace Tumbleway.Endurance.Tests;

/// <summary>A store that looks at each saved change, as the game may be killed after any: none takes money without giving goods.</summary>
public sealed class Bookkeeper : SettingsStore
{
    /// <summary>What coins buy at the night fair, and it is no item: a spin that will land, and another prize to play for.</summary>
    private static readonly string[] FairGoods = ["BigWheel.spinning", "BigWheelCompetitionVersion.2", "GuessCompetitionVersion.0"];

    private (long Money, long Goods) before;

    public override void Apply(SettingChanges changes)
    {
        base.Apply(changes);
        var (money, goods) = (0L, 0L);
        foreach (var item in ItemManager.instance?.ItemDic.Values.ToArray() ?? [])
        {
            var isMoney = (ItemID)item.itemId is ItemID.Coin or ItemID.Diamond;
            (money, goods) = isMoney ? (money + item.Count, goods) : (money, goods + item.Count + item.Level);
        }

        // Stamina for good is no item.
        goods += PhysicalSystem.instance.isPermanent ? 1 : 0;
        var buysAnotherGo = UIResurrection.instance is { IsLive: true };
        var playsAtTheFair = Array.Exists(FairGoods, key => changes.TryFind(PlayerUtils.GetKey(key), out _));
        if (money < before.Money && goods <= before.Goods && !buysAnotherGo && !playsAtTheFair)
        {
            Log.Error($"A payment of {before.Money - money} was saved without its goods: {Environment.StackTrace}");
        }
        before = (money, goods);
    }
}
