namespace Tumbleway.Game;

/// <summary>Holds the speed at which a coin is meant to spin, in degrees a second.</summary>
public sealed class GoldRot : Component
{
    public int Speed = 200;
}
