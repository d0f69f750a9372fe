/*
 * Holds a stretch of road as waypoints in its own frame, places it in the world behind the chunk
 * before it, and answers where a point lies on its surface. The order of calls matters:
 * InitPosition sets the pose and its inverse, Flip and MatchLastChunkLastWaypoint may still
 * replace the waypoints, and Init interpolates them last. The hit tests need both the pose and the
 * interpolated line. They bring the world point into the chunk's frame, find its waypoint there,
 * and FillHitInfo turns the answer back into world space.
 */
namespace Tumbleway.Game;

/// <summary>One stretch of road: a few waypoints in its own frame, and the generators that make its meshes.</summary>
public sealed class TrackChunk : DataRecord
{
    [DataSerializable(editorName = "起始位置", inlineEditing = false)] public TrackChunkStartPosition startPosition;
    [DataSerializable(editorName = "路径点")] public TrackWaypoint[] waypoints = [];
    [DataSerializable(editorName = "路径点插入类型")] public WaypointInterpolatorType waypointInterpolatorType;
    [DataSerializable(editorName = "使用引导线")] public bool useSpline;
    [DataSerializable(editorName = "道路网格生成器")] public TrackMeshGenerator? trackMeshGenerator;
    [DataSerializable(editorName = "路肩网格生成器")] public RoadShoulderMeshGenerator? roadShoulderMeshGenerator;
    [DataSerializable(editorName = "边墙网格生成器")] public SidewallMeshGenerator? sidewallMeshGenerator;
    [DataSerializable(editorName = "额外边墙网格生成器")] public ExtraSidewallMeshGenerator? extraSidewallMeshGenerator;
    [DataSerializable(editorName = "路径点修改器")] public WaypointModifier? waypointModifier;
    [DataSerializable(editorName = "道路类型")] public TrackMaterialType trackType;
    public Vector3 position;
    public Quaternion rotation;
    [DataSerializable(visible = false)] public int keepRoadID;

    [NotStored] public int id = -1;
    [NotStored] public TrackWaypoint[] interpolatedWaypoints = [];
    [NotStored] public Quaternion inverseRotation;
    [NotStored] public Bounds bounds; // in the chunk's frame
    [NotStored] public Segment? segment;
    [NotStored] public TrackChunkDebugInfo debugInfo = new() { segmentId = "unknown" };
    [NotStored] public float absoluteDistance; // along the chained road, at the chunk's start

    /// <summary>A straight chunk that continues the look of another one, or else a plain walled one.</summary>
    public static TrackChunk GetStraightChunk(float len, TrackChunk? chunkCopyLookFrom)
    {
        var look = chunkCopyLookFrom ?? new TrackChunk
        {
            waypoints = [new() { halfWidth = 17, height = 17, leftSegment = new(-5, -2), rightSegment = new(5, -2) }],
            trackMeshGenerator = new TrackMeshGeneratorDefault(),
            roadShoulderMeshGenerator = new RoadShoulderMeshGeneratorDefult(),
            sidewallMeshGenerator = new SidewallMeshGeneratorWall(),
        };
        // Only the cross-section is taken over and the pose starts afresh, so a len of 100 gives
        // waypoints at z 0 and z 100 in the chunk's frame.
        var start = look.LastWaypoint().WithPose(Vector3.Zero, Quaternion.Identity);
        start.trackColor = start.sidewallColor = Colour32.White;
        return new()
        {
            waypoints = [start, start with { position = new(0, 0, len) }],
            waypointInterpolatorType = look.waypointInterpolatorType,
            trackMeshGenerator = look.trackMeshGenerator,
            roadShoulderMeshGenerator = look.roadShoulderMeshGenerator,
            sidewallMeshGenerator = look.sidewallMeshGenerator,
        };
    }

    /// <summary>The same turn as seen in a mirror that stands along the road.</summary>
    public static Quaternion MirrorRotation(Quaternion rotation) => new(rotation.X, -rotation.Y, -rotation.Z, rotation.W);

    /// <summary>
    /// One waypoint has no stretch to interpolate, so two are the least; a null array fails too.
    /// </summary>
    public bool IsValid() => waypoints is { Length: >= 2 };

    public bool CanBeInitialized() => IsValid();

    public TrackWaypoint FirstWaypoint() => waypoints[0];

    public TrackWaypoint LastWaypoint() => waypoints[^1];

    /// <summary>Known once this chunk or a copy of it has been interpolated.</summary>
    public float Length() => waypoints[^1].trackDistanceAbsolute;

    /// <summary>A copy without a place. It shares the waypoints and the generators.</summary>
    public TrackChunk CloneConfiguration()
    {
        var copy = new TrackChunk { bounds = bounds };
        copy.CopyStoredFields(this);
        // Position and rotation have no NotStored mark, so they are cleared after the copy. The
        // cleared rotation is all zeros, not the identity: run InitPosition before any transform.
        copy.position = default;
        copy.rotation = default;
        return copy;
    }

    /// <summary>Swaps left and right.</summary>
    public void Flip()
    {
        startPosition.position.X *= -1;
        // ConvertAll builds a new array, so clones that share the old one are not mirrored. The
        // inner points change sides as well as sign: left (-5, -2) and right (8, -1) become left
        // (-8, -1) and right (5, -2). Interpolated points and bounds are not touched, so flip
        // before Init.
        waypoints = Array.ConvertAll(waypoints, waypoint => waypoint with
        {
            position = waypoint.position * new Vector3(-1, 1, 1),
            rotation = MirrorRotation(waypoint.rotation),
            leftSegment = waypoint.rightSegment * new Vector2(-1, 1),
            rightSegment = waypoint.leftSegment * new Vector2(-1, 1),
        });
    }

    public void InitPosition(TrackChunk? lastChunk) => InitPosition(lastChunk, Vector3.Zero, Quaternion.Identity);

    public void InitPosition(Vector3 defaultPosition, Quaternion defaultRotation) =>
        InitPosition(null, defaultPosition, defaultRotation);

    /// <summary>Joins the chunk to the end of the last one, with its heading and pitch but without its roll.</summary>
    public void InitPosition(TrackChunk? lastChunk, Vector3 defaultPosition, Quaternion defaultRotation)
    {
        (position, rotation) = (defaultPosition, defaultRotation);
        if (lastChunk is not null)
        {
            var end = lastChunk.LastWaypoint().Transformed(lastChunk.position, lastChunk.rotation);
            (position, rotation) = (end.position, Rotations.Look(end.forward));
            // Needs the last chunk interpolated, since Length reads a distance written then: a
            // start of 200 and a length of 80 put this chunk at 280.
            absoluteDistance = lastChunk.absoluteDistance + lastChunk.Length();
        }

        inverseRotation = Quaternion.Conjugate(rotation);
    }

    /// <summary>
    /// Run this again after any change to waypoints, as neither the interpolated line nor its box
    /// follows by itself.
    /// </summary>
    public void Init(int interpolationResolution, bool isForceY)
    {
        var interpolator = WaypointInterpolatorFactory.GetInterpolator(waypointInterpolatorType);
        interpolatedWaypoints = interpolator.Generate(waypoints, interpolationResolution, isForceY);
        bounds = interpolatedWaypoints.Length == 0
            ? default
            : Bounds.Of([.. interpolatedWaypoints.Select(point => point.position)]);
    }

    /// <summary>Makes the chunk begin with the cross-section on which the last one ends.</summary>
    public void MatchLastChunkLastWaypoint(TrackChunk? lastChunk)
    {
        if (lastChunk?.waypoints is [.., var end] && waypoints is [var first, .. var rest]
            && !first.EqualsIgnoringPositionAndRotation(end))
        {
            // The profile and colours come from the last chunk, but this chunk's first pose stays,
            // so its line does not shift. The new array spares clones that share the old one.
            waypoints = [end with { position = first.position, rotation = first.rotation }, .. rest];
        }
    }

    public Vector3 TransformLocalPositionToGlobal(Vector3 pos) => position + rotation * pos;

    public Quaternion TransformLocalRotationToGlobal(Quaternion rot) => rotation * rot;

    public Vector3 TransformGlobalPositionToLocal(Vector3 pos) => inverseRotation * (pos - position);

    public Quaternion TransformGlobalRotationToLocal(Quaternion rot) => inverseRotation * rot;

    public bool IsPointInside(Vector3 worldPos) => IsPointInside(worldPos, out _, false);

    /// <summary>Whether the point lies between the chunk's ends, however far to the side or above.</summary>
    public bool IsPointInside(Vector3 worldPos, out TrackChunkHitInfo hitInfo, bool fillHitInfo = true)
    {
        hitInfo = default;
        var point = TransformGlobalPositionToLocal(worldPos);
        for (int i = 0; i < waypoints.Length - 1; i++)
        {
            var (from, to) = (waypoints[i], waypoints[i + 1]);
            // In a bend the inner edge is passed before the outer one, so a stretch is skipped
            // only when the point is past its middle line and both edges. A point at 1.2 along the
            // inner edge but 0.9 along the outer one still belongs here.
            if (IsPast(from.position, to.position) && IsPast(from.positionLeft, to.positionLeft)
                && IsPast(from.positionRight, to.positionRight))
            {
                continue;
            }

            // interpolatedStartAt ties the authored stretch to its samples, so these waypoints
            // must have been interpolated.
            var waypoint = WaypointInterpolator.Interpolate(
                interpolatedWaypoints, point, out float along, from.interpolatedStartAt);
            // The first stretch not passed decides, and later ones are not tried. The lower limit
            // counts only for stretch 0: there -0.5 is accepted and -1.5 refused.
            if (along > 1 || (i == 0 && along < -1))
            {
                return false;
            }

            hitInfo = fillHitInfo ? FillHitInfo(waypoint, point) : default;
            return true;
        }

        return false;

        bool IsPast(Vector3 from, Vector3 to) => MathUtils.ProjectPointToLineSegmentIgnoringYAndReturnT(from, to, point) > 1;
    }

    /// <summary>
    /// The test runs in the chunk's frame, where bounds lives: the centre is transformed and the
    /// size goes over unchanged.
    /// </summary>
    public bool IntersectsBounds(Bounds worldBounds) =>
        bounds.Overlaps(Bounds.Around(TransformGlobalPositionToLocal(worldBounds.Centre), worldBounds.Size));

    public TrackChunkHitInfo FillHitInfo(TrackWaypoint waypoint, Vector3 localPos)
    {
        var hit = new TrackChunkHitInfo
        {
            chunk = this,
            waypoint = waypoint,
            hitForward = waypoint.forward,
            pathTangetDistance = Vector3.Dot(waypoint.tangent, localPos - waypoint.position),
            pathDistanceAbsolute = absoluteDistance + waypoint.trackDistanceAbsolute,
        };
        waypoint.GetTrackPositionAndNormal(hit.pathTangetDistance, out hit.hitPoint, out hit.hitNormal);
        // The distances are taken before Transform, while point, waypoint and hit point share one
        // frame; moving and turning the hit leaves them true.
        hit.hitDistance = hit.pathPlaneDistance = MathUtils.PointPlaneDistance(localPos, waypoint.normal, hit.hitPoint);
        hit.Transform(position, rotation);
        return hit;
    }

    public TrackChunkHitInfo CalculateHitInfo(float distanceAbsolute)
    {
        // The distance runs from the chunk's start, not along the chained road: 30 on a chunk of
        // 120 gives the fraction 0.25. The chunk must be interpolated, as Length is the divisor.
        var waypoint = WaypointInterpolator.InterpolateFromTrackDistance(interpolatedWaypoints, distanceAbsolute / Length());
        return FillHitInfo(waypoint, waypoint.position);
    }

    /// <summary>
    /// Unlike IsPointInside, this has no test of the ends, so it gives a hit for points beyond the
    /// chunk too.
    /// </summary>
    public TrackChunkHitInfo CalculateHitInfo(Vector3 worldPos)
    {
        var point = TransformGlobalPositionToLocal(worldPos);
        return FillHitInfo(WaypointInterpolator.Interpolate(interpolatedWaypoints, point), point);
    }

    public float GetMinDistanceToPosition(Vector3 pos) =>
        MathF.Min(LevelDistance(pos, FirstWaypoint().position), LevelDistance(pos, LastWaypoint().position));

    /// <summary>
    /// The farther of the two corners counts, so a result of 10 means that the whole end edge lies
    /// within 10.
    /// </summary>
    public float GetLastWaypointDistanceToPosition(Vector3 pos) =>
        MathF.Max(LevelDistance(pos, LastWaypoint().positionLeft), LevelDistance(pos, LastWaypoint().positionRight));

    /// <summary>
    /// Height is dropped in the chunk's frame, so on a sloping chunk the measure follows its slope.
    /// An offset of (3, 9, 4) counts as 5.
    /// </summary>
    private float LevelDistance(Vector3 worldPos, Vector3 localPos) =>
        (TransformGlobalPositionToLocal(worldPos) - localPos).Flat.Length();
}

public sealed class TrackChunkFactory : DefaultDataSerializableFactory<TrackChunk>;
