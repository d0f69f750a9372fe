namespace Tumbleway.Game;

/// <summary>What a won duel has brought. It is given as soon as the rival is beaten; the result only shows it.</summary>
public static class DuelPrize
{
    /// <summary>In the place of a bonus, for who has all of them. As much as a story's chest holds.</summary>
    private const int CoinsForBonus = 100;

    /// <summary>Out of the chest of a story's duel, and of one in the arena that has no bonus left to give.</summary>
    public static IReadOnlyList<Item> Drops { get; private set; } = [];

    /// <summary>The arena's bonus is one of hit points, not of strength.</summary>
    public static bool IsHealth { get; private set; }

    /// <summary>The win has led to the arena's next tier.</summary>
    public static bool IsNewTier { get; private set; }

    /// <summary>One saved change.</summary>
    public static void Give(int level)
    {
        using var together = Settings.Together();
        if (GameHelper.isTurnBasedVS(level))
        {
            var before = TurnBasedData.s_level;
            TurnBasedData.addProgress();
            IsNewTier = TurnBasedData.s_level > before;
            Drops = TurnBasedData.HasAllBonuses ? [ItemManager.instance.CloneItem(ItemID.Coin, CoinsForBonus)] : [];
            IsHealth = Drops is [] && UITurnBasedVSWinGetReward.Draw();
        }
        else
        {
            ModelLevelManager.instance.SetTurnBasedOver((TypeLevelSpecial)level, true);
            Drops = [.. Draw(ModelLevelManager.instance.getModelLevelMessage(level)!)];
        }
        foreach (var drop in Drops)
        {
            ItemManager.instance.AddItem(drop.itemId, drop.Count);
        }
    }

    private static IEnumerable<Item> Draw(ModelLevelMessage level)
    {
        var bonuses = ModelLevelUIController.ModelLevelImpl;
        foreach (var (item, percent, _) in level.getDropItemIDs())
        {
            if (Chance.HappensInPercent(bonuses.CalcDropPrababityResult(percent)))
            {
                yield return ItemManager.instance.CloneItem(item.itemId, bonuses.CalcDropAddResult(item.Count));
            }
        }
    }
}
