namespace Tumbleway.Game;

/// <summary>A group of coins or other collectibles.</summary>
public sealed class PickupSpawnGroupData : DataRecord
{
    public string? name;
    public int containerId; // 0: none
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public int spawnGroupType; // laid out 0 along a curve, 1 by hand
    public Vector3[]? position; // of the items, in the group's frame
    public int spawnType; // SpawnType
    [Pooled(SpawnType.收集物)] public int spawnID;
    public float fruitRate;
    public bool isAllFruit;
    public int minFruitIndex;
    public int maxFruitIndex;
    public bool isTriggerCreate;
    public Vector3[]? splinePointsPos;
    public int spawnGroupTriggerType; // 0 the usual distance, 1 its own distance, 2 a trigger box
    public int spawnGroupShowType; // 0 all at once, 1 one after another
    public int spawnGroupEffectType; // 0 in place, 1 falling, 2 thrown
    public float distance;
    public float interval;
    public float startSpeed;
    public float height;
    public float time;
    public float shift;
    public float forward;
    public Vector3 colliderCenter;
    public Vector3 colliderSize;
    public bool isAutoAbsorb;
}

public sealed class PickupSpawnGroupFactory : DefaultDataSerializableFactory<PickupSpawnGroupData>;
