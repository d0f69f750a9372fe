/*
 * Describes the road at one point as a pose and a flat profile across it, and answers where the
 * surface, its normal and the ceiling are at a given distance from the middle. Profile points have
 * x to the right and y up; InProfile carries them through the pose into the frame in which
 * position is given. The surface queries first ask PieceAt which of the three pieces holds the
 * distance, then work along that piece. It is a struct, so an assignment copies it and Transform
 * changes only the variable it is called on.
 */
namespace Tumbleway.Game;

/// <summary>
/// The road at one point. Its cross-section runs from the left edge over two inner points to the right edge;
/// a tangent distance is a distance to the right of the middle.
/// </summary>
public struct TrackWaypoint : IDataSerializable
{
    /// <summary>
    /// A gap of 0.00001 between inner points, squared because it is compared with DistanceSquared.
    /// </summary>
    private const float SameWithin = 1e-10f; // squared

    [DataSerializable] public Vector3 position;
    [DataSerializable] public Quaternion rotation;
    [DataSerializable(editorName = "道路半宽", defaultValueFloat = 5)] public float halfWidth;
    [DataSerializable(editorName = "洞穴高度(边墙类型为洞穴时)", defaultValueFloat = 17)] public float height;
    /// <summary>
    /// In profile terms, from the middle: (-5, -2) lies 5 to the left and 2 below the level of the
    /// edges.
    /// </summary>
    [DataSerializable(editorName = "左路段偏移")] public Vector2 leftSegment;
    [DataSerializable(editorName = "右路段偏移")] public Vector2 rightSegment;
    [DataSerializable(editorName = "道路颜色")] public Colour32 trackColor;
    [DataSerializable(editorName = "边墙颜色")] public Colour32 sidewallColor;

    [NotStored] public bool dontTrackCamera;
    [NotStored] public float trackDistanceNormalized;
    /// <summary>
    /// Counted from the chunk's start; FillHitInfo adds the chunk's own absoluteDistance to get the
    /// place on the chained road.
    /// </summary>
    [NotStored] public float trackDistanceAbsolute;
    [NotStored] public int interpolatedStartAt; // on an authored waypoint: where its stretch begins among the interpolated ones

    /// <summary>The place of the waypoint's chunk in its road piece.</summary>
    public Vector3 ModelPosition { get; set; }

    public Quaternion ModelRotation { get; set; }

    public readonly Vector3 tangent => rotation * Vector3.UnitX;

    public readonly Vector3 normal => rotation * Vector3.UnitY;

    public readonly Vector3 forward => rotation * Vector3.UnitZ;

    public readonly Vector3 positionLeft => InProfile(new(-halfWidth, 0));

    public readonly Vector3 positionRight => InProfile(new(halfWidth, 0));

    public readonly Vector3 positionSegmentLeft => InProfile(leftSegment);

    public readonly Vector3 positionSegmentRight => InProfile(rightSegment);

    /// <summary>
    /// On the surface, so it differs from position where the inner points are sunk: with both at y
    /// -2 it lies 2 below.
    /// </summary>
    public readonly Vector3 positionMiddle => GetTrackPosition(0);

    /// <summary>The cross-section and colours between two waypoints, without a pose; <paramref name="t"/> is from 0 to 1.</summary>
    public static TrackWaypoint BlendProfile(in TrackWaypoint from, in TrackWaypoint to, float t) => new()
    {
        halfWidth = MathUtils.Lerp(from.halfWidth, to.halfWidth, t),
        height = MathUtils.Lerp(from.height, to.height, t),
        leftSegment = MathUtils.Lerp(from.leftSegment, to.leftSegment, t),
        rightSegment = MathUtils.Lerp(from.rightSegment, to.rightSegment, t),
        trackColor = Colour32.Lerp(from.trackColor, to.trackColor, t),
        sidewallColor = Colour32.Lerp(from.sidewallColor, to.sidewallColor, t),
        dontTrackCamera = from.dontTrackCamera || to.dontTrackCamera,
    };

    public void Serialize(DataSerializer dataSerializer)
    {
        dataSerializer.Serialize(nameof(position), ref position);
        dataSerializer.Serialize(nameof(rotation), ref rotation);
        dataSerializer.Serialize(nameof(halfWidth), ref halfWidth);
        dataSerializer.Serialize(nameof(height), ref height);
        dataSerializer.Serialize(nameof(leftSegment), ref leftSegment);
        dataSerializer.Serialize(nameof(rightSegment), ref rightSegment);
        dataSerializer.Serialize(nameof(trackColor), ref trackColor);
        dataSerializer.Serialize(nameof(sidewallColor), ref sidewallColor);
    }

    /// <summary>A new waypoint with this one's cross-section and colours.</summary>
    public readonly TrackWaypoint WithPose(Vector3 newPosition, Quaternion newRotation) =>
        BlendProfile(this, this, 0) with { position = newPosition, rotation = newRotation };

    public readonly Vector3 GetTrackPosition(float tangentDistance)
    {
        var (from, to) = PieceAt(tangentDistance);
        // With halfWidth 17 and a right inner point (5, -2), a distance of 11 falls halfway along
        // the piece from (5, -2) to (17, 0) and gives (11, -1). An upright piece has equal X at
        // both ends; its From end is returned, as the division would be by zero.
        return InProfile(to.X == from.X ? from : Vector2.Lerp(from, to, (tangentDistance - from.X) / (to.X - from.X)));
    }

    public readonly Vector3 GetTrackNormal(float tangentDistance)
    {
        var along = GetTrackTangent(tangentDistance);
        // The direction along the piece, turned a quarter anticlockwise: a flat (1, 0) gives (0,
        // 1), straight up. The pose then carries it out of the profile.
        return rotation * new Vector3(-along.Y, along.X, 0);
    }

    public readonly void GetTrackPositionAndNormal(float tangentDistance, out Vector3 point, out Vector3 surfaceNormal)
    {
        point = GetTrackPosition(tangentDistance);
        surfaceNormal = GetTrackNormal(tangentDistance);
    }

    /// <summary>The direction of the cross-section, in the waypoint's own frame.</summary>
    public readonly Vector3 GetTrackTangent(float tangentDistance)
    {
        var (from, to) = PieceAt(tangentDistance);
        return new Vector3(to - from, 0).Normalized;
    }

    /// <summary>
    /// The tilt of the piece is applied first, in the waypoint's own frame, and the pose after it.
    /// </summary>
    public readonly Quaternion GetTrackRotation(float tangentDistance) =>
        rotation * Rotations.FromTo(Vector3.UnitX, GetTrackTangent(tangentDistance));

    /// <summary>
    /// The ceiling is level, at height above the line between the edges, whatever the floor does.
    /// </summary>
    public readonly Vector3 GetCeilPosition(float tangentDistance) => InProfile(new(tangentDistance, height));

    /// <summary>
    /// Over a floor sunk to y -2, a height of 17 gives 19.
    /// </summary>
    public readonly float GetFloorCeilDistance(float tangentDistance) =>
        Vector3.Dot(GetCeilPosition(tangentDistance) - GetTrackPosition(tangentDistance), normal);

    public void Transform(Vector3 tPosition, Quaternion tRotation) => this = Transformed(tPosition, tRotation);

    public readonly TrackWaypoint Transformed(Vector3 tPosition, Quaternion tRotation) =>
        this with { position = tPosition + tRotation * position, rotation = tRotation * rotation };

    /// <summary>
    /// Width, height and colours must agree exactly, the inner points only to within SameWithin.
    /// </summary>
    public readonly bool EqualsIgnoringPositionAndRotation(TrackWaypoint other) =>
        halfWidth == other.halfWidth && height == other.height
        && Vector2.DistanceSquared(leftSegment, other.leftSegment) < SameWithin
        && Vector2.DistanceSquared(rightSegment, other.rightSegment) < SameWithin
        && trackColor == other.trackColor && sidewallColor == other.sidewallColor;

    private readonly Vector3 InProfile(Vector2 point) => position + rotation * new Vector3(point, 0);

    /// <summary>The left and right end of the piece of the cross-section that holds a tangent distance.</summary>
    private readonly (Vector2 From, Vector2 To) PieceAt(float tangentDistance) =>
        tangentDistance / halfWidth > rightSegment.X / halfWidth ? (rightSegment, new(halfWidth, 0))
        : tangentDistance / halfWidth < leftSegment.X / halfWidth ? (new(-halfWidth, 0), leftSegment)
        : (leftSegment, rightSegment);
}

public sealed class TrackWaypointFactory : DefaultDataSerializableFactory<TrackWaypoint>;
