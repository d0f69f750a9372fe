/*
 * Describes a stand in which the hero halts while enemies and obstacles come in. The stops and the
 * obstacles are listed directly in ObstacleGroupData, whereas an enemy's record hangs on an
 * EnemyControlData. The types hold settings only and contain no logic; the empty factories take
 * their behaviour from the generic base.
 */
namespace Tumbleway.Game;

/// <summary>The place where the hero stops and holds out against waves of enemies.</summary>
public sealed class DefendEnemyStopData : DataRecord
{
    public int maxEnemyCount;
    public Vector3 localPosition;
    public bool justStopPlayer;
    public float distance;
    public float stopPlayerTime;
}

/// <summary>An enemy of a wave charges, follows a curve without attacking, or stands still.</summary>
public enum DefendEnemyMoveType { 冲向主角攻击, 曲线移动不攻击, 静止 }

/// <summary>An enemy of such a wave.</summary>
public sealed class DefendEnemyBaseData : DataRecord
{
    /// <summary>
    /// EnemyControlData stores this record only when its crossType is 5; position, enemy id and
    /// health are kept there, not here.
    /// </summary>
    public float appearTime;
    public float attackFrequency;
    /// <summary>
    /// A new record starts as 冲向主角攻击, the enum's zero value, so a member put ahead of that one
    /// would change the default.
    /// </summary>
    public DefendEnemyMoveType moveType;
    public bool openMoveType;
    public bool isTimeLocked;
    public bool isHitObstacle;
    public float moveSpeed;
    public Vector3 runEndPos;
    /// <summary>
    /// Starts as the all-zero quaternion, not the identity, so code that builds a record must set a
    /// rotation.
    /// </summary>
    public Quaternion runEndRot;
    public Vector3[]? runBezierPointsPos;
    public Quaternion[]? runBezierPointsRot;
    public float[] backDistance = [40, 50];
    public bool waitAfterShow;
    public float waitAfterShowTime;
    public bool isSkillProtected;
}

/// <summary>An obstacle that runs in during the stop, waits, and leaves or is knocked away.</summary>
public sealed class DefendEnemyObstacleData : DataRecord
{
    /// <summary>
    /// Drawn from a different pool category than ObstacleComponentFieldInfoData.obstacleID, so an
    /// id from one must not be used in the other.
    /// </summary>
    [Pooled(SpawnType.防守关障碍物)] public int obstacleID;
    public float appearTime;
    public float waitTime;
    public float runSpeed;
    public float exitSpeed;
    public float hitSpeed;
    public bool isChangeDir = true;
    public Vector3 localPosition;
    public Quaternion localRotation;
    public Vector3 localScale;
    public Vector3 stopPointPos;
    public Quaternion stopPointRot;
    public Vector3 exitPointPos;
    public Quaternion exitPointRot;
    public Vector3 hitPointPos;
    public Quaternion hitPointRot;
    /// <summary>
    /// The run, exit and hit legs each have a speed, an end pose and an optional curve; null means
    /// that no curve is given.
    /// </summary>
    public Vector3[]? runBezierPointsPos;
    public Quaternion[]? runBezierPointsRot;
    public Vector3[]? exitBezierPointsPos;
    public Quaternion[]? exitBezierPointsRot;
    public Vector3[]? hitBezierPointsPos;
    public Quaternion[]? hitBezierPointsRot;
    public bool dontExit;
    public bool RotWhenHited;
    public Quaternion Rot_localRotation;
    public float rotAngle = 50;
    public float rotSpeed;
    public float rotAccSpeed;
    public bool hideAfterHitFin;
    public float waitForAniTime;
    public string? waitSpecialAniName;
}

public sealed class DefendEnemyStopFactory : DefaultDataSerializableFactory<DefendEnemyStopData>;

public sealed class DefendEnemyFactory : DefaultDataSerializableFactory<DefendEnemyBaseData>;

public sealed class DefendEnemyObstacleFactory : DefaultDataSerializableFactory<DefendEnemyObstacleData>;
