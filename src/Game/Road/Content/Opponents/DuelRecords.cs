namespace Tumbleway.Game;

/// <summary>The opponent in a duel of turns.</summary>
public sealed class EnemyTurnBasedControlData : DataRecord
{
    public Vector3 localPosition;
    [Pooled(SpawnType.小怪)] public int enemyID;
    public int enmeyHP;
    public Quaternion loacalRotation;
    public float enemyAttackCD;
    public float enemyAttack;
    public int deadDropType; // 0 nothing, 1 rage, 2 coins, 3 diamonds
    public int deadDropCount;
    public float damageAdd;
    public bool isRandomEnemy;
    [Pooled(SpawnType.小怪)] public int[]? enemyIDs;
}

/// <summary>The place where the hero stops for a duel.</summary>
public sealed class TurnBasedStopData : DataRecord
{
    public Vector3 localPosition;
    public float distanceTips;
    public bool isHeal = true;
    public float overTime;
    public float distanceStopTime = 1;
    public bool isOver;
}

public sealed class EnemyTurnBasedControlFactory : DefaultDataSerializableFactory<EnemyTurnBasedControlData>;

public sealed class TurnBasedStopFactory : DefaultDataSerializableFactory<TurnBasedStopData>;
