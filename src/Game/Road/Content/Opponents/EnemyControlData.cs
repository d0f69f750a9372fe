namespace Tumbleway.Game;

/// <summary>One enemy on the road: how it enters, how it meets the hero, and how it moves meanwhile.</summary>
public sealed class EnemyControlData : DataRecord
{
    public Vector3 localPosition;
    public Quaternion localRotation;
    public int crossType; // chooses one of the six encounter records below
    public int moveType; // the entry path: 0 straight, 1 curve, 2 parabola
    public bool isHurtInterrupt = true;
    public int actionType;
    [Pooled(SpawnType.小怪)] public int enemyId;
    public int level;
    public int HP;
    public float appearTime;
    public float distance;
    public float trackLength;
    public float trackHeight;
    public float trackShift;
    public Vector3 startPos;
    public Quaternion startRot;
    public Vector3 startScale = Vector3.One;
    public Vector3 endPos;
    public Quaternion endRot;
    public int curIndex; // the road node before the entry point
    public float deltaDistance;
    public Vector3[]? bezierPointsPos;
    public Quaternion[]? bezierPointsRot;
    public float startSpeed;
    public float totalTime;
    public int[]? standAniId;
    public float standDelay;
    public bool lookPlayer;
    public bool isBombSelf;
    public int specialRate;
    public bool needCheckGround;

    [StoredWhen(nameof(crossType), 0)] public MeetEnemyBaseData? meetEnemy;
    [StoredWhen(nameof(crossType), 1)] public DontMeetEnemyBaseData? dontMeetEnemy;
    [StoredWhen(nameof(crossType), 2)] public RunAfterEnemyBaseData? runAfterEnemy;
    [StoredWhen(nameof(crossType), 3)] public BackEnemyBaseData? backEnemy;
    [StoredWhen(nameof(crossType), 4)] public StaticEnemyBaseData? staticEnemy;
    [StoredWhen(nameof(crossType), 5)] public DefendEnemyBaseData? defendEnemy;

    public EnemyDeadBackData[]? enemyDeadBack;
    public int movePathType; // 0 none, 1 between two points, 2 along a curve
    public float holdtime;

    // The blanks at the end of these four keys are part of the file format.
    [DataSerializable(key = "PointA ")] public Vector3 PointA = new(0, 0, 2);
    [DataSerializable(key = "PointB ")] public Vector3 PointB = new(0, 0, -2);
    public Vector3 pointA;
    public Vector3 pointB;
    [DataSerializable(key = "Speed ")] public float Speed;
    [DataSerializable(key = "isLoop ")] public bool isLoop;

    public bool AutoClose;
    public Vector3[]? splineNodePos;
    public Quaternion[]? splineNodeRot;
    public bool useFlyAnims;
    public bool needDropToGroundWhenDie;
    public bool needFaceToPlayer;
    public bool useOwnBeAttackDistance;
    public float beAttackDistance;
    public bool useOwnRecycleDistance;
    public float recycleDistance;
    public bool needStopDefendWhenDie;
    public bool isPushEnemy;
    public bool UseSelfHPConfig;
}

/// <summary>How far an enemy flies back when it is beaten with one of its animations.</summary>
public sealed class EnemyDeadBackData : DataRecord
{
    public string? animationName;
    public float backDistance;
}

public sealed class EnemyControlFactory : DefaultDataSerializableFactory<EnemyControlData>;

public sealed class EnemyDeadBackFactory : DefaultDataSerializableFactory<EnemyDeadBackData>;
