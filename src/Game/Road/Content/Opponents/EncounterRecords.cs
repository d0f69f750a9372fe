namespace Tumbleway.Game;

/// <summary>An enemy that comes towards the hero.</summary>
public sealed class MeetEnemyBaseData : DataRecord
{
    public float[] backDistance = [40, 50];
    public float meetSpeed = 20;
}

/// <summary>An enemy that stands and waits.</summary>
public sealed class StaticEnemyBaseData : DataRecord
{
    public float[] backDistance = [40, 50];
    public float meetSpeed = 20;
}

/// <summary>A passing enemy stays in the air or lands.</summary>
public enum DontMeetEnemyMoveType { 仅空中移动, 空中落地移动 }

/// <summary>An enemy that passes without meeting the hero.</summary>
public sealed class DontMeetEnemyBaseData : DataRecord
{
    public DontMeetEnemyMoveType moveType;
    public Vector3 exitStartPos = new(0, 0, 20);
    public Quaternion exitStartRot;
    public Vector3 exitEndPos = new(-10, 0, 20);
    public Quaternion exitEndRot;
    public Vector3[]? runBezierPointsPos;
    public Quaternion[]? runBezierPointsRot;
    public Vector3[]? exitBezierPointsPos;
    public Quaternion[]? exitBezierPointsRot;
    public float moveSpeed = 30;
    public float runSpeed = 30;
    public float exitSpeed = 30;
}

/// <summary>An enemy that chases the hero.</summary>
public sealed class RunAfterEnemyBaseData : DataRecord
{
    public float stillDuration;
    public float stillDistance;
    public float moveSpeed;
    public float runSpeed;
    public float[] backDistance = [40, 50];
    public float meetSpeed = 20;
    public bool isHurtAlongTrack;
}

/// <summary>After backing away an enemy charges, flees or keeps its distance.</summary>
public enum BackEnemyAttackType { 冲向主角, 逃跑, 持续僵持 }

/// <summary>An enemy that backs away from the hero.</summary>
public sealed class BackEnemyBaseData : DataRecord
{
    public BackEnemyAttackType attackType;
    public float stopDistance;
    public float backtotalDistance;
    public float[] backDistance = [40, 50];
    public float meetSpeed = 20;
}

public sealed class MeetEnemyFactory : DefaultDataSerializableFactory<MeetEnemyBaseData>;

public sealed class StaticEnemyFactory : DefaultDataSerializableFactory<StaticEnemyBaseData>;

public sealed class DontMeetEnemyFactory : DefaultDataSerializableFactory<DontMeetEnemyBaseData>;

public sealed class RunAfterEnemyFactory : DefaultDataSerializableFactory<RunAfterEnemyBaseData>;

public sealed class BackEnemyFactory : DefaultDataSerializableFactory<BackEnemyBaseData>;
