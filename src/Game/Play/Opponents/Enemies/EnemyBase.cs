namespace Tumbleway.Game;

/// <summary>
/// An enemy on the road, lent by the pools. It is what it is by its kind, which derives from this and knows its entrance and its end,
/// and goes where its encounter leads it (<see cref="EnemyLogicBase"/>).
/// </summary>
public abstract class EnemyBase : MovementBehaviour, ISkillTarget
{
    private const float UsualRecycleDistance = 20;
    private const float GroundProbeHeight = 3;
    private const float GroundProbeLength = 100;

    private static readonly CharacterGetHurtEvent Blow = new(1);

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

    /// <summary>What a slash hits; on only while the enemy can be slashed.</summary>
    public Shape slideCollider = null!;

    /// <summary>Marks the enemy for as long as that is so.</summary>
    public SceneObject? sightingEffect;

    public SceneObject? hurtEffect;

    /// <summary>Death clips set it off with <see cref="Burst"/>.</summary>
    public SceneObject? burstEffect;

    /// <summary>Where the coins burst out.</summary>
    public SceneObject coinStart = null!;

    public HPBarCtrl? hpbar;

    /// <summary>One for each death clip, by its place in the list; a barrel's comes last.</summary>
    public EnemyDeadAttribute[] deadAttribute = [];

    public AnimationKeyFrame attackKeyFrame = new();

    /// <summary>Its voice.</summary>
    public int hurtSoundId;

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

    private readonly EnemyDying dying;

    /// <summary>By kind. Each is kept for the enemy's next life.</summary>
    private readonly EnemyLogicBase?[] encounters = new EnemyLogicBase?[Enum.GetValues<CrossType>().Length];

    private List<Animated> animations = [];
    private Action<EnemyBase>? started;
    private Action<EnemyBase>? removed;
    private EnemyControlData marker = new();
    private EnemyState? missedState;
    private float initScale = 1;
    private float curStandDelay;
    private int hurtId = -1;
    private bool isStandState;
    private bool isGamePause;

    protected EnemyBase() => dying = new EnemyDying(this);

    public int enemyId { get; private set; }
    public EnemyState preState { get; private set; }
    public EnemyState curState { get; private set; }
    public EnemyLesson Lesson { get; } = new();
    public bool IsAlive => !CheckEnemyDead();
    public bool IsPushEnemy => marker.isPushEnemy;
    public bool LookPlayer => marker.lookPlayer;
    public bool useFlyAnims => marker.useFlyAnims;
    public bool needDropToGroundWhenDie => marker.needDropToGroundWhenDie;
    public EnemyDeadBackData[]? enemyDeadBack => marker.enemyDeadBack;

    /// <summary>It falls to the road.</summary>
    public bool checkGround { get; set; }

    public bool hadFallOnGround { get; private set; }
    public bool isHurtDirLeft { get; private set; }

    /// <summary>Whether a slash can hit it now.</summary>
    public bool IsMarked => slideCollider.IsOn && IsAlive;

    // What the marker says to certain kinds.
    protected bool ChecksGround => marker.needCheckGround;
    protected bool OpensByItself => marker.isBombSelf;
    protected int PrizeRate => marker.specialRate;

    protected static SceneObject? Hero => PlayerControl.Instance?.Owner;

    private static bool IsMechSkill => SkillManager.Instance is { isMechSkill: true };

    public bool CheckEnemyDead() => enemyLogic is not { hp: > 0 };

    public virtual bool IsHurtEnabled() => true;

    /// <summary>Gives the enemy to a marker, and begins an encounter of the marker's kind.</summary>
    public void SetEnemyLogic(EnemyControlData marker)
    {
        this.marker = marker;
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
        (hurtId, missedState, checkGround, hadFallOnGround) = (-1, null, false, false);
        (curState, preState, curStandDelay, isStandState) = (EnemyState.None, EnemyState.None, 0, false);
        initScale = Owner.LocalScale.X;
        HideMark();
        hurtEffect?.Active = false;
        burstEffect?.Active = false;
        dying.Forget();
        Freeze(false);
        Initialization(marker.actionType);
        hpbar?.SetInitValue(1, 1, enemyLogic.level);
        Lesson.Begin(this);
    }

    /// <summary>The only way into another state.</summary>
    public void HandleMessage(EnemyState newState)
    {
        (preState, curState) = (curState, newState);
        missedState = null;
        if (!InitGameState(newState))
        {
            if (newState is EnemyState.Run or EnemyState.Move && IsMechSkill)
            {
                missedState = newState;
                return;
            }
            Enter(newState);
        }
        if (CheckEnemyDead())
        {
            RemoveEnemyList();
        }
    }

    /// <summary>Takes up a state again that an interruption has left, without beginning it anew.</summary>
    protected void GoBackTo(EnemyState state) => curState = state;

    public void ClearState() => curState = EnemyState.None;

    /// <summary>A slash.</summary>
    /// <returns>Whether it counts.</returns>
    public bool OnHurt(float attack, bool isLeft)
    {
        if (CheckEnemyDead() || !IsHurtEnabled() || IsPushEnemy || !Lesson.AllowsSlash)
        {
            return false;
        }
        CameraFollow.Instance?.upDownEffect.Refresh();
        EnemyHurt(attack, isLeft);
        return true;
    }

    public void OnSkillHurt(int damage, bool isLeft)
    {
        if (Lesson.IsOn || CheckEnemyDead()
            || (enemyLogic is DefendEnemyLogic defender && (!defender.CheckEnemyData || (defender.IsSkillProtected && !slideCollider.IsOn))))
        {
            return;
        }
        if (!BreaksOpen())
        {
            EnemyHurt(damage, isLeft);
        }
    }

    /// <summary>Takes the points, whoever deals them.</summary>
    public void EnemyHurt(float attack, bool isLeft)
    {
        if (CanLostBlood())
        {
            enemyLogic.hp = MathF.Max(0, enemyLogic.hp - attack);
            hpbar?.SetValue(HP > 0 ? enemyLogic.hp / HP : 0);
            PlayerControl.Instance?.Animate(AnimatorEventType.Attack);
        }
        isHurtDirLeft = isLeft;
        if (enemyLogic.hp > 0)
        {
            MusicManager.instance?.PlayTouchEnemy(hurtSoundId);
            Show(hurtEffect);
            HandleMessage(EnemyState.Hurt);
            return;
        }
        hpbar?.Owner.Active = false;
        MusicManager.instance?.PlayTouchEnemyDie(hurtSoundId);
        HideMark();
        LostCoin();
        HandleMessage(EnemyState.Dead);
        EnemyManager.Instance?.Refresh();
        Lesson.End(this);
    }

    /// <summary>A barrel that is still closed bursts in place of being hurt.</summary>
    public virtual bool BreaksOpen() => false;

    public void Burst() => Show(burstEffect);

    public void AttackPlayer()
    {
        if (EnemyManager.Instance is { IsPlayerHurt: true })
        {
            GameEventDispatcher.dispatcherEvent(this, Blow);
        }
    }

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
    public bool PlayStandStatic()
    {
        curStandDelay = 0;
        return isStandState = enemyLogic is StaticEnemyLogic standing && standing.PlayStands();
    }

    public void RemoveEnemyList()
    {
        var listener = removed;
        removed = null;
        listener?.Invoke(this);
    }

    public void LostCoin() => LostCoin(m_lostCoin);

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

    protected virtual bool CanLostBlood() => true;

    /// <summary>The clips that only this kind plays, by who plays them; empty names are none.</summary>
    protected virtual IEnumerable<(ClipPlayer Player, string Clip)> OwnClips() => [];

    /// <summary>After the death clip.</summary>
    /// <returns>The fade to use; one that doesn't exist is none.</returns>
    protected internal virtual int InitAfterDead() => 0;

    /// <returns>Whether the fade may begin.</returns>
    protected internal virtual bool UpdateAfterDead() => true;

    protected internal virtual void UpdateDeadTime(float curDeadTime, float totalDeadTime) { }

    protected void HideMark()
    {
        slideCollider.IsOn = false;
        sightingEffect?.Active = false;
    }

    protected static void Show(SceneObject? effect)
    {
        if (effect is not null)
        {
            effect.Active = true;
            CharacterControl.PlayEffect(effect);
        }
    }

    protected override void Created()
    {
        animations = Owner.GetAllInChildren<Animated>(includeInactive: true);
        string[] shared =
        [
            moveClip, runClip, attackClip, exitClip, waitAfterShowClip, .. standClip, .. hurtClip, .. deadClip, Fly_leftHurtClip,
            Fly_rightHurtClip, Fly_AttackClip, .. Fly_deadClip, AfterDeadTwitchClip, FallOnGroundClip,
        ];
        foreach (var (player, clip) in shared.Select(clip => (ani, clip)).Concat(OwnClips()))
        {
            if (clip != "" && player[clip] is null)
            {
                Log.ErrorOnce($"The enemy '{Owner.TemplateName}' has no clip '{clip}'.");
            }
        }
        Array.ForEach(deadAttribute, static fade => fade.Initialization());
    }

    protected override void Step()
    {
        Freeze(Master.GameState == GameState.Pause && PlayerControl.Instance is not { isPushCameraPlaying: true });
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
            Enter(missed);
        }
        if (!UpdateGameState())
        {
            Go();
        }
        if (!Owner.Active)
        {
            return;
        }
        if (LevelModelManager.Instance is { IsEnemyLevel: true })
        {
            UpdateSlideCollider(hero);
            UpdateScale(hero);
        }
        UpdateFallToGround();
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
            Bump();
        }
    }

    private void Bump()
    {
        // What bowls obstacles over doesn't stop for a toy.
        if (PlayerControl.Instance is { character: { isInvicinble: true } or { isDriverTiger: true } } && !Lesson.IsOn)
        {
            OnSkillHurt((int)MathF.Ceiling(HP), isLeft: Chance.Happens(0.5f));
            return;
        }
        AttackPlayer();
        if (!BreaksOpen() && HeroDistances.IsRunAfterLevel)
        {
            // It bounces off the cart, and has to catch up again.
            HandleMessage(EnemyState.Hurt);
        }
    }

    private void Enter(EnemyState state)
    {
        switch (state)
        {
            case EnemyState.WaitAfterShow:
                ani.Play(waitAfterShowClip == "" ? runClip : waitAfterShowClip, fade: 0.15f);
                break;
            case EnemyState.Exit:
                ani.Play(exitClip == "" ? runClip : exitClip, fade: 0.15f);
                break;
            case EnemyState.Dead:
                dying.Begin();
                break;
            case EnemyState.Hurt when hurtClip.Length > 0:
                if (hurtId == -1 || !ani.IsPlaying(hurtClip[hurtId]))
                {
                    hurtId = Chance.Range(0, hurtClip.Length);
                    ani.Restart(hurtClip[hurtId]);
                    enemyLogic.InitHurtState(ani[hurtClip[hurtId]]?.Length ?? 0);
                }
                break;
            case EnemyState.Run:
                enemyLogic.InitRunState();
                if (!PlayStandStatic())
                {
                    ani.Play(runClip, fade: 0.15f);
                }
                break;
            case EnemyState.Move:
                enemyLogic.InitMoveState();
                ani.Play(enemyLogic.moveType == MoveType.抛物线 ? moveClip : runClip);
                break;
        }
    }

    private void Go()
    {
        switch (curState)
        {
            case EnemyState.WaitAfterShow:
                (enemyLogic as DefendEnemyLogic)?.WaitAfterShowStateLogic();
                break;
            case EnemyState.Exit:
                (enemyLogic as DontMeetEnemyLogic)?.ExitStateLogic();
                break;
            case EnemyState.Dead:
                dying.Step();
                break;
            case EnemyState.Hurt:
                enemyLogic.HurtStateLogic(hurtId == -1 || !ani.IsPlaying(hurtClip[hurtId]));
                break;
            case EnemyState.Run:
                enemyLogic.RunStateLogic();
                if (isStandState && !ani.IsPlaying() && (curStandDelay += Clock.Delta) >= marker.standDelay)
                {
                    PlayStandStatic();
                }
                break;
            case EnemyState.Move:
                enemyLogic.MoveStateLogic();
                break;
        }
    }

    private bool IsLeftBehind(SceneObject hero)
    {
        var lead = HeroDistances.IsRunAfterLevel ? -hero.LeadOf(Owner.Position) : hero.LeadOf(Owner.Position);
        return IsAlive && lead < -(marker.useOwnRecycleDistance ? marker.recycleDistance : UsualRecycleDistance);
    }

    /// <summary>A pause holds the enemy in its pose.</summary>
    private void Freeze(bool isFrozen)
    {
        if (isFrozen != isGamePause)
        {
            isGamePause = isFrozen;
            foreach (var animation in animations)
            {
                animation.Speed = isFrozen ? 0 : 1;
            }
        }
    }

    private void UpdateSlideCollider(SceneObject hero)
    {
        if (CheckEnemyDead() || !IsHurtEnabled() || IsPushEnemy)
        {
            return;
        }
        var reach = marker.useOwnBeAttackDistance ? marker.beAttackDistance : EnemyManager.Instance?.maxAttackDistance ?? 0;
        var isInReach = hero.IsNear(Owner.Position, reach) || Lesson.IsHeroHeld;
        if (isInReach != slideCollider.IsOn)
        {
            slideCollider.IsOn = isInReach;
            sightingEffect?.Active = isInReach;
            Lesson.Mark(isInReach);
        }
    }

    private void UpdateScale(SceneObject hero)
    {
        if (IsAlive && minScaleDis > 0)
        {
            var distance = Vector3.Distance(hero.Position, Owner.Position);
            Owner.LocalScale = new Vector3(Maths.Blend(minScale, 1, distance / minScaleDis) * initScale);
        }
    }

    private void UpdateFallToGround()
    {
        if (!checkGround || !enemyLogic.needCheckGound
            || !Probe.Down(Owner.Position + Vector3.UnitY * GroundProbeHeight, out var ground, GroundProbeLength, Layer.Ground))
        {
            return;
        }
        var step = fallSpeed * Clock.Delta;
        var isDown = Owner.Position.Y - ground.Point.Y < step;
        hadFallOnGround |= isDown;
        Owner.Position = isDown ? ground.Point : Owner.Position - Vector3.UnitY * step;
    }
}
