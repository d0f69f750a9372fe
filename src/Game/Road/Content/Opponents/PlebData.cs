namespace Tumbleway.Game;

/// <summary>A rival runs with the hero or against.</summary>
public enum PlebRunState { 正常行走, 逆向行走 }

/// <summary>A scripted rival runner.</summary>
public sealed class PlebData : PlacedRecord
{
    public int plebId = 1;
    public PlebRunState runState;
    public bool isHitNpc;
    public bool isHitPlayer;
    public float hitDistance = 10;
    public bool isOut;
    public bool isIn;
    public bool isChangeSpeed;
    public float speedScale = 1; // of the hero's speed
    public bool isPlayAnim;
    public string animName = "";
    public bool isSpline;
    public Vector3[] points = [];
    public float splineTime = 2;
    public bool isDropProp;
    [Pooled(SpawnType.收集物)] public int[]? dropPropId;
    public float dropPropDelayTime;
    public float dropPropGapTime;
    public float dropPropCountTotal;
    public bool isSelfProp;
    [DataSerializable(visible = false)] public PlebDataPickupVO[] selfSpawnDataList = [];
    public int selfSpawnId = 1;
    public bool isHitSpawn;
    public int[] hitSpawnIdList = [];
    [NotStored] public bool isHitSpawnTest;

    /// <summary>The points and the dropped props stay shared with the other record.</summary>
    public void SetData(PlebData other)
    {
        CopyStoredFields(other);
        selfSpawnDataList = Array.ConvertAll(other.selfSpawnDataList, item => new PlebDataPickupVO(item));
        hitSpawnIdList = [.. other.hitSpawnIdList];
    }
}

/// <summary>What a rival carries; the values are slots of the run's data.</summary>
public enum PlebDataPickupType
{
    积分 = 36, // score
    金币 = 39, // coin
    钻石 = 40, // diamond
    碎片 = 44, // fragment
    卡片 = 52, // card
    宝箱 = 53, // chest
    抽奖券 = 57, // lottery ticket
}

/// <summary>Something that a rival carries.</summary>
public sealed class PlebDataPickupVO() : DataRecord
{
    public PlebDataPickupType type = PlebDataPickupType.积分;
    public int num;

    public PlebDataPickupVO(PlebDataPickupVO other) : this() => SetData(other);

    public void SetData(PlebDataPickupVO other) => CopyStoredFields(other);
}

public sealed class PlebDataFactory : DefaultDataSerializableFactory<PlebData>;

public sealed class PlebDataPickupVOFactory : DefaultDataSerializableFactory<PlebDataPickupVO>;
