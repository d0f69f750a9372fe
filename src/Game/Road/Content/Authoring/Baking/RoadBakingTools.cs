namespace Tumbleway.Game;

/// <summary>
/// Shows a segment's road without the piece around it, for scenes with a road of their own, and prepares a road piece that an author has
/// taken apart for having its light baked.
/// </summary>
public sealed class RoadBakingTools : Component
{
    private const string ChunksName = "Chunks";

    /// <summary>The scenery plan that the light is baked with, counted from 0.</summary>
    public int buildId;

    private SegmentGeneratorEditorBehavior? Editor => Owner.GetInChildren<SegmentGeneratorEditorBehavior>(includeInactive: true);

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

    /// <summary>Puts the real road and the scenery in the place of the author's objects.</summary>
    public void CreateRoadModel()
    {
        if (Editor is not { segmentGenerator: { } segment } editor)
        {
            return;
        }

        editor.SaveProxyGameObjects(isSaveButton: true);
        editor.CreateProxyGameObjects();
        CreateSegments(segment, new SceneObject(RoadModelConfig.ModelName, editor.Owner));
        editor.Owner.Child(ChunksName)?.Active = false;
        editor.GetArrayBehavior(nameof(SegmentSequence.builds))?.GetSortedProxies().ElementAtOrDefault(buildId)?
            .Owner.Get<BuildGroup>()?.DeserializeBulids();
    }

    /// <summary>Saves what was done to the author's objects, and removes them.</summary>
    public void SaveRoadModel()
    {
        Editor?.Owner.Child(ChunksName)?.Active = true;
        Editor?.SaveProxyGameObjects(isSaveButton: true);
        Editor?.RemoveProxyGameObjects();
    }

    public int GetBuildGroupCount() => (Editor?.segmentGenerator as SegmentSequence)?.builds?.Length ?? 0;
}
