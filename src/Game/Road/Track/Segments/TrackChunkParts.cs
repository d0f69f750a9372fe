namespace Tumbleway.Game;

/// <summary>Where a run starts on a piece that is placed by its start instead of its first node.</summary>
public struct TrackChunkStartPosition : IDataSerializable
{
    [DataSerializable] public Vector3 position;

    public void Serialize(DataSerializer dataSerializer) => dataSerializer.Serialize(nameof(position), ref position);
}

/// <summary>Where a working copy of a chunk came from.</summary>
public struct TrackChunkDebugInfo
{
    public string? segmentId;
    public int chunkNumber;
    public int itemSetNumber;
    public bool flipped;

    public override readonly string ToString() =>
        $"Segment ID: {segmentId} Chunk Number: {chunkNumber} Item Set Number: {itemSetNumber} Flipped: {flipped}";

    public readonly string GetUniqueId() => $"{segmentId}-{chunkNumber}-{itemSetNumber}-{flipped}";
}

/// <summary>The place on a chunk's surface that lies under a point.</summary>
public struct TrackChunkHitInfo
{
    public bool hitPlatform;
    public Vector3 hitPoint;
    public Vector3 hitNormal;
    public Vector3 hitForward;
    public float hitDistance;
    public TrackChunk? chunk;
    public TrackWaypoint waypoint;
    public float pathTangetDistance; // to the right of the middle line
    public float pathPlaneDistance; // above the surface
    public float pathDistanceAbsolute; // along the chained road

    public void Clear() => this = new() { waypoint = waypoint, pathDistanceAbsolute = pathDistanceAbsolute };

    public void Transform(Vector3 tPosition, Quaternion tRotation)
    {
        waypoint.Transform(tPosition, tRotation);
        hitPoint = tPosition + tRotation * hitPoint;
        hitNormal = tRotation * hitNormal;
        hitForward = tRotation * hitForward;
    }
}

public sealed class TrackChunkStartPositionFactory : DefaultDataSerializableFactory<TrackChunkStartPosition>;
