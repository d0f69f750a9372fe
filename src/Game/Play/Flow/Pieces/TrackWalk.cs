namespace Tumbleway.Game;

/// <summary>Walks one track of a segment chunk by chunk, and strings their waypoints into one path.</summary>
public sealed class TrackWalk(SegmentSequence segment, int trackIndex)
{
    private readonly List<TrackWaypoint> waypoints = [];

    /// <summary>Of all chunks passed so far, each knowing its chunk's pose; neighbours share the waypoint at their joint.</summary>
    public TrackWaypoint[] Waypoints => [.. waypoints];

    /// <summary>Where in <see cref="Waypoints"/> the chunk at hand begins.</summary>
    public int ChunkStart => Math.Max(0, waypoints.Count - 1);

    /// <summary>A chunk was unusable; the mistake has been reported.</summary>
    public bool HasFailed { get; private set; }

    /// <summary>The whole path; empty if a chunk is unusable.</summary>
    public TrackWaypoint[] ToEnd()
    {
        var chunkCount = Chunks().Count();
        return chunkCount == 0 || HasFailed ? [] : Waypoints;
    }

    /// <summary>A chunk's waypoints are collected after the caller has had it, as building its meshes may move them.</summary>
    public IEnumerable<TrackChunk> Chunks()
    {
        foreach (var chunk in segment.Walk(trackIndex))
        {
            // Waypoints that lie on one spot, or an arc that is none, give no road either.
            if (chunk.interpolatedWaypoints.Length < 2)
            {
                BriscoLog.Error("Chunk waypoints length < 2");
                HasFailed = true;
                yield break;
            }
            yield return chunk;

            foreach (ref var waypoint in chunk.interpolatedWaypoints.AsSpan())
            {
                (waypoint.ModelPosition, waypoint.ModelRotation) = (chunk.position, chunk.rotation);
            }
            waypoints.AddRange(chunk.interpolatedWaypoints.AsSpan(waypoints.Count == 0 ? 0 : 1));
        }
    }
}
