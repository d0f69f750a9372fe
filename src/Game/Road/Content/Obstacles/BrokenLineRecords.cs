namespace Tumbleway.Game;

/// <summary>Where an obstacle on a broken line holds its item.</summary>
public sealed class CatchObstacleInfoData : DataRecord
{
    public Vector3 localPosition;
    public Vector3 localRotation; // Euler angles in degrees
    public Vector3 localScale;
}

/// <summary>What an obstacle on a broken line does at one corner.</summary>
public sealed class BrokenLineAnimEventData : DataRecord
{
    public int type; // BrokenLineType
    public string? animName;
    public float animSpeed;
    public bool loop;
    public float moveSpeed;
    public bool isExpend;

    public BrokenLineAnimEventData Copy() => (BrokenLineAnimEventData)MemberwiseClone();
}

public sealed class CatchObstacleInfoFactory : DefaultDataSerializableFactory<CatchObstacleInfoData>;

public sealed class BrokenLineAnimEventFactory : DefaultDataSerializableFactory<BrokenLineAnimEventData>;
