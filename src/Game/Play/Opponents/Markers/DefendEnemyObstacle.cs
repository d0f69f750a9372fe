namespace Tumbleway.Game;

/// <summary>An obstacle that will run in during a defend stop, with the points of its ways.</summary>
public sealed class DefendEnemyObstacle : PlanMarker<DefendEnemyObstacleData>
{
    public SceneObject? stopPoint;
    public SceneObject? exitPoint;
    public SceneObject? hitPoint;

    /// <summary>The axis about which it spins when it is hit.</summary>
    public SceneObject? rotCenter;

    public SceneObject[] runBezierPoints = [];
    public SceneObject[] exitBezierPoints = [];
    public SceneObject[] hitBezierPoints = [];
    public ClipPlayer? ani;

    /// <summary>What it plays while it waits.</summary>
    public ClipState? waitSpecialAni => GetData()?.waitSpecialAniName is { Length: > 0 } clip ? ani?[clip] : null;

    public void Init() { }
}
