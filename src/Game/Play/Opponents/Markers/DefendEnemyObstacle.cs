namespace Tumbleway.Game;

public sealed class DefendEnemyObstacle : PlanMarker<DefendEnemyObstacleData>
{
    public void Init() { }
}
