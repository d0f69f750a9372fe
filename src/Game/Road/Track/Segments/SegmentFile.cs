namespace Tumbleway.Game;

/// <summary>Writes and reads segment files, and refuses one whose road would take without end to build, or has no way through.</summary>
public static class SegmentFile
{
    public const string Extension = ".bytes";

    private const int MaxTracks = 16;
    private const int MaxWaypoints = 1_000;
    private const float MaxTotalLength = 20_000;
    private const float MaxHalfWidth = 2_000;
    private const float MaxRiverArea = 1_000_000; // a river has a vertex every few square units
    private const int MaxTubeSides = 32;
    private const int MeasuringResolution = 32;
    private const int MostObstaclesInOnePlace = 3;

    public static byte[] Write(Segment segment) => DataSerializer.SerializeChanges(segment, SegmentFactory.Instance);

    /// <summary>The segment in the bytes, under the given name; null for a newer version of the format.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static Segment? Read(string name, ArraySegment<byte> bytes)
    {
        try
        {
            var segment = (Segment?)DataSerializer.Deserialize(bytes, SegmentFactory.Instance);
            segment?.id = name;
            if (segment is SegmentSequence { chunks: { } tracks })
            {
                CheckSize(tracks);
            }
            Require(segment?.GetObstacles()?.Any(IsHeap) != true, "Its obstacles lie in a heap.");

            return segment;
        }
        catch (InvalidDataException damage)
        {
            throw new InvalidDataException($"The road piece {name} cannot be read. {damage.Message}", damage);
        }
    }

    // Every test is written so that a value that is not a number fails it.
    private static void CheckSize(TrackChunk[][] tracks)
    {
        TrackChunk[] chunks = [.. tracks.SelectMany(track => track)];
        Require(tracks.Length <= MaxTracks, "It has too many tracks.");
        Require(chunks.Sum(chunk => chunk.waypoints.Length + 1) <= MaxWaypoints, "It has too many waypoints.");
        Require(
            chunks.SelectMany(chunk => chunk.waypoints).All(waypoint => waypoint.rotation.LengthSquared() <= 1.1f),
            "A waypoint has no proper rotation.");
        Require(
            !chunks.Any(chunk => chunk.trackMeshGenerator is TrackMeshGeneratorDefault3D { trisCount: < 0 or > MaxTubeSides }),
            "A tube has an impossible number of sides.");
        CheckExtent(chunks, chunk => chunk.waypoints);
        CheckExtent(chunks, WithMitresAndArcs);
    }

    /// <summary>Obstacles that have lost their places all lie at the start of the piece, and nobody gets past them.</summary>
    private static bool IsHeap(ObstacleGroupData plan) =>
        plan.obstacleInfoList?.Count(static obstacle => obstacle.containerId == 0 && obstacle.localPosition == Vector3.Zero)
            > MostObstaclesInOnePlace;

    private static void CheckExtent(TrackChunk[] chunks, Func<TrackChunk, TrackWaypoint[]> lineOf)
    {
        var (length, riverArea) = (0f, 0f);
        foreach (var chunk in chunks)
        {
            var line = lineOf(chunk);
            var (ownLength, halfWidth) = (LengthOf(line), HalfWidthOf(line));
            length += ownLength;
            riverArea += chunk.trackType == TrackMaterialType.River ? ownLength * halfWidth : 0;
            Require(length <= MaxTotalLength, "It is too long.");
            Require(halfWidth <= MaxHalfWidth, "It is too wide.");
            Require(riverArea <= MaxRiverArea, "Its river is too large.");
        }
    }

    /// <summary>The mitre of a hairpin is far wider than any authored waypoint, and an arc longer than its chords.</summary>
    private static TrackWaypoint[] WithMitresAndArcs(TrackChunk chunk) =>
        WaypointInterpolatorFactory.GetInterpolator(chunk.waypointInterpolatorType) is var interpolator and not EdgeCurveInterpolator
            ? interpolator.Generate([.. chunk.waypoints], MeasuringResolution, isForceY: false)
            : chunk.waypoints;

    private static float LengthOf(TrackWaypoint[] line) =>
        line.Skip(1).Zip(line, (to, from) => Vector3.Distance(from.position, to.position)).Sum();

    private static float HalfWidthOf(TrackWaypoint[] line) => line.Aggregate(0f, (widest, waypoint) => MathF.Max(
        MathF.Max(widest, MathF.Abs(waypoint.halfWidth)),
        MathF.Max(waypoint.leftSegment.Length(), waypoint.rightSegment.Length())));

    private static void Require(bool holds, string otherwise)
    {
        if (!holds)
        {
            throw new InvalidDataException(otherwise);
        }
    }
}
