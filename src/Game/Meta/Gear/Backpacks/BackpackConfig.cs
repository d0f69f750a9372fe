namespace Tumbleway.Game;

/// <summary>A backpack: a row of "BackpackAttrs". It gives no bonus.</summary>
public sealed class BackpackConfig : Keepsake, IPropertyData
{
    public int getPropertyDataByLevel(int level) => AdditionItem.NotSet;

    /// <summary>A new backpack is put on at once.</summary>
    public override void dealSuccess(DealReason reason, int toLevel)
    {
        base.dealSuccess(reason, toLevel);
        if (reason == DealReason.Unlock)
        {
            BackpackManager.instance.ICurrentID = itemID;
        }
    }
}
