namespace Tumbleway.Game;

/// <summary>A backpack: a row of "BackpackAttrs". It gives no bonus; each level is a star on it.</summary>
public sealed class BackpackConfig : Keepsake, IPropertyData
{
    public int getPropertyDataByLevel(int level) => AdditionItem.NotSet;

    /// <summary>A new backpack is put on at once.</summary>
    public override void dealSuccess(DealReason reason, int toLevel)
    {
        if (reason == DealReason.Unlock)
        {
            BackpackManager.instance.ICurrentID = itemID;
        }
        base.dealSuccess(reason, toLevel);
    }
}
