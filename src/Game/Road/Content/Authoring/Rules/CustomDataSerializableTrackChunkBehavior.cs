/*
 * Moves a chunk's object to the pose that its segment works out for it, and returns the record as
 * it came.
 */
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
            // The parent's number is the track, so a name beginning with "1-" means track 1; one
            // past the last track gives -1, and the object stays put.
            var number = trackId < segment.GetTrackCount() ? segment.GetFirstTrackChunkNumber((TrackChunk)record, trackId) : -1;
            if (number >= 0 && segment.GetTrackChunkByNumber(number, trackId) is { } placed)
            {
                place.Owner.SetLocalPose(placed.position, placed.rotation, Vector3.One);
            }
        }
        return record;
    }
}
