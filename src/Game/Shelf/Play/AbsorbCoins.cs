namespace Tumbleway.Game;

/// <summary>Marks a place that draws coins from a distance.</summary>
public sealed class AbsorbCoins : Component
{
    public int activeDis;
}
