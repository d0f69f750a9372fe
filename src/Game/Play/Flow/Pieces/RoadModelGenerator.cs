namespace Tumbleway.Game;

/// <summary>Builds a piece that stands in a scene or a template, once, from the segment that one of its children names.</summary>
public sealed class RoadModelGenerator : Component
{
    public bool isCreated;

    public void CreateRoadModel()
    {
        if (isCreated)
        {
            return;
        }
        isCreated = true;
        if (Owner.GetInChildren<SegmentGeneratorEditorBehavior>() is not { segmentGenerator: { } segment } behavior)
        {
            return;
        }
        Owner.Child(RoadModelConfig.ModelName)?.DestroyNow();
        RoadModelConfig.CreateChunkFromSegmentGenerators(segment, Owner, behavior.ReplaceBy(RoadModelConfig.ModelName, Owner));
    }

    protected override void Started() => CreateRoadModel();
}
