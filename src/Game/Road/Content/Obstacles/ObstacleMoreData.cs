namespace Tumbleway.Game;

/// <summary>An extra action of an obstacle on one of its child objects.</summary>
[Inline]
public sealed class ObstacleMoreData : DataRecord
{
    [NotStored] public SceneObject? target;
    public ObstacleMoreState state;
    public float gapTime;
    public ObstacleMoreItemType type;
    public Vector3 Vec; // the end position or the end angles
    public float time;
    public string? str; // the clip

    public void SetData(ObstacleMoreData other) => CopyStoredFields(other);
}

public sealed class ObstacleMoreDataFactory : DefaultDataSerializableFactory<ObstacleMoreData>;
