namespace Tumbleway.Game;

/// <summary>The cross-section of the road at one waypoint: all that the mesh generators read.</summary>
public struct TrackPoint(in TrackWaypoint waypoint)
{
    public Vector3 left = waypoint.positionLeft;
    public Vector3 right = waypoint.positionRight;
    public Vector3 normal = waypoint.normal;
    public Vector3 tangent = waypoint.tangent;
    public Vector3 leftSegment = waypoint.positionSegmentLeft;
    public Vector3 rightSegment = waypoint.positionSegmentRight;
    public float height = waypoint.height;
    public Colour32 trackColor = waypoint.trackColor;
    public Colour32 sidewallColor = waypoint.sidewallColor;

    public readonly Vector3 position => (left + right) / 2;

    public readonly float width => Vector3.Distance(left, right);

    /// <summary>Unlike a waypoint's, this points back along the road.</summary>
    public readonly Vector3 forward => Vector3.Cross(normal, tangent);

    /// <summary>A step outwards (x) and up (y) on the left side.</summary>
    public readonly Vector3 ToTheLeft(Vector2 offset) => normal * offset.Y - tangent * offset.X;

    /// <summary>A step outwards (x) and up (y) on the right side.</summary>
    public readonly Vector3 ToTheRight(Vector2 offset) => normal * offset.Y + tangent * offset.X;
}
