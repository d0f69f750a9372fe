namespace Tumbleway.Game;

/// <summary>Holds each chunk where the one before it ends.</summary>
public sealed class CustomDataSerializableTrackChunkBehavior : CustomDataSerializableBehavior
{
    public override bool PlacesTheObject => true;

    public override IDataSerializable EditUpdate(DataSerializableBehavior place, IDataSerializable record, ref bool isDirty)
    {
        if (place.FindParentDataWithDataOfType<SegmentSequence>() is { } segment && place.Owner.Parent is { } track)
        {
            var trackId = DataSerializableArrayBehavior.NumberOf(track);
            var number = segment.GetFirstTrackChunkNumber((TrackChunk)record, trackId);
            if (number >= 0 && segment.GetTrackChunkByNumber(number, trackId) is { } placed)
            {
                place.Owner.SetLocalPose(placed.position, placed.rotation, Vector3.One);
            }
        }
        return record;
    }

    /// <summary>The middle, the edges and the upward directions of the road as it is run on.</summary>
    public override void DrawMarkers(MarkerPen pen, IDataSerializable record)
    {
        TrackWaypoint? last = null;
        foreach (var point in ((TrackChunk)record).interpolatedWaypoints)
        {
            if (last is { } from)
            {
                pen.Line(from.position, point.position, new Colour(1, 1, 1));
                pen.Line(from.positionLeft, point.positionLeft, new Colour(0.2f, 0.4f, 1));
                pen.Line(from.positionRight, point.positionRight, new Colour(0.2f, 0.4f, 1));
            }
            last = point;
        }
    }
}
