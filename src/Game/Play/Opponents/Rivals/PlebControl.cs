namespace Tumbleway.Game;

/// <summary>
/// A rival who runs ahead of the hero and throws things at them. Each third of its strength that it loses brings a show, a new look and new
/// things to throw; at the end it has had enough.
/// </summary>
public sealed class PlebControl : CharacterControl
{
    private const float Lead = 17;
    private const float LeadEasing = 1.2f;
    private const float GroundProbe = 30;
    private const int Speech = 2000;
    private const int LastSpeech = 2004;
    private const float DeathSeconds = 2;
    private const float SpeechPatience = 60;

    public int plebId;
    public bool isSlide;
    public bool isQTE;

    /// <summary>The index of its hero model.</summary>
    public int npcModelId;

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
    public Template? m_objectEffectHurt;

    private PlebObstacle? arrival;
    private float speedScale = 1;

    public PlebControl() => Throws = new PlebThrows(this);

    public PlebThrows Throws { get; }
    public int m_HP { get; private set; }

    /// <summary>From 1 to 3.</summary>
    public int m_stateLast { get; private set; }

    /// <summary>Pickups that it takes away.</summary>
    public int[] hitSpawnIdList { get; set; } = [];

    public float RoadHeight { get; private set; }
    public bool isDead => m_HP < 1;
    public bool IsBeaten => isInit && isDead;

    public int m_state => Array.FindIndex(m_listStateHPState, bound => bound * m_HPMax < m_HP) is >= 0 and var index ? index + 1 : 1;

    private static PlayerControl? Hero => PlayerControl.Instance;
    private static GameRunBossUI? Bar => GameRunBossUI.instance.OrNull();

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
        (m_HP, m_stateLast) = (m_HPMax, 0);
        PutAhead();
        if (arrival is { Exists: true } marker)
        {
            Follow(marker);
        }
        this.StartRoutine(Open());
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
        running.SetRunState(plan.runState);
        speedScale = plan.isChangeSpeed ? plan.speedScale : speedScale;
        hitSpawnIdList = plan.isHitSpawn ? [.. plan.hitSpawnIdList] : hitSpawnIdList;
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
        Throws.Begin();
    }

    /// <summary>A bell has come back.</summary>
    public void OnHurt(int amount)
    {
        if (isDead || m_openningShow.IsPlaying)
        {
            return;
        }
        m_HP = Math.Max(0, m_HP - amount);
        Bar?.RefreshBlood(m_HP);
        PassingEffect.Show(m_objectEffectHurt, Owner, SkillControl.Chest);
        MusicManager.PlayOneShotUI("bossHurt");
        EnemyLostItemManager.instance?.CreateCoin(0, Owner.Position + Vector3.UnitY, Owner.Rotation);
        if (isDead)
        {
            this.RestartRoutine(Leave());
        }
        else if (m_state != m_stateLast)
        {
            this.RestartRoutine(Open());
        }
        else
        {
            HeroAnimation?.SetTrigger("BossHurt");
        }
    }

    public override bool IsPleb() => true;

    /// <summary>Nothing on the road troubles it.</summary>
    public override void OnDead(DeathType deathType) => this.deathType = deathType;

    public override void UpdateLate()
    {
        if (IsRunning)
        {
            characterState.UpdateLate();
            Throws.Step();
        }
    }

    protected override void Step()
    {
        if (!IsRunning || Hero is not { } hero)
        {
            return;
        }
        var lead = Vector3.Dot(Owner.Position - hero.Owner.Position, hero.Owner.Forward);
        speed = currentSpeed = MathF.Max(0, hero.GetCurrentSpeed() * speedScale + (Lead - lead) * LeadEasing);
        characterState.Move();
        HeroAnimation?.SetPace(speed, 1);
        FindGround();
    }

    private void FindGround() => RoadHeight =
        Probe.Down(Owner.Position + Vector3.UnitY * GroundProbe, out var ground, 2 * GroundProbe, Layer.Ground) ? ground.Point.Y : RoadHeight;

    private void PutAhead()
    {
        if (Hero is { } hero)
        {
            roadWidth = hero.roadWidth;
            character.trackId = 0;
            charCtrl.Relocate(hero.Owner.Position + hero.Owner.Forward * Lead - hero.Owner.Right * hero.running.Lanes.Offset);
            Owner.Rotation = hero.Owner.Rotation;
            FindGround();
        }
    }

    /// <summary>The show at the beginning of a stage, a few words, and then the attacks.</summary>
    private IEnumerator<Wait> Open()
    {
        Throws.Stop();
        character.trackId = 0;
        yield return Wait.Step;
        Master.SaveAndPause();
        GameRunUI.instance?.setVisibleForGame(false);
        m_stateLast = m_state;
        Array.ForEach(m_listObjectLevel2, look => look.Active = m_stateLast >= 2);
        Array.ForEach(m_listObjectLevel3, look => look.Active = m_stateLast >= 3);
        m_transformNPC.LocalRotation = Quaternion.Identity;
        HeroAnimation?.SetInteger("BossState", m_stateLast);
        HeroAnimation?.SetTrigger("BossOpenning");
        MusicManager.PlayOneShotUI("bossOpenning", index: m_stateLast - 1);
        yield return Wait.For(m_openningShow.Play(m_stateLast));

        yield return Answer.To(told => UISpeak.Show(Speech + m_stateLast, _ => told()), SpeechPatience);
        GameRunUI.instance?.setVisibleForGame(true);
        Master.Restore();
        m_transformNPC.LocalRotation = Rotations.FromEuler(0, m_stateLast == 1 ? 0 : 180, 0);
        HeroAnimation?.SetTrigger("BossRun");
        Bar?.Show(m_HPMax);
        Bar?.RefreshBlood(m_HP);
        Throws.Begin();
    }

    private IEnumerator<Wait> Leave()
    {
        Throws.Stop();
        Bar?.Hide();
        yield return Wait.Step;
        Master.SaveAndPause();
        GameRunUI.instance?.setVisibleForGame(false);
        m_transformNPC.LocalRotation = Quaternion.Identity;
        HeroAnimation?.SetTrigger("bossDead");
        yield return Wait.For(m_openningShow.Play(PlebOpenningShow.Farewell));
        yield return Answer.To(told => UISpeak.Show(LastSpeech, _ => told()), SpeechPatience);
        yield return Answer.To(UIGameRunWhite.Show);
        Master.Restore();
        LevelModelManager.Instance?.PlayFinishAniAndMusicOff(DeathSeconds);
        PlebManager.Instance?.HidePleb(plebId);
        TaskManager.instance.SetTargetEnemy(TaskManager.AnyRival);
    }
}
