namespace Tumbleway.Game;

/// <summary>A hat: a row of "HatAttrs". No screen shows hats.</summary>
public sealed class HatConfig : Keepsake
{
    public const string c_tag = "hat";

    /// <summary>A row of the bonuses for each level, counted from 0.</summary>
    [Names<AdditionItem>] public string propertyInfo = "";

    public int getPropertyInfoByLevel(int level, int stage) => NumberList.IntAt(propertyInfo, level + stage * maxLevel);
}
