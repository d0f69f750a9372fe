namespace Tumbleway.Game;

/// <summary>Where a boss will come onto the road.</summary>
public sealed class BossObstacle : PlanMarker<BossData>
{
    public void OnShowObstacles() { }
}
