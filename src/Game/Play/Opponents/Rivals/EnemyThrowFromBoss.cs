namespace Tumbleway.Game;

/// <summary>
/// What a rival has thrown: it flies to its place on the road and comes towards the hero. A bell that is touched flies back.
/// </summary>
public sealed class EnemyThrowFromBoss : Component
{
    public enum TypeEnemy
    {
        HurtPlayer,
        HurtBoss,

        /// <summary>Whoever runs over it is bound to the rival.</summary>
        Acceleration,
    }

    public enum TypeAppear
    {
        parabola,
        Drop,
        Immediately,
    }

    private const float Reached = 1;

    /// <summary>Metres behind the hero, where nobody sees it any more.</summary>
    private const float Passed = 12;

    public TypeEnemy m_type;
    public TypeAppear m_typeAppear;

    /// <summary>One can jump over it, or roll under it.</summary>
    public bool isAvoidable;

    /// <summary>What a bell takes from its owner.</summary>
    public int m_hurt = 10;

    /// <summary>Metres a second on the way back.</summary>
    public float flySpeed = 60;

    public float dropHeight = 12;
    public float dropTime = 0.5f;

    /// <summary>For so many seconds after its landing it comes at another pace.</summary>
    public float m_delayTimeRun;
    public float m_delayRunSpeed;

    /// <summary>Shown where it lands.</summary>
    public Template? effect;

    /// <summary>Its default clip is held at its beginning in the air, and plays from the landing on.</summary>
    public ClipPlayer? ani;

    /// <summary>Shows that one should run into it.</summary>
    public SceneObject? hint;

    /// <summary>Heard where it lands.</summary>
    [Names<SoundTable>] public string landingSound = "";

    /// <summary>From the rival's middle to where it comes back to.</summary>
    public Vector3 m_offsetHurtBoss;

    public int musicIDTouchPlayer;
    public int musicIDHurtBoss;

    /// <summary>1: touching one that binds to the rival changes the view, too.</summary>
    public int cameraParamType;
    public CameraParameterRecorder? cameraParameter;

    /// <summary>Where the hero is beside a rival to whom it binds them.</summary>
    public Vector3 m_offsetBoss;

    private PlebControl? boss;
    private CommonBossThrowTrackData plan = new();
    private int landingLane;
    private DataPlebTutorial? lesson;
    private Vector3 start;

    /// <summary>The road's direction, as its owner may turn aside or leap.</summary>
    private Vector3 way;
    private float time;
    private bool hasLanded;
    private bool isReturning;

    private static PlayerControl? Hero => PlayerControl.Instance;

    public bool IsBell => m_type == TypeEnemy.HurtBoss;

    /// <summary>Where it comes down, and is from then on.</summary>
    public Vector3 Landing { get; private set; }

    public bool IsDangerous => boss is not null && !isReturning;

    private float FlightTime => m_typeAppear switch { TypeAppear.parabola => plan.duration, TypeAppear.Drop => dropTime, _ => 0 };

    public void Init(PlebControl owner, CommonBossThrowTrackData thrown, Vector3 place, int lane, DataPlebTutorial? step)
    {
        (boss, plan, Landing, landingLane, lesson) = (owner, thrown, place, lane, step);
        (time, hasLanded, isReturning, way) = (0, false, false, owner.running.groundMoveDirection);
        start = m_typeAppear == TypeAppear.parabola ? owner.m_transformStartThrow.Position : place + Vector3.UnitY * dropHeight;
        Owner.SetPose(m_typeAppear == TypeAppear.Immediately ? place : start, Rotations.Look(-way));
        Owner.Active = true;
        hint?.Active = true;
        ani?.Pose(ani.DefaultClip, 0);
    }

    /// <summary>Back to the pools. Its owner forgets it.</summary>
    public void OnRecycle()
    {
        boss?.Throws.Forget(this);
        OnRecycleNotClearList();
    }

    public void OnRecycleNotClearList()
    {
        (boss, lesson) = (null, null);
        SpawnManager.instance?.PutbackSpawnObject(Owner);
    }

    protected override void Step()
    {
        if (boss is not { } owner || Hero is not { } hero || !Master.IsGameRun || PlebManager.Instance?.tutorial is { isPause: true })
        {
            return;
        }
        if (isReturning)
        {
            Return(owner);
            return;
        }
        if (lesson is { } step && Owner.Position.Z - hero.Owner.Position.Z <= step.distance)
        {
            lesson = null;
            PlebManager.Instance?.tutorial?.OnPause(step, landingLane);
            return;
        }
        time += Clock.Delta;
        if (time < FlightTime)
        {
            Fly(time / FlightTime);
            return;
        }
        if (!hasLanded)
        {
            hasLanded = true;
            PassingEffect.Show(effect, null, Landing);
            ani?.Restart();
            if (landingSound != "")
            {
                MusicManager.PlayOneShotUI(landingSound);
            }
        }
        Landing -= way * (time < FlightTime + m_delayTimeRun ? m_delayRunSpeed : plan.runSpeed) * Clock.Delta;
        Owner.Position = Landing;
        if (Vector3.Dot(hero.Owner.Position - Landing, hero.Owner.Forward) > Passed)
        {
            OnRecycle();
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (boss is null || isReturning || other.Owner.Tag != Tags.Player || other.Owner.Get<PlayerControl>() is not { } hero)
        {
            return;
        }
        if (IsBell)
        {
            isReturning = true;
            hint?.Active = false;
            MusicManager.PlayVaried("bellHit", musicIDTouchPlayer);
        }
        else if (m_type == TypeEnemy.Acceleration)
        {
            if (cameraParamType == 1)
            {
                cameraParameter?.UpdateCameraParameter();
            }
            hero.SetPleb(boss, m_hurt, m_offsetBoss);
        }
        else if (!isAvoidable || hero.character is { IsJump: false, isRoll: false })
        {
            OnRecycle();
            GameEventDispatcher.dispatcherEvent(this, new CharacterGetObstacleEvent(null, hero, ObstacleContact.HurtAndGo, trackId: 0));
        }
    }

    private void Fly(float share)
    {
        var arc = m_typeAppear == TypeAppear.parabola ? plan.startSpeed * plan.duration * share * (1 - share) : 0;
        Owner.Position = Vector3.Lerp(start, Landing, share) + Vector3.UnitY * arc;
    }

    private void Return(PlebControl owner)
    {
        var target = owner.Owner.Position + Vector3.UnitY + m_offsetHurtBoss;
        Owner.Position = Vectors.MoveTowards(Owner.Position, target, (flySpeed + owner.speed) * Clock.Delta);
        if (Vector3.Distance(Owner.Position, target) < Reached)
        {
            OnRecycle();
            MusicManager.PlayVaried("boss_hurtBoss", musicIDHurtBoss);
            owner.OnHurt(m_hurt);
        }
    }
}
