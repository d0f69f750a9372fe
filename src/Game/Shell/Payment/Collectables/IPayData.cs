namespace Tumbleway.Game;

/// <summary>A record that stands for an item.</summary>
public interface IItemData
{
    Item Iitem { get; }
}

/// <summary>A collectable that is unlocked and upgraded for prices. Its levels come in stages, parted by rebirths.</summary>
public interface IPayData : IItemData
{
    /// <summary>The one hero who gains by it. Null for what serves whoever runs.</summary>
    RoleAttr? Learner { get; }

    /// <summary>Grants what was paid for.</summary>
    void dealSuccess(DealReason reason, int toLevel);

    int getPayConfigIDUnlock();

    /// <summary>The price of going up from that level.</summary>
    int getPayConfigIDUpgradeByLevel(int level);

    int getPayConfigIDQuickReborn();

    int getPayConfigIDQuickUpgrade();

    /// <summary>The levels of one stage.</summary>
    int getMaxLevel();

    int getMinLevel();

    bool isGet();

    int getRebornMaxCount();

    /// <summary>The levels beyond the last stage.</summary>
    int getMaxLevelOffset();

    /// <summary>Whether a quick upgrade is charged as a quick rebirth while rebirths remain.</summary>
    bool isQuickUpgradeAndQuickReborn();
}
