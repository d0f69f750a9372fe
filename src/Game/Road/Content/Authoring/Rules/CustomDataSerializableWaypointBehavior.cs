/*
 * Holds the first and last waypoint of each chunk to fixed rules during editing and leaves those
 * between alone. EditUpdate finds the waypoint's number in its chunk and the chunk's number in the
 * track, works out the pose the rules ask for, and writes it to record and object only where it
 * differs. The start of a later chunk takes its roll from the record at the end of the chunk
 * before.
 */
namespace Tumbleway.Game;

/// <summary>Keeps waypoints so that chunks and pieces can be joined without a step or a twist.</summary>
public sealed class CustomDataSerializableWaypointBehavior : CustomDataSerializableBehavior
{
    private const float ArrowWidth = 0.5f;

    public override IDataSerializable EditUpdate(DataSerializableBehavior place, IDataSerializable record, ref bool isDirty)
    {
        var waypoint = (TrackWaypoint)record;
        if (place.FindParentWithDataOfType<TrackChunk>() is not { } chunk || chunk.GetArrayBehavior("waypoints") is not { } row
            || chunk.Owner.Parent?.Get<DataSerializableArrayBehavior>() is not { } track)
        {
            return record;
        }

        var (chunks, points) = (track.GetSortedProxies(), row.GetSortedProxies());
        var (chunkNumber, number) = (chunks.FindIndex(other => other == chunk), points.FindIndex(other => other == place));
        var angles = Rotations.ToEuler(waypoint.rotation);
        var (position, turn) = (waypoint.position, angles);
        if (number == 0)
        {
            position = Vector3.Zero;
            // A preceding row of fewer than two waypoints gives no roll, and the angles then stay.
            turn = chunkNumber == 0 ? Vector3.Zero
                : RollAtTheEndOf(chunks[chunkNumber - 1]) is { } roll ? new(0, 0, roll)
                : angles;
        }
        else if (number == points.Count - 1)
        {
            // Angles of (5, 30, 10) become (0, 30, 10), or (0, 30, 0) at the end of the last
            // chunk.
            turn = new(0, angles.Y, chunkNumber == chunks.Count - 1 ? 0 : angles.Z);
        }

        // Unchanged angles keep the stored rotation, as a trip through Euler angles could alter it
        // slightly.
        var rotation = turn == angles ? waypoint.rotation : Rotations.FromEuler(turn);
        if (!RecordPlace.IsSame(position, waypoint.position) || !RecordPlace.IsSame(rotation, waypoint.rotation))
        {
            isDirty = true;
            (waypoint.position, waypoint.rotation) = (position, rotation);
            RecordPlace.Give(waypoint, place.Owner);
        }
        return isDirty ? waypoint : record;
    }

    public override void DrawMarkers(MarkerPen pen, IDataSerializable record)
    {
        pen.Box(Vector3.Zero, new(2 * ((TrackWaypoint)record).halfWidth, 1, 1), new Colour(1, 0, 1));
        pen.Box(Vector3.UnitZ, new(ArrowWidth, ArrowWidth, 1), new Colour(0, 1, 0));
    }

    /// <summary>Null for a chunk without a road.</summary>
    private static float? RollAtTheEndOf(DataSerializableProxyBehavior chunk) =>
        chunk.GetArrayBehavior("waypoints")?.GetSortedProxies() is [_, .., var last] && last.GetDataSerializable() is TrackWaypoint end
            ? Rotations.ToEuler(end.rotation).Z
            : null;
}
