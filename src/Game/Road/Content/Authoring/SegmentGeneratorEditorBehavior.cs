namespace Tumbleway.Game;

/// <summary>Marks the place in a scene or template where a segment's road is to be built.</summary>
public sealed class SegmentGeneratorEditorBehavior : Component
{
    /// <summary>The name of a file in Segments.</summary>
    public string SegmentName = "";

    public Segment? segmentGenerator => AssetManager.LoadRoadSystemSegment(SegmentName);

    /// <summary>Destroys the marker's object and answers an empty one with the same local pose.</summary>
    public SceneObject ReplaceBy(string name, SceneObject? parent)
    {
        var model = new SceneObject(name, parent);
        model.SetLocalPose(Owner.LocalPosition, Owner.LocalRotation, Owner.LocalScale);
        Owner.DestroyNow();
        return model;
    }
}
