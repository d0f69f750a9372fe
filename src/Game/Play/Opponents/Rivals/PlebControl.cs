namespace Tumbleway.Game;

/// <summary>
/// A rival who runs ahead of the hero and throws things at them. Each third of its strength that it loses brings a show, a new look and new
/// things to throw; at the end it has had enough.
/// </summary>
public sealed class PlebControl : CharacterControl
{
    private const float LeadEasing = 1.2f;
    private const float GroundProbe = 30;
    private const float BlowShake = 0.2f;

    /// <summary>Beaten, it slides on at this share of the hero's speed, and never nearer than so many metres.</summary>
    private const float SkidShare = 0.7f;
    private const float NearestSkid = 12;

    /// <summary>So many metres short of its lead, it has it.</summary>
    private const float NearEnough = 1;

    private static readonly Quaternion HalfTurn = Rotations.FromEuler(0, 180, 0);

    public int plebId;

    /// <summary>The index of its hero model.</summary>
    public int npcModelId;

    /// <summary>Metres that it keeps ahead of the hero. What it throws is seen for as long as the hero needs for them.</summary>
    public float lead = 30;

    /// <summary>Its size out there in each stage, as its face would be too small to see. A shadow grows towards the evening.</summary>
    public float[] sizesAfar = [1.6f];

    public int m_HPMax = 100;

    /// <summary>Above which share of the strength each stage lasts, the highest first.</summary>
    public float[] m_listStateHPState = [0.7f, 0.4f, 0];

    /// <summary>What it wears from the second and the third stage on.</summary>
    public SceneObject[] m_listObjectLevel2 = [];
    public SceneObject[] m_listObjectLevel3 = [];

    /// <summary>Turns round to the hero from the second stage on.</summary>
    public SceneObject m_transformNPC = null!;
    public SceneObject m_transformStartThrow = null!;
    public PlebOpenningShow m_openningShow = null!;

    /// <summary>What waits on the road before the second and the third stage, and how far ahead of the rival.</summary>
    public Template? m_objectBossOpenningPrefab;
    public Template? m_objectBossOpenningPrefab2;
    public float openningAhead = 44;

    /// <summary>By kind of throw: its effect, and the share of its swing at which the things leave. Further kinds have the last.</summary>
    public EffectSkill[] m_listEffectSkill = [];
    public float[] m_throwTimeDelay = [0.4f];

    /// <summary>Show what waits for it before the second and the third stage.</summary>
    public Camera[] m_cameraBossOpeingPreview = [];

    /// <summary>See it from near while the hero has caught up with it, one for each stage.</summary>
    public Camera[] m_listCameraQTE = [];

    /// <summary>How much faster it runs afterwards, until it has its lead again.</summary>
    public float m_speedAdd = 2;

    /// <summary>The figure of coins that a hit costs it, and where they leave.</summary>
    public int m_lostCoinType = 1;
    public SceneObject m_transformCoinCenter = null!;

    public Template? m_objectEffectHurt;

    /// <summary>Hides its comings and goings.</summary>
    public Template? puff;

    /// <summary>What sticks to it as long as a sticky obstacle has its effect.</summary>
    public SceneObject? stuck;

    /// <summary>They shine when it is hit, for so many seconds.</summary>
    public ChangeColour[] m_listChangerColor = [];
    public float m_FHurtTime = 1;

    /// <summary>Seen for so many seconds when it has taken a pickup.</summary>
    public SceneObject? faceEffect;
    public float faceTime = 1;

    /// <summary>Follows the finger that rubs over it.</summary>
    public PlebSlide? m_slide;

    private PlebObstacle? arrival;
    private float speedScale = 1;
    private bool m_isSpeedUp;

    public PlebControl() => (Throws, Stages, Pickups, Away, Scuffle) = (new(this), new(this), new(this), new(this), new(this));

    public PlebThrows Throws { get; }
    public PlebStages Stages { get; }
    public PlebPickups Pickups { get; }
    public PlebFlight Away { get; }
    public PlebScuffle Scuffle { get; }
    public int m_HP { get; private set; }
    public int m_stateLast => Stages.m_stateLast;

    public float RoadHeight { get; private set; }
    public bool isDead => m_HP < 1;
    public bool IsBeaten => isInit && isDead;
    public bool isSlide => Scuffle.isSlide;

    /// <summary>It runs to meet the hero, and throws nothing meanwhile.</summary>
    public bool ComesToMeet => running.runState == PlebRunState.逆向行走;

    /// <summary>Metres by which the hero is too near to it.</summary>
    public float MissingLead => Hero is { } hero ? MathF.Max(0, lead - hero.Owner.LeadOf(Owner.Position)) : 0;

    /// <summary>The piece of road under it.</summary>
    public Ground? Piece => Probe.Down(Owner.Position + Vector3.UnitY * GroundProbe, out var ground, 2 * GroundProbe, Layer.Ground)
        ? ground.Owner.GetInParents<Ground>() : null;

    /// <summary>From 1 to 3, by its strength.</summary>
    public int m_state => Array.FindIndex(m_listStateHPState, bound => bound * m_HPMax < m_HP) is >= 0 and var index ? index + 1 : 1;

    internal static GameRunBossSpecialUI? Bar => PlebManager.Instance?.Overlay;

    private static PlayerControl? Hero => PlayerControl.Instance;
    private PlebRoadChecker? RoadChecker => field ??= Owner.Get<PlebRoadChecker>();
    private bool IsRunning => isInit && !isDead && Master.IsGameRun && PlebManager.Instance?.tutorial is not { isPause: true };

    public override void Init()
    {
        if (isInit)
        {
            return;
        }
        base.Init();
        characterModelCtrl = Owner.GetInChildren<PlayerModelController>(includeInactive: true);
        characterModelCtrl?.init(this, isNpc: true, npcModelId);
        HeroAnimation?.Init(ShipsControl.MachineOf(npcModelId, "Rival"));
        m_HP = m_HPMax;
        PutAhead();
        if (arrival is { Exists: true } marker)
        {
            Follow(marker);
        }
        Pickups.Begin();
        Stages.Begin();
    }

    /// <summary>Does what a marker on the road asks for, or will do so as soon as it runs.</summary>
    public void Follow(PlebObstacle marker)
    {
        if (!isInit)
        {
            arrival = marker;
            return;
        }
        var plan = marker.plebData;
        Head(plan.runState);
        speedScale = plan.isChangeSpeed ? plan.speedScale : speedScale;
        Pickups.Follow(plan);
        if (marker.HasPath)
        {
            pathRun ??= Owner.Add<PathRun>();
            ResetPathRun(marker);
        }
        else if (IsPathRun())
        {
            ResetRunning();
        }
    }

    /// <summary>It had left the road, and goes on where it stopped.</summary>
    public void ComeBack(Vector3 place)
    {
        charCtrl.Relocate(place);
        FindGround();
        Puff();
        ShowStrength(isNew: true);
        Throws.Begin();
    }

    public void Puff() => PassingEffect.Show(puff, parent: null, Owner.Position);

    /// <summary>It leaves the road, and may come back.</summary>
    public void OnRecycle()
    {
        Scuffle.OnSlideEnd();
        PlebManager.Instance?.HidePleb(plebId);
        TaskManager.instance.SetTargetEnemy(TaskManager.AnyRival);
    }

    /// <summary>A bell has come back.</summary>
    public void OnHurt(int amount)
    {
        if (isDead || m_openningShow.IsPlaying)
        {
            return;
        }
        MusicManager.PlayVaried("bossHurt");
        if (!Lose(amount))
        {
            return;
        }
        if (m_state != Stages.m_stateLast)
        {
            Stages.showOpenning();
        }
        else
        {
            ShowPain(isLosingCoins: true);
        }
    }

    /// <summary>Enough to beat any.</summary>
    public void test() => OnHurt(400);

    /// <summary>It has been caught, and gets away: it throws nothing until it has its lead again.</summary>
    public void SpeedUp() => m_isSpeedUp = true;

    /// <returns>False if that was the end of its strength.</returns>
    public bool Lose(int amount)
    {
        m_HP = Math.Max(0, m_HP - amount);
        Bar?.SetBlood(m_HP);
        if (isDead)
        {
            Stages.End();
        }
        return !isDead;
    }

    public void ShowBlow()
    {
        TimeScaleManager.FeelHit();
        CameraFollow.Instance?.ShakeCamera(BlowShake, BlowShake);
        PassingEffect.Show(m_objectEffectHurt, Owner, SkillControl.Chest);
        Array.ForEach(m_listChangerColor, shine => shine.SetColorByTime(m_FHurtTime));
    }

    public void ShowPain(bool isLosingCoins)
    {
        ShowBlow();
        // Nothing stops a throw.
        if (!Throws.IsSwinging && HeroAnimation?.HasTag("Skill") != true)
        {
            HeroAnimation?.SetTrigger("BossHurt");
        }
        if (isLosingCoins)
        {
            LostCoin();
        }
    }

    public void LostCoin() =>
        EnemyLostItemManager.instance?.CreateCoin(m_lostCoinType, m_transformCoinCenter.Position, Hero?.Owner.Rotation ?? Owner.Rotation);

    public override bool IsPleb() => true;

    /// <summary>What lies on the road should never hit it.</summary>
    public override void OnHurt() => Log.Error("boss 受伤问题");

    /// <summary>Nothing on the road troubles it.</summary>
    public override void OnDead(DeathType deathType) => this.deathType = deathType;

    public override void UpdateLate()
    {
        if (IsRunning && !isSlide)
        {
            characterState.UpdateLate();
            if (!m_isSpeedUp && !ComesToMeet)
            {
                Throws.Step();
            }
        }
    }

    protected override void Activated()
    {
        Away.End();
        Pickups.CloseFace();
    }

    protected override void Step()
    {
        stuck?.Active = IsRunning && !m_openningShow.IsPlaying && characterData.debuffInfo.isDebuff;
        if (!IsRunning || Hero is not { } hero)
        {
            HeroAnimation?.SetPace(m_openningShow.Pace, 1);
            SkidWhenBeaten();
            return;
        }
        if (isSlide)
        {
            Scuffle.UpdateSlide();
            Scuffle.UpdateQTE();
            return;
        }
        if (Away.isHitFly)
        {
            Away.MoveHitFly();
            return;
        }
        Pickups.UpdateFace();
        Pickups.UpdateDropProp();
        var way = Vector3.Dot(Owner.Position - hero.Owner.Position, hero.Owner.Forward);
        speed = currentSpeed = MathF.Max(0, hero.GetCurrentSpeed() * speedScale + (ComesToMeet ? 0 : (lead - way) * LeadEasing));
        if (m_isSpeedUp)
        {
            UpdateSpeed(way);
        }
        characterState.Move();
        HeroAnimation?.SetPace(speed, 1);
        FindGround();
        if (!IsPathRun())
        {
            RoadChecker?.checkRoadObstacle();
        }
        characterData.updateInfo();
    }

    /// <summary>From the second stage on it looks at the hero whichever way it runs.</summary>
    private void Head(PlebRunState way)
    {
        if (way != running.runState && m_stateLast > 1)
        {
            Owner.Rotation *= HalfTurn;
            m_transformNPC.LocalRotation *= HalfTurn;
        }
        running.SetRunState(way);
    }

    /// <summary>The last blow sends it sliding down the road, so that the hero only slowly catches up.</summary>
    private void SkidWhenBeaten()
    {
        if (IsBeaten && Master.IsGameRun && !m_openningShow.IsPlaying && Hero is { } hero)
        {
            var way = Vector3.Dot(Owner.Position - hero.Owner.Position, hero.Owner.Forward);
            speed = currentSpeed = hero.GetCurrentSpeed() * (way > NearestSkid ? SkidShare : 1);
            characterState.Move();
            FindGround();
        }
    }

    /// <summary>A stage that fell due meanwhile begins when it has got away.</summary>
    private void UpdateSpeed(float way)
    {
        if (way < lead - NearEnough)
        {
            speed = currentSpeed = MathF.Max(speed, m_speedAdd * (Hero?.GetCurrentSpeed() ?? 0));
            return;
        }
        m_isSpeedUp = false;
        if (m_state != Stages.m_stateLast)
        {
            Stages.showOpenning();
        }
    }

    /// <param name="isNew">It has just come, which the overlay announces.</param>
    internal void ShowStrength(bool isNew)
    {
        if (isNew)
        {
            Bar?.Show(true);
            Bar?.initHP(m_HPMax);
        }
        Bar?.SetBlood(m_HP);
    }

    private void FindGround() => RoadHeight =
        Probe.Down(Owner.Position + Vector3.UnitY * GroundProbe, out var ground, 2 * GroundProbe, Layer.Ground)
            ? ground.Point.Y
            : RoadHeight;

    internal void PutAhead()
    {
        if (Hero is { } hero)
        {
            roadWidth = hero.roadWidth;
            character.trackId = 0;
            charCtrl.Relocate(hero.Owner.Position + hero.Owner.Forward * lead - hero.Owner.Right * hero.running.Lanes.Offset);
            Owner.Rotation = hero.Owner.Rotation;
            FindGround();
        }
    }
}
