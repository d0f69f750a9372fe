namespace Tumbleway.Game;

/// <summary>How the numbers of a list go on from level to level.</summary>
public enum Trend
{
    Any,
    NeverFalls,
    NeverRises,
}

/// <summary>
/// The least and the most that a player would call right in a column of a table, for a number or a list of them.
/// <see cref="ContentCheck"/> names what lies beyond, so a slip of the hand doesn't reach a child.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BetweenAttribute(double least, double most, Trend trend = Trend.Any) : Attribute
{
    public double Least => least;
    public double Most => most;
    public Trend Trend => trend;
}
