namespace Tumbleway.Game;

/// <summary>
/// An enemy on the road, lent by the pools. It is what it is by its kind, which derives from this and knows its entrance and its end,
/// and goes where its encounter leads it (<see cref="EnemyLogicBase"/>).
/// </summary>
public abstract class EnemyBase : MovementBehaviour, ISkillTarget
{
    private const float UsualRecycleDistance = 20;

    // Clips that the model has; an empty name is none.
    public ClipPlayer ani = null!;
    public string moveClip = "run";
    public string runClip = "run";
    public string attackClip = "";
    public string exitClip = "";
    public string waitAfterShowClip = "";
    public string[] standClip = [];
    public string[] hurtClip = [];
    public string[] deadClip = [];

    // Those of an enemy that is in the air.
    public string Fly_leftHurtClip = "";
    public string Fly_rightHurtClip = "";
    public string Fly_AttackClip = "";
    public string[] Fly_deadClip = [];
    public string AfterDeadTwitchClip = "";
    public string FallOnGroundClip = "";

    /// <summary>What a slash hits; on only while a swipe can hit the enemy.</summary>
    public Shape slideCollider = null!;

    /// <summary>Marks the enemy while it is in reach.</summary>
    public SceneObject? sightingEffect;

    public SceneObject? hurtEffect;

    /// <summary>Death clips set it off with <see cref="Burst"/>.</summary>
    public SceneObject? burstEffect;

    /// <summary>Where the coins burst out.</summary>
    public SceneObject coinStart = null!;

    /// <summary>A chief's. It flies off once half of the points are gone.</summary>
    public SceneObject? crown;

    public HPBarCtrl? hpbar;

    /// <summary>One for each death clip, by its place in the list; a barrel's comes last.</summary>
    public EnemyDeadAttribute[] deadAttribute = [];

    public AnimationKeyFrame attackKeyFrame = new();

    /// <summary>Its voice.</summary>
    [ClipOf("listTouchEnemy", "m_listTouchDie", "enemyBlow")] public int hurtSoundId;

    /// <summary>Nearer than this it shrinks, down to the least scale, so that it doesn't fill the picture.</summary>
    public float minScaleDis;
    public float minScale = 1;

    /// <summary>Degrees between the road and its way to the hero from which it counts as a meeting.</summary>
    public float minMeetAngle = 90;

    public float fallSpeed = 15;
    public float attackDistance = 3;

    /// <summary>The pattern of coins that it drops.</summary>
    public int m_lostCoin;

    [NotAuthored] public EnemyLogicBase enemyLogic = null!;
    [NotAuthored] public float HP;
    [NotAuthored] public bool needStopDefendWhenDie;

    private readonly EnemyActing acting;
    private readonly EnemyBody body;
    private readonly EnemyWounds wounds;

    /// <summary>By kind. Each is kept for the enemy's next life.</summary>
    private readonly EnemyLogicBase?[] encounters = new EnemyLogicBase?[Enum.GetValues<CrossType>().Length];

    private Action<EnemyBase>? started;
    private Action<EnemyBase>? removed;
    private EnemyState? missedState;

    protected EnemyBase() => (acting, body, wounds) = (new(this), new(this), new(this));

    public int enemyId { get; private set; }
    public EnemyState preState { get; private set; }
    public EnemyState curState { get; private set; }
    public EnemyLesson Lesson { get; } = new();
    public bool IsAlive => !CheckEnemyDead();

    /// <summary>A chief without its crown has another way to come.</summary>
    public bool HasLostCrown => crown is { Active: false };
    public bool IsPushEnemy => Marker.isPushEnemy;
    public bool LookPlayer => Marker.lookPlayer;
    public bool useFlyAnims => Marker.useFlyAnims;
    public bool needDropToGroundWhenDie => Marker.needDropToGroundWhenDie;
    public EnemyDeadBackData[]? enemyDeadBack => Marker.enemyDeadBack;

    /// <summary>It falls to the road.</summary>
    public bool checkGround { get; set; }

    public bool hadFallOnGround => body.HasLanded;
    public bool isHurtDirLeft { get; internal set; }

    /// <summary>Whether it is in reach of every slash, by keys too.</summary>
    public bool IsMarked => wounds.IsInReach && IsAlive;

    /// <summary>What the place on the road says of the encounter.</summary>
    internal EnemyControlData Marker { get; private set; } = new();

    // What the marker says to certain kinds.
    protected bool ChecksGround => Marker.needCheckGround;
    protected bool OpensByItself => Marker.isBombSelf;
    protected int PrizeRate => Marker.specialRate;

    protected static SceneObject? Hero => PlayerControl.Instance?.Owner;

    private static bool IsMechSkill => SkillManager.Instance is { isMechSkill: true };

    public bool CheckEnemyDead() => enemyLogic is not { hp: > 0 };

    public virtual bool IsHurtEnabled() => true;

    /// <summary>Gives the enemy to a marker, and begins an encounter of the marker's kind.</summary>
    public void SetEnemyLogic(EnemyControlData marker)
    {
        Marker = marker;
        var kind = Math.Clamp(marker.crossType, 0, encounters.Length - 1);
        enemyLogic = encounters[kind] ??= (CrossType)kind switch
        {
            CrossType.不相遇 => new DontMeetEnemyLogic(this),
            CrossType.追赶 => new RunAfterEnemyLogic(this),
            CrossType.倒退 => new BackEnemyLogic(this),
            CrossType.静止 => new StaticEnemyLogic(this),
            CrossType.防守 => new DefendEnemyLogic(this),
            _ => new MeetEnemyLogic(this),
        };
        enemyLogic.Forget();
    }

    /// <summary>Begins a new life. The kind may report the end of the entrance at once.</summary>
    /// <param name="started">Is told when the entrance is over.</param>
    /// <param name="removed">Is told once when the enemy is beaten or leaves.</param>
    public void Reset(int enemyId, Action<EnemyBase> started, Action<EnemyBase>? removed)
    {
        (this.enemyId, this.started, this.removed) = (enemyId, started, removed);
        (curState, preState, missedState, checkGround, isHurtDirLeft) = (EnemyState.None, EnemyState.None, null, false, false);
        HideMark();
        wounds.Forget();
        hurtEffect?.Active = false;
        burstEffect?.Active = false;
        crown?.Active = true;
        acting.Forget();
        body.Forget();
        Initialization(Marker.actionType);
        hpbar?.SetInitValue(1, 1, enemyLogic.level);
        Lesson.Begin(this);
    }

    /// <summary>The only way into another state.</summary>
    public void HandleMessage(EnemyState newState)
    {
        if (newState == EnemyState.Hurt && curState == EnemyState.Action)
        {
            // A hit cuts the entrance short, and the encounter has to know where it begins.
            EndEntrance();
        }
        (preState, curState) = (curState, newState);
        missedState = null;
        if (!InitGameState(newState))
        {
            if (newState is EnemyState.Run or EnemyState.Move && IsMechSkill)
            {
                missedState = newState;
                return;
            }
            acting.Enter(newState);
        }
        if (CheckEnemyDead())
        {
            RemoveEnemyList();
        }
    }

    public void ClearState() => curState = EnemyState.None;

    /// <summary>A slash.</summary>
    /// <returns>Whether it counts.</returns>
    public bool OnHurt(float attack, bool isLeft) => wounds.TakeSlash(attack, isLeft);

    public void OnSkillHurt(int damage, bool isLeft) => wounds.TakeSkill(damage, isLeft);

    /// <summary>Takes the points, whoever deals them.</summary>
    public void EnemyHurt(float attack, bool isLeft) => wounds.Take(attack, isLeft);

    public void AttackPlayer() => wounds.HurtHero();

    /// <summary>A barrel that is still closed bursts in place of being hurt.</summary>
    public virtual bool BreaksOpen() => false;

    public void Burst() => Show(burstEffect);

    /// <summary>Back to the pool.</summary>
    public void Recycle()
    {
        SpawnManager.Instance?.PutbackSpawnObject(Owner);
        RemoveEnemyList();
        Lesson.End(this);
        TaskManager.instance.SetTargetEnemy(enemyId);
    }

    /// <summary>Turns on the level; a direction without length changes nothing.</summary>
    public void Face(Vector3 direction)
    {
        if (direction.Flat.Normalized is var forward && forward != Vector3.Zero)
        {
            Owner.Rotation = Rotations.Look(forward);
        }
    }

    /// <returns>Whether it has stand clips of its own to play.</returns>
    public bool PlayStandStatic() => acting.Stand();

    public void RemoveEnemyList()
    {
        var listener = removed;
        removed = null;
        listener?.Invoke(this);
    }

    public void LostCoin() => LostCoin(m_lostCoin);

    internal static void Show(SceneObject? effect)
    {
        if (effect is not null)
        {
            effect.Active = true;
            CharacterControl.PlayEffect(effect);
        }
    }

    /// <param name="figure">Which of the figures of coins bursts out.</param>
    protected void LostCoin(int figure)
    {
        if (Hero is { } hero)
        {
            EnemyLostItemManager.instance?.CreateCoin(figure, coinStart.Position, hero.Rotation);
        }
        if (LevelModelManager.Instance is { } level && level.CompareEnemyTarget(enemyId))
        {
            level.AddLevelTargetProgress();
        }
    }

    /// <summary>Takes up a state again that an interruption has left, without beginning it anew.</summary>
    protected void GoBackTo(EnemyState state) => curState = state;

    protected void HideMark() => wounds.HideMark();

    /// <summary>Starts its entrance, and calls <see cref="EndEntrance"/> when that is over.</summary>
    protected abstract void Initialization(int actionType);

    protected void EndEntrance() => started?.Invoke(this);

    /// <returns>Whether the kind has handled the state itself.</returns>
    protected virtual bool InitGameState(EnemyState curState) => false;

    protected virtual bool UpdateGameState() => false;

    /// <summary>Whether a kind on feet falls to the ground in that state. One that never leaves its place stays there.</summary>
    protected bool FallsIn(EnemyState state) =>
        state is EnemyState.Run or EnemyState.Hurt or EnemyState.Dead or EnemyState.BarrelDead
        && enemyLogic is not StaticEnemyLogic { StaysForGood: true };

    protected internal virtual bool CanLostBlood() => true;

    /// <summary>The clips that only this kind plays, by who plays them; empty names are none.</summary>
    protected virtual IEnumerable<(ClipPlayer Player, string Clip)> OwnClips() => [];

    /// <summary>After the death clip.</summary>
    /// <returns>The fade to use; one that doesn't exist is none.</returns>
    protected internal virtual int InitAfterDead() => 0;

    /// <returns>Whether the fade may begin.</returns>
    protected internal virtual bool UpdateAfterDead() => true;

    protected internal virtual void UpdateDeadTime(float curDeadTime, float totalDeadTime) { }

    protected override void Created()
    {
        body.FindAnimations();
        acting.CheckClips(OwnClips());
        Array.ForEach(deadAttribute, static fade => fade.Initialization());
    }

    protected override void Step()
    {
        body.Freeze(Master.GameState == GameState.Pause && PlayerControl.Instance is not { isPushCameraPlaying: true });
        if ((Master.GameState is not (GameState.Running or GameState.LevelComplete) && !IsPushEnemy) || Hero is not { } hero)
        {
            return;
        }
        if (IsLeftBehind(hero))
        {
            Recycle();
            return;
        }
        if (missedState is { } missed && !IsMechSkill)
        {
            missedState = null;
            acting.Enter(missed);
        }
        if (!UpdateGameState() && missedState is null)
        {
            acting.GoOn(curState);
        }
        if (!Owner.Active)
        {
            return;
        }
        if (IsAlive && LevelModelManager.Instance is { IsEnemyLevel: true })
        {
            wounds.Mark(hero);
            body.ShrinkNear(hero);
        }
        if (checkGround && enemyLogic.needCheckGound)
        {
            body.Fall();
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (CheckEnemyDead())
        {
            return;
        }
        if (enemyLogic is DefendEnemyLogic defender && this is not MouseEnemy { isShowMouse: false })
        {
            if (defender.isHitObstacale && other.Owner.GetInParents<DefendEnemyObstacle>() is { } obstacle)
            {
                obstacle.OnHurt();
            }
        }
        else if (other.IsHeroBody())
        {
            wounds.MeetHero();
        }
    }

    private bool IsLeftBehind(SceneObject hero)
    {
        var lead = HeroDistances.IsRunAfterLevel ? -hero.LeadOf(Owner.Position) : hero.LeadOf(Owner.Position);
        return IsAlive && lead < -(Marker.useOwnRecycleDistance ? Marker.recycleDistance : UsualRecycleDistance);
    }
}
