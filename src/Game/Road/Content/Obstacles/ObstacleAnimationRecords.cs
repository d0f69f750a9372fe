namespace Tumbleway.Game;

/// <summary>A clip and how to play it.</summary>
[Inline]
public sealed class ObstacleAnimClipData : DataRecord
{
    public string? name;
    public float speed = 1;
    public int wrapMode; // WrapMode
}

/// <summary>One part of an obstacle that plays a chain of animations.</summary>
[Inline]
public sealed class ObstacleMultiAnimData : DataRecord
{
    [NotStored] public SceneObject? animTarget;
    [NotStored] public ClipPlayer? anim;
    public Vector3 animTargetPos;
    public bool isActive; // false takes the settings of the obstacle's default part
    public float nextTime = 0.2f;
    public bool defShow = true;
    public bool activeShow = true;
    public string animName = "";
    public float speed = 1;
    public StoredWrapMode wrapMode = StoredWrapMode.Once;
    public bool isMove;
    public Vector3 moveVec;
    public float moveTime = 0.8f;
    public bool isRot;
    public Vector3 rotVec;
    public float rotTime = 0.8f;

    public void SetData(ObstacleMultiAnimData other) => CopyStoredFields(other);
}

/// <summary>When that chain starts.</summary>
[Inline]
public sealed class ObstacleMultiAnimTriggerData : DataRecord
{
    public float activeTime = 2; // seconds before the hero arrives

    public void SetData(ObstacleMultiAnimTriggerData other) => activeTime = other.activeTime;
}

public sealed class ObstacleAnimClipFactory : DefaultDataSerializableFactory<ObstacleAnimClipData>;

public sealed class ObstacleMultiAnimDataFactory : DefaultDataSerializableFactory<ObstacleMultiAnimData>;

public sealed class ObstacleMultiAnimTriggerDataFactory : DefaultDataSerializableFactory<ObstacleMultiAnimTriggerData>;
