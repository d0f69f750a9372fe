namespace Tumbleway.Game;

/// <summary>A flight that lands in the road's next scene.</summary>
public sealed class ShuttleFly : FlyThroughBase
{
    public void PlayerRoadShow() { }
}
