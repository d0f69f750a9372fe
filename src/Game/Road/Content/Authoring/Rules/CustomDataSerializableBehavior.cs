namespace Tumbleway.Game;

/// <summary>What an author can and can't do with records of one class, and how they are marked in the picture.</summary>
public abstract class CustomDataSerializableBehavior
{
    /// <summary>The object's place isn't that of the record's own fields.</summary>
    public virtual bool PlacesTheObject => false;

    /// <returns>The record to keep, which may be a corrected one.</returns>
    public virtual IDataSerializable EditUpdate(DataSerializableBehavior place, IDataSerializable record, ref bool isDirty) => record;

    public virtual void DrawMarkers(MarkerPen pen, IDataSerializable record)
    {
    }
}

public static class CustomDataSerializableBehaviorFactory
{
    public static CustomDataSerializableBehavior? GetCustomBehavior(IDataSerializable? record) => record switch
    {
        TrackWaypoint => new CustomDataSerializableWaypointBehavior(),
        TrackChunk => new CustomDataSerializableTrackChunkBehavior(),
        TrackChunkStartPosition => new CustomDataSerializableTrackChunkStartPositionBehavior(),
        _ => null,
    };
}

/// <summary>Marks the place where a run begins.</summary>
public sealed class CustomDataSerializableTrackChunkStartPositionBehavior : CustomDataSerializableBehavior
{
    public override void DrawMarkers(MarkerPen pen, IDataSerializable record) => pen.Sphere(Vector3.Zero, 1.5f, new Colour(0.2f, 0.4f, 1));
}
