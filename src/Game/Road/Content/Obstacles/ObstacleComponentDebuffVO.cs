namespace Tumbleway.Game;

/// <summary>The debuff that an obstacle gives: a meter that ends it on reaching either bound.</summary>
[Inline]
public sealed class ObstacleComponentDebuffVO : DataRecord
{
    public float debuffLifeTime = 2;
    public float debuffAddSpeed = 1;
    public float debuffRemoveSpeed = 1;
    public float debuffMin;
    public float debuffMax = 100;
    public float debuffCurr = 50;
    public ObstacleDebuffType debuffType;
    public int debuffOtherId = 1;
    public int debuffOtherRemoveDistance = 48;
    public int[] debuffSeflLiveIdList = []; // props that lower the meter

    public void SetData(ObstacleComponentDebuffVO other)
    {
        CopyStoredFields(other);
        debuffSeflLiveIdList = [.. other.debuffSeflLiveIdList];
    }
}

public sealed class ObstacleComponentDebuffFactory : DefaultDataSerializableFactory<ObstacleComponentDebuffVO>;
