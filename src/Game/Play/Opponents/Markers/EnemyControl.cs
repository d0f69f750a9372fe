namespace Tumbleway.Game;

/// <summary>
/// Where an enemy comes onto the road, with the points of its ways. Each time its piece is shown it brings one enemy, as soon as the hero
/// is near enough.
/// </summary>
public sealed class EnemyControl : PlanMarker<EnemyControlData>
{
    private const float PathSpacing = 0.5f;
    private const int PointsALevel = 100;

    public readonly TrackIndexAndOffset trackPointIn = new();

    // The way in.
    public SceneObject? start;
    public SceneObject? end;
    public SceneObject[] bezierPoints = [];

    // The ways of an enemy that lands, runs and leaves again, or of one that crosses during a defend stop.
    public SceneObject? runEnd;
    public SceneObject? exitStart;
    public SceneObject? exitEnd;
    public SceneObject[] runBezierPoints = [];
    public SceneObject[] exitBezierPoints = [];

    /// <summary>How it moves about its place, if it does.</summary>
    [NotAuthored] public PathMotion? Motion;

    private readonly BezierUtil entry = new();
    private readonly EnemyTrackInfo place = new();
    private readonly Action<EnemyBase> entered;
    private EnemyControlData record = new();

    public EnemyControl() => entered = EnemyInitEvent;

    /// <summary>It has brought its enemy; one whose piece was never shown counts as spent, too.</summary>
    public bool isCreated { get; set; } = true;

    /// <summary>Null while the marker is unarmed.</summary>
    public EnemyTrackInfo? enemyTrackIn { get; private set; }

    public CrossType crossType => (CrossType)record.crossType;
    public float trackShift => record.trackShift;
    public float trackHeight => record.trackHeight;
    public bool needFaceToPlayer => record.needFaceToPlayer;
    public float holdtime => record.holdtime;
    public int[] standAniId => record.standAniId ?? [];
    public DefendEnemyBaseData? defendEnemyData => crossType == CrossType.防守 ? record.defendEnemy : null;

    /// <summary>The hero's way to the marker along the road; not a number when no road joins them.</summary>
    public float LeadOnHero => enemyTrackIn is { } own && PlayerControl.Instance?.playerTrackInfo is { } hero && own.IsJoinedWith(hero)
        ? own - hero
        : float.NaN;

    private SceneObject Start => start ?? Owner;
    private SceneObject End => end ?? Owner;

    /// <summary>How far an enemy slides back when it is beaten with that clip.</summary>
    public static float GetEnemyDeadBackData(EnemyDeadBackData[]? distances, string clip) =>
        distances is null ? 0 : Array.Find(distances, entry => entry?.animationName == clip)?.backDistance ?? 0;

    /// <summary>Arms the marker for one enemy.</summary>
    public void Init()
    {
        record = GetData() ?? record;
        isCreated = false;
        enemyTrackIn = null;
        if (Owner.GetInParents<Ground>() is { FirstPath.Length: >= 2 } ground)
        {
            if (trackPointIn.curIndex < 0 || trackPointIn.curIndex > ground.FirstPath.Length - 2)
            {
                Log.ErrorOnce($"There is no road at '{Owner.Path}'.");
                return;
            }
            (place.curGround, place.curGroundNodes) = (ground, ground.FirstPath);
            place.trackPoint.Clone(trackPointIn);
            place.Refresh();
            enemyTrackIn = place;
        }
    }

    public bool IsEnemyActive() => crossType switch
    {
        CrossType.防守 => false, // its stop brings it
        CrossType.追赶 => -LeadOnHero > record.distance,
        _ => LeadOnHero < record.distance,
    };

    /// <param name="removed">Is told once when the enemy is beaten or leaves.</param>
    /// <returns>Null if the pools have no such enemy, which is reported.</returns>
    public EnemyBase? CreateEnemy(Action<EnemyBase>? removed)
    {
        isCreated = true;
        if (SpawnManager.Instance?.GetSpawnObject(SpawnType.小怪, record.enemyId) is not { } body)
        {
            Log.ErrorOnce($"There is no enemy {record.enemyId}, which '{Owner.Path}' asks for.");
            return null;
        }
        body.SetPose(Start.Position, Start.Rotation);
        body.LocalScale = Start.LocalScale;
        body.Active = true;
        var enemy = body.Require<EnemyBase>();
        enemy.SetEnemyLogic(record);
        enemy.HP = enemy.enemyLogic.hp = TestEnemyHP.PointsOf(record);
        SkillManager.Instance?.NoteToy(enemy);
        enemy.enemyLogic.level = Math.Max(1, (int)enemy.HP / PointsALevel);
        enemy.enemyLogic.isHurtInterrupt = record.isHurtInterrupt;
        enemy.needStopDefendWhenDie = record.needStopDefendWhenDie;
        if (crossType != CrossType.静止 && defendEnemyData is null or { openMoveType: true })
        {
            SetWayIn(enemy.enemyLogic);
        }
        enemy.Reset(record.enemyId, entered, removed);
        return enemy;
    }

    public BezierUtil GetRunBezier() => defendEnemyData is { } wave
        ? PathThrough([wave.openMoveType ? End : Start, .. runBezierPoints, runEnd ?? Owner])
        : PathThrough([End, .. runBezierPoints, exitStart ?? Owner]);

    public BezierUtil GetExitBezier() => PathThrough([exitStart ?? Owner, .. exitBezierPoints, exitEnd ?? Owner]);

    protected override void Deactivated() => enemyTrackIn = null;

    protected override void LateStep()
    {
        if (!isCreated && enemyTrackIn is not null && !record.isPushEnemy && Master.IsGameRun && IsEnemyActive())
        {
            CreateEnemy(null);
        }
    }

    private static BezierUtil PathThrough(SceneObject[] points)
    {
        var path = new BezierUtil();
        path.Init(points, PathSpacing);
        return path;
    }

    private void SetWayIn(EnemyLogicBase logic)
    {
        switch ((MoveType)record.moveType)
        {
            case MoveType.曲线移动:
                entry.Init([Start, .. bezierPoints, End], PathSpacing);
                logic.InitCurveData(entry, Start.Position, End.Position);
                break;
            case MoveType.抛物线:
                logic.InitParabolaData(Start.Position, End.Position, record.startSpeed, record.totalTime);
                break;
            default:
                logic.InitMoveData(Start.Position, crossType == CrossType.相遇 ? Owner.Position : End.Position);
                break;
        }
    }

    /// <summary>The enemy's entrance is over: its encounter begins.</summary>
    private void EnemyInitEvent(EnemyBase enemy)
    {
        switch (enemy.enemyLogic)
        {
            case MeetEnemyLogic meet:
                meet.Init(this, record.meetEnemy ?? new());
                break;
            case DontMeetEnemyLogic pass:
                pass.Init(this, record.dontMeetEnemy ?? new());
                break;
            case RunAfterEnemyLogic chase:
                chase.Init(this, record.runAfterEnemy ?? new());
                break;
            case BackEnemyLogic back:
                back.Init(this, record.backEnemy ?? new());
                break;
            case StaticEnemyLogic stand:
                stand.Init(this, record.staticEnemy ?? new());
                break;
            case DefendEnemyLogic defend:
                defend.Init(this, record.defendEnemy ?? new());
                break;
        }
    }
}
