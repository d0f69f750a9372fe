namespace Tumbleway.Game;

/// <summary>An item of which a player has one, and brings it from level to level. Families add what is different with them.</summary>
public abstract class Collectable : IPayData
{
    public abstract Item Iitem { get; }

    /// <summary>The badges of its forms, joined by "|"; empty without any.</summary>
    public virtual string Grades => "";

    public virtual RoleAttr? Learner => null;

    /// <summary>Whether its levels cost tokens, on a screen of its own. A price then only unlocks it, or leads to its next form.</summary>
    public virtual bool GrowsByTokens => false;

    public virtual bool isGet() => Iitem.Count > 0;

    public virtual int getMinLevel() => 1;

    public abstract int getMaxLevel();

    public virtual int getMaxLevelOffset() => 0;

    public virtual int getRebornMaxCount() => 0;

    public abstract int getPayConfigIDUnlock();

    public virtual int getPayConfigIDUpgradeByLevel(int level) => Deal.NoPrice;

    public virtual int getPayConfigIDQuickUpgrade() => QuickPriceFrom(GameHelper.getLevel(this));

    public virtual int getPayConfigIDQuickReborn() => QuickFormPriceFrom(GameHelper.getLevel(this));

    /// <summary>The price of going from that level to the end of its form at once.</summary>
    public virtual int QuickPriceFrom(int level) => Deal.NoPrice;

    /// <summary>The price of going from that level to the next form at once.</summary>
    public virtual int QuickFormPriceFrom(int level) => Deal.NoPrice;

    public virtual bool isQuickUpgradeAndQuickReborn() => false;

    /// <summary>Gives what was paid for.</summary>
    public virtual void dealSuccess(DealReason reason, int toLevel)
    {
        switch (reason)
        {
            case DealReason.Unlock:
                Unlock(toLevel);
                Welcome();
                break;
            case DealReason.Upgrade or DealReason.QuickUpgrade:
                RaiseTo(toLevel);
                break;
        }
    }

    /// <summary>Tells the player that it is there now.</summary>
    protected virtual void Welcome()
    {
    }

    /// <summary>A quick way costs less with each level that is behind: the list has a price for each level of a form.</summary>
    protected int QuickPriceIn(string prices, int level) => NumberList.IntAt(prices, (level - 1) % Math.Max(1, getMaxLevel()));

    /// <summary>Gives it to the player, at that level.</summary>
    protected void Unlock(int level)
    {
        ItemManager.instance.AddOnly(Iitem.itemId);
        RaiseTo(level);
    }

    protected void RaiseTo(int level) => ItemManager.instance.UpgradeItemTo(Iitem.itemId, level);
}
