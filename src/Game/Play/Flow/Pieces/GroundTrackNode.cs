namespace Tumbleway.Game;

/// <summary>One path over a piece: its node objects and, index for index, its waypoints.</summary>
public sealed class GroundTrackNode(SceneObject[] nodes, TrackWaypoint[] waypoints)
{
    public readonly SceneObject[] nodes = nodes;
    public readonly TrackWaypoint[] waypoints = waypoints;

    /// <summary>Entry i tells that the corner at node i + 1 is sharp.</summary>
    internal bool[] SharpCorners { get; } = new bool[nodes.Length];
}
