namespace Tumbleway.Game;

/// <summary>A backpack: a row of "BackpackAttrs". It gives no bonus; each level is a star on it.</summary>
public sealed class BackpackConfig : Keepsake, IPropertyData
{
    public int getPropertyDataByLevel(int level) => AdditionItem.NotSet;
}
