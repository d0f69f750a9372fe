namespace Tumbleway.Game;

/// <summary>Notes on a template how far behind the hero its author would have it recycled.</summary>
public sealed class ObstacleRecycle : Component
{
    public float distance;
}
