namespace Tumbleway.Game;

/// <summary>A prop to pick up.</summary>
public sealed class PropSpawnInfoData : PlacedRecord
{
    [Pooled(SpawnType.道具)] public int spawnID;
    public float duration;
    public float colliderRadius = 1;
    public float showRate = 1; // 0 to 1
    public bool isShow = true;
    public int turnBasedEnergy = 1;
}

/// <summary>A prop that is drawn by weight.</summary>
public sealed class PropRandomSpawnData : DataRecord
{
    public Vector3 localPosition;
    public Quaternion localRotation;
    [Pooled(SpawnType.道具, IsWeighted = true)] public int[]? spawnIds; // pairs: a prop's id, then its weight
}

/// <summary>A prop of the race.</summary>
public sealed class BuffPropInfoData : DataRecord
{
    public int type; // BuffPropType
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    [Pooled(SpawnType.道具赛道具)] public int spawnID;
    public float buffKeepDuration;
    public float showRate = 1; // 0 to 1
    public Vector3 colliderSize = Vector3.One;
    public bool isShow = true;
}

public sealed class PropSpawnInfoFactory : DefaultDataSerializableFactory<PropSpawnInfoData>;

public sealed class PropRandomSpawnFactory : DefaultDataSerializableFactory<PropRandomSpawnData>;

public sealed class BuffPropInfoFactory : DefaultDataSerializableFactory<BuffPropInfoData>;
