namespace Tumbleway.Game;

/// <summary>Writes and reads segment files, and refuses one whose road would take without end to build.</summary>
public static class SegmentFile
{
    public const string Extension = ".bytes";

    private const int MaxWaypoints = 1_000;
    private const float MaxTotalLength = 20_000;
    private const float MaxHalfWidth = 2_000;
    private const float MaxRiverArea = 1_000_000; // a river has a vertex every few square units
    private const int MaxTubeSides = 32;

    public static byte[] Write(Segment segment) => DataSerializer.SerializeChanges(segment, SegmentFactory.Instance);

    /// <summary>The segment in the bytes, under the given name; null for a newer version of the format.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static Segment? Read(string name, byte[] bytes)
    {
        try
        {
            var segment = (Segment?)DataSerializer.Deserialize(bytes, SegmentFactory.Instance);
            segment?.id = name;
            if (segment is SegmentSequence { chunks: { } tracks })
            {
                CheckSize([.. tracks.SelectMany(track => track)]);
            }

            return segment;
        }
        catch (InvalidDataException damage)
        {
            throw new InvalidDataException($"The road piece {name} cannot be read. {damage.Message}", damage);
        }
    }

    // Every test is written so that a value that is not a number fails it.
    private static void CheckSize(TrackChunk[] chunks)
    {
        Require(chunks.Sum(chunk => chunk.waypoints.Length + 1) <= MaxWaypoints, "It has too many waypoints.");
        Require(chunks.Sum(LengthOf) <= MaxTotalLength, "It is too long.");
        Require(chunks.All(chunk => HalfWidthOf(chunk) <= MaxHalfWidth), "It is too wide.");
        Require(
            chunks.Where(chunk => chunk.trackType == TrackMaterialType.River)
                .Sum(chunk => LengthOf(chunk) * HalfWidthOf(chunk)) <= MaxRiverArea,
            "Its river is too large.");
        Require(
            chunks.SelectMany(chunk => chunk.waypoints).All(waypoint => waypoint.rotation.LengthSquared() <= 1.1f),
            "A waypoint has no proper rotation.");
        Require(
            !chunks.Any(chunk => chunk.trackMeshGenerator is TrackMeshGeneratorDefault3D { trisCount: < 0 or > MaxTubeSides }),
            "A tube has an impossible number of sides.");
    }

    private static float LengthOf(TrackChunk chunk) =>
        chunk.waypoints.Skip(1).Zip(chunk.waypoints, (to, from) => Vector3.Distance(from.position, to.position)).Sum();

    private static float HalfWidthOf(TrackChunk chunk) => chunk.waypoints.Aggregate(0f, (widest, waypoint) => MathF.Max(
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
