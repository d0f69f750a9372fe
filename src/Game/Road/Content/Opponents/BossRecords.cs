namespace Tumbleway.Game;

/// <summary>A boss on the road.</summary>
public sealed class BossData : PlacedRecord
{
    public int bossId = 1;
    public float life = 100;
    public float activeDistance = 32;
    public float playerDistance = 32;
    public float showDelay;
    [DataSerializable(visible = false)] public BossDataDropVO[] itemList = [];

    public void SetData(BossData other)
    {
        CopyStoredFields(other);
        itemList = CopyAll(other.itemList, (copy, drop) => copy.SetData(drop));
    }
}

/// <summary>What a boss drops while it has at least a certain life.</summary>
public sealed class BossDataDropVO : DataRecord
{
    [DataSerializable(editorName = "最低生命值")] public float lifeMin;
    [DataSerializable(editorName = "循环起始序号")] public int roundInd = 1;
    [DataSerializable(visible = false)] public BossDataDropItemVO[] itemList = [];

    public void SetData(BossDataDropVO other)
    {
        CopyStoredFields(other);
        itemList = CopyAll(other.itemList, (copy, item) => copy.SetData(item));
    }
}

/// <summary>A boss drops an obstacle or a collectible.</summary>
public enum BossDataDropItemObsType { 障碍物, 收集物 }

/// <summary>One thing that a boss drops.</summary>
public sealed class BossDataDropItemVO : DataRecord
{
    [DataSerializable(editorName = "间隔时间")] public float time = 1;
    public BossDataDropItemObsType obsType;
    public int obsId = 1;
    public int road; // the lane
    [DataSerializable(editorName = "隐藏概率")] public int hideRandom;

    public void SetData(BossDataDropItemVO other) => CopyStoredFields(other);
}

/// <summary>An attack of a boss with its weight in the draw.</summary>
public sealed class BossAttackRandomData : DataRecord
{
    public int id;
    public int probability;
}

/// <summary>One item in a boss's treasure.</summary>
public sealed class BossRewardData : DataRecord
{
    public int itemID;
    public int count;
}

public sealed class BossDataFactory : DefaultDataSerializableFactory<BossData>;

public sealed class BossDataDropVOFactory : DefaultDataSerializableFactory<BossDataDropVO>;

public sealed class BossDataDropItemVOFactory : DefaultDataSerializableFactory<BossDataDropItemVO>;

public sealed class BossAttackRandomFactory : DefaultDataSerializableFactory<BossAttackRandomData>;

public sealed class BossRewardFactory : DefaultDataSerializableFactory<BossRewardData>;
