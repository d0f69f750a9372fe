namespace Tumbleway.Endurance.Tests;

/// <summary>
/// A store that looks at each saved change, as the game may be killed after any: none takes money without giving goods, and
/// none outside a run gives a reward without a price, a date or a mark by which the next start knows that it was given.
/// </summary>
public sealed class Bookkeeper : SettingsStore
{
    /// <summary>What is bought and is no item: a spin that will land, another prize to play for, and helps for the next race.</summary>
    private static readonly string[] OtherGoods =
        ["BigWheel.spinning", "BigWheelCompetitionVersion.2", "GuessCompetitionVersion.0", "RaceBoosts.Energy", "RaceBoosts.Board"];

    private readonly Dictionary<int, (int Count, int Level)> known = [];
    private readonly HashSet<string> itemKeys = [];

    /// <summary>Stamina for good is no item, nor is a purchase that only leads towards a thrower's next level.</summary>
    private (long Money, bool IsRested, int Steps) before;

    /// <summary>The first gifts are only given to those who have none of them.</summary>
    private static bool IsStarting => World.First<LoadingGameUI>() is not null;

    /// <summary>
    /// Videos are counted in a file of their own, which is saved first; no start brings the result of a run back; and what waits at a
    /// level is for those who don't own it.
    /// </summary>
    private static bool IsMarkedElsewhere => Environment.StackTrace is var trace
        && Array.Exists([nameof(LoadEvents), nameof(UIGameOver), nameof(ModelLevelMessage.isGetExtra)], trace.Contains);

    public override void Apply(SettingChanges changes)
    {
        base.Apply(changes);
        var isRested = PhysicalSystem.instance.isPermanent;
        var (money, hasGoods, hasGained, hasPaid) = (0L, false, false, false);
        foreach (var item in ItemManager.instance?.ItemDic.Values.ToArray() ?? [])
        {
            var (count, level) = known.GetValueOrDefault(item.itemId);
            var isMoney = (ItemID)item.itemId is ItemID.Coin or ItemID.Diamond;
            money += isMoney ? item.Count : 0;
            hasGained |= item.Count > count && !(isRested && item.itemId == (int)ItemID.Physical);
            hasPaid |= item.Count < count;
            hasGoods |= !isMoney && (item.Count > count || item.Level > level);
            known[item.itemId] = (item.Count, item.Level);
        }

        var steps = EquipmentManage.instance.IData.OfType<ISteppedData>().Sum(data => data.Steps.Made);
        var buysAnotherGo = UIResurrection.instance is { IsLive: true } || GameRunTurnBased.instance is { IsLive: true };
        var hasBoard = changes.TryFind("skateboardSave", out _);
        var hasOtherGoods = Array.Exists(OtherGoods, key => changes.TryFind(PlayerUtils.GetKey(key), out _));
        hasGoods |= isRested != before.IsRested || steps > before.Steps;
        if (money < before.Money && !hasGoods && !buysAnotherGo && !hasBoard && !hasOtherGoods)
        {
            Log.Error($"A payment of {before.Money - money} was saved without its goods: {Environment.StackTrace}");
        }
        if (hasGained && !hasPaid && !Master.IsGameRun && changes.Keys.All(IsItemKey) && !IsStarting && !IsMarkedElsewhere)
        {
            Log.Error($"A reward was saved without a mark that it was given: {Environment.StackTrace}");
        }
        before = (money, isRested, steps);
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
