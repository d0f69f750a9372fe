namespace Tumbleway.Endurance.Tests;

/// <summary>
/// A store that looks at each saved change, as the game may be killed after any: none takes money without giving goods, and
/// none outside a run gives a reward without a price, a date or a mark by which the next start knows that it was given.
/// </summary>
public sealed class Bookkeeper : SettingsStore
{
    /// <summary>What coins buy at the night fair, and it is no item: a spin that will land, and another prize to play for.</summary>
    private static readonly string[] FairGoods = ["BigWheel.spinning", "BigWheelCompetitionVersion.2", "GuessCompetitionVersion.0"];

    private readonly Dictionary<int, int> counts = [];
    private readonly HashSet<string> itemKeys = [];
    private (long Money, long Goods) before;

    /// <summary>The first gifts are only given to those who have none of them.</summary>
    private static bool IsStarting => World.First<LoadingGameUI>() is not null;

    /// <summary>Videos are counted in a file of their own, which is saved first; and no start brings the result of a run back.</summary>
    private static bool IsMarkedElsewhere =>
        Environment.StackTrace is var trace && (trace.Contains(nameof(LoadEvents)) || trace.Contains(nameof(UIGameOver)));

    public override void Apply(SettingChanges changes)
    {
        base.Apply(changes);
        var (money, goods, hasGained, hasPaid) = (0L, 0L, false, false);
        foreach (var item in ItemManager.instance?.ItemDic.Values.ToArray() ?? [])
        {
            var isMoney = (ItemID)item.itemId is ItemID.Coin or ItemID.Diamond;
            (money, goods) = isMoney ? (money + item.Count, goods) : (money, goods + item.Count + item.Level);
            var known = counts.GetValueOrDefault(item.itemId);
            hasGained |= item.Count > known;
            hasPaid |= item.Count < known;
            counts[item.itemId] = item.Count;
        }

        // Stamina for good is no item.
        goods += PhysicalSystem.instance.isPermanent ? 1 : 0;
        var buysAnotherGo = UIResurrection.instance is { IsLive: true };
        var hasBoard = changes.TryFind("skateboardSave", out _);
        var playsAtTheFair = Array.Exists(FairGoods, key => changes.TryFind(PlayerUtils.GetKey(key), out _));
        if (money < before.Money && goods <= before.Goods && !buysAnotherGo && !hasBoard && !playsAtTheFair)
        {
            Log.Error($"A payment of {before.Money - money} was saved without its goods: {Environment.StackTrace}");
        }
        if (hasGained && !hasPaid && !Master.IsGameRun && changes.Keys.All(IsItemKey) && !IsStarting && !IsMarkedElsewhere)
        {
            Log.Error($"A reward was saved without a mark that it was given: {Environment.StackTrace}");
        }
        before = (money, goods);
    }

    private bool IsItemKey(string key)
    {
        if (itemKeys.Count == 0)
        {
            itemKeys.UnionWith(ItemManager.instance.ItemDic.Keys
                .SelectMany(id => new[] { PlayerUtils.GetKey(Item.KEY_COUNT + id), PlayerUtils.GetKey(Item.KEY_LEVEL + id) }));
        }
        return itemKeys.Contains(key);
    }
}
