namespace Tumbleway.Game;

/// <summary>Walks one track of a segment, laying each chunk at the end of the one before.</summary>
public sealed class TrackWalk(Segment segment, int trackIndex)
{
    private readonly List<TrackWaypoint> waypoints = [];

    /// <summary>Of all chunks passed so far, each knowing its chunk's pose; neighbours share the waypoint at their joint.</summary>
    public TrackWaypoint[] Waypoints => [.. waypoints];

    /// <summary>Where in <see cref="Waypoints"/> the chunk at hand begins.</summary>
    public int ChunkStart => Math.Max(0, waypoints.Count - 1);

    public Vector3 Position { get; private set; }
    public Quaternion Rotation { get; private set; } = Quaternion.Identity;

    /// <summary>A chunk was unusable; the mistake has been reported.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>The interpolated chunks. A chunk's waypoints are collected after the caller has had it, as meshing may move them.</summary>
    public IEnumerable<TrackChunk> Chunks()
    {
        segment.Init(0);
        while (segment.HasNextChunk(trackIndex))
        {
            var chunk = segment.GetNextChunk(trackIndex);
            if (chunk is null || !chunk.IsValid())
            {
                BriscoLog.Error(chunk is null ? "Segment generator returned a null chunk!!" : "Chunk waypoints length < 2");
                HasFailed = true;
                yield break;
            }
            var material = TrackMaterialFactory.Instance.GetMaterial(chunk.trackType);
            chunk.Init(material.WAYPOINT_INTERPOLATION_RESOLUTION, segment is SegmentSequence { isForceVerticalY: true });
            chunk.segment = segment;
            yield return chunk;

            Collect(chunk.interpolatedWaypoints);
            var end = chunk.LastWaypoint().Transformed(Position, Rotation);
            (Position, Rotation) = (end.position, Rotations.Look(end.forward));
        }
    }

    private void Collect(TrackWaypoint[] ofChunk)
    {
        var shared = waypoints.Count == 0 ? 0 : 1;
        for (var i = 0; i < ofChunk.Length; i++)
        {
            (ofChunk[i].ModelPosition, ofChunk[i].ModelRotation) = (Position, Rotation);
        }
        waypoints.AddRange(ofChunk.AsSpan(shared));
    }
}
