namespace Tumbleway.Game;

/// <summary>A collectable that is a row of its family's table, which says how far it grows.</summary>
public abstract class CollectableRow : Collectable
{
    public int minLevel = 1;

    /// <summary>The levels of one form.</summary>
    public int maxLevel = 5;

    public override int getMinLevel() => minLevel;

    public override int getMaxLevel() => maxLevel;
}
