/*
 * Turns waypoints into cross-sections one for one and in the same order, so an index means the
 * same place in both arrays.
 */
namespace Tumbleway.Game;

public enum TrackPointGeneratorType { None, Default }

/// <summary>Makes the cross-sections of a chunk from its waypoints.</summary>
public class TrackPointGenerator(TrackPointGeneratorType type = TrackPointGeneratorType.None)
{
    public readonly TrackPointGeneratorType type = type;

    public virtual TrackPoint[] GeneratePoints(TrackWaypoint[] waypoints) => [];
}

/// <summary>One cross-section for each waypoint.</summary>
public sealed class TrackPointGeneratorDefault() : TrackPointGenerator(TrackPointGeneratorType.Default)
{
    /// <summary>
    /// Static, so that the conversion can be had without a generator object.
    /// </summary>
    public static TrackPoint[] GeneratePointsDefault(TrackWaypoint[] waypoints) =>
        Array.ConvertAll(waypoints, waypoint => new TrackPoint(waypoint));

    public override TrackPoint[] GeneratePoints(TrackWaypoint[] waypoints) => GeneratePointsDefault(waypoints);
}

public static class TrackPointGeneratorFactory
{
    /// <summary>
    /// A type other than Default gets the base generator, whose result is an empty array rather
    /// than an error.
    /// </summary>
    public static TrackPointGenerator GetGenerator(TrackPointGeneratorType type) =>
        type == TrackPointGeneratorType.Default ? new TrackPointGeneratorDefault() : new TrackPointGenerator();
}
