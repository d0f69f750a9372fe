namespace Tumbleway.Game;

/// <summary>Shows a segment's road without the piece around it: nothing streams, bends or stands on it.</summary>
public sealed class RoadBakingTools : Component
{
    /// <summary>Builds "track1", "track2" and so on, each with its "chunk1", "chunk2" and so on, laid end to end.</summary>
    /// <remarks>An unusable chunk is reported and ends its track; what was built before it stays.</remarks>
    public static void CreateSegments(Segment? segment, SceneObject parent)
    {
        if (segment is not SegmentSequence sequence)
        {
            return;
        }

        for (int track = 0; track < sequence.GetTrackCount(); track++)
        {
            var holder = new SceneObject($"track{track + 1}", parent);
            foreach (var (index, chunk) in new TrackWalk(sequence, track).Chunks().Index())
            {
                var shown = new SceneObject($"chunk{index + 1}", holder)
                {
                    LocalPosition = chunk.position,
                    LocalRotation = chunk.rotation,
                };
                shown.Add<TrackChunkBehavior>().Init(chunk, new TrackPointGeneratorDefault(), null, shown);
            }
        }
    }
}
