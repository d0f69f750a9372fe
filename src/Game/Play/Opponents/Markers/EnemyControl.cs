namespace Tumbleway.Game;

public sealed class EnemyControl : PlanMarker<EnemyControlData>
{
    public void Init() { }
}
