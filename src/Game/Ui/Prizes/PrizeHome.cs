namespace Tumbleway.Game;

/// <summary>A place to which what was won flies instead of to a counter, as a jigsaw's piece into its gap.</summary>
public sealed class PrizeHome : Component
{
    public int ItemId { get; set; }

    /// <summary>A bag for everything that its panel doesn't count.</summary>
    public bool TakesAll { get; set; }
}
