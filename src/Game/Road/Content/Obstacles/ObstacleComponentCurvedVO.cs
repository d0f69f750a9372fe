namespace Tumbleway.Game;

/// <summary>How an obstacle bends the view of the road.</summary>
[Inline]
public sealed class ObstacleComponentCurvedVO : DataRecord
{
    [DataSerializable(editorName = "是否弯曲")] public bool isOpen = true; // false straightens the road again
    [DataSerializable(editorName = "弯曲目标")] public Vector2 target;
    [DataSerializable(editorName = "弯曲距离")] public float distance = 100;
    [DataSerializable(editorName = "动画时间")] public float duration = 2;

    public void SetData(ObstacleComponentCurvedVO other) => CopyStoredFields(other);
}

public sealed class ObstacleComponentCurvedFactory : DefaultDataSerializableFactory<ObstacleComponentCurvedVO>;
