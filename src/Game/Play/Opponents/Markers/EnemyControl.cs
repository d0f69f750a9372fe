namespace Tumbleway.Game;

/// <summary>Where an enemy will come onto the road, with the points of its ways.</summary>
public sealed class EnemyControl : PlanMarker<EnemyControlData>
{
    public readonly TrackIndexAndOffset trackPointIn = new();

    // The way in.
    public SceneObject? start;
    public SceneObject? end;
    public SceneObject[] bezierPoints = [];

    // The ways of an enemy that lands, runs and leaves again, or of one that crosses during a defend stop.
    public SceneObject? runEnd;
    public SceneObject? exitStart;
    public SceneObject? exitEnd;
    public SceneObject[] runBezierPoints = [];
    public SceneObject[] exitBezierPoints = [];

    /// <summary>How it moves about its place, if it does.</summary>
    [NotAuthored] public PathMotion? Motion;

    public void Init() { }
}
