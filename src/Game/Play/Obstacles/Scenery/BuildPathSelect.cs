namespace Tumbleway.Game;

/// <summary>Tells a runner who stands on this surface which path of the road it belongs to.</summary>
public sealed class BuildPathSelect : Component
{
    /// <summary>0 means the road piece's own path.</summary>
    public int pathId;
}
