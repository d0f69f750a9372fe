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

    /// <summary>Metres of a new road that lie behind the hero, as cameras look back at them.</summary>
    private const float RoomBehind = 40;

    private const int Speech = 2000;
    private const int LastSpeech = 2004;
    private const float m_deadDelay = 2;
    private const float SpeechPatience = 60;

    public int plebId;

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

    /// <summary>What waits on the road before the second and the third stage, and how far ahead of the rival.</summary>
    public Template? m_objectBossOpenningPrefab;
    public Template? m_objectBossOpenningPrefab2;
    public float openningAhead = 24;

    public Template? m_objectEffectHurt;

    /// <summary>They shine when it is hit, for so many seconds.</summary>
    public ChangeColour[] m_listChangerColor = [];
    public float m_FHurtTime = 1;

    /// <summary>Seen for so many seconds when it has taken a pickup.</summary>
    public SceneObject? faceEffect;
    public float faceTime = 1;

    /// <summary>Follows the finger that rubs over it.</summary>
    public PlebSlide? m_slide;

    private SceneObject? m_objectBossOpenningInstance;
    private PlebObstacle? arrival;
    private float speedScale = 1;

    public PlebControl() => (Throws, Pickups, Away, Scuffle) = (new(this), new(this), new(this), new(this));

    public PlebThrows Throws { get; }
    public PlebPickups Pickups { get; }
    public PlebFlight Away { get; }
    public PlebScuffle Scuffle { get; }
    public int m_HP { get; private set; }

    /// <summary>From 1 to 3.</summary>
    public int m_stateLast { get; private set; }

    public float RoadHeight { get; private set; }
    public bool isDead => m_HP < 1;
    public bool IsBeaten => isInit && isDead;
    public bool isSlide => Scuffle.isSlide;

    /// <summary>The piece of road under it.</summary>
    public Ground? Piece => Probe.Down(Owner.Position + Vector3.UnitY * GroundProbe, out var ground, 2 * GroundProbe, Layer.Ground)
        ? ground.Owner.GetInParents<Ground>() : null;

    public int m_state => Array.FindIndex(m_listStateHPState, bound => bound * m_HPMax < m_HP) is >= 0 and var index ? index + 1 : 1;

    private static PlayerControl? Hero => PlayerControl.Instance;
    private PlebRoadChecker? RoadChecker => field ??= Owner.Get<PlebRoadChecker>();
    internal static GameRunBossSpecialUI? Bar => PlebManager.Instance?.Overlay;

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
        Pickups.Begin();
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
        ShowStrength(isNew: true);
        Throws.Begin();
    }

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
        MusicManager.PlayOneShotUI("bossHurt");
        if (!Lose(amount))
        {
            return;
        }
        if (m_state != m_stateLast)
        {
            showOpenning();
        }
        else
        {
            ShowPain(isLosingCoins: true);
        }
    }

    /// <returns>False if that was the end of its strength.</returns>
    public bool Lose(int amount)
    {
        m_HP = Math.Max(0, m_HP - amount);
        Bar?.SetBlood(m_HP);
        if (isDead)
        {
            this.RestartRoutine(Leave());
        }
        return !isDead;
    }

    public void ShowPain(bool isLosingCoins)
    {
        PassingEffect.Show(m_objectEffectHurt, Owner, SkillControl.Chest);
        Array.ForEach(m_listChangerColor, shine => shine.SetColorByTime(m_FHurtTime));
        HeroAnimation?.SetTrigger("BossHurt");
        if (isLosingCoins)
        {
            EnemyLostItemManager.instance?.CreateCoin(0, Owner.Position + Vector3.UnitY, Owner.Rotation);
        }
    }

    public override bool IsPleb() => true;

    /// <summary>Nothing on the road troubles it.</summary>
    public override void OnDead(DeathType deathType) => this.deathType = deathType;

    protected override void Activated()
    {
        Away.End();
        Pickups.CloseFace();
    }

    public override void UpdateLate()
    {
        if (IsRunning && !isSlide)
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
        if (isSlide)
        {
            Scuffle.UpdateSlide();
            return;
        }
        Pickups.UpdateFace();
        var lead = Vector3.Dot(Owner.Position - hero.Owner.Position, hero.Owner.Forward);
        speed = currentSpeed = MathF.Max(0, hero.GetCurrentSpeed() * speedScale + (Lead - lead) * LeadEasing);
        characterState.Move();
        HeroAnimation?.SetPace(speed, 1);
        FindGround();
        if (!IsPathRun())
        {
            RoadChecker?.checkRoadObstacle();
        }
    }

    /// <param name="isNew">It has just come, which the overlay announces.</param>
    private void ShowStrength(bool isNew)
    {
        if (isNew)
        {
            Bar?.Show(true);
            Bar?.initHP(m_HPMax);
        }
        Bar?.SetBlood(m_HP);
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

    /// <summary>It is due for its next stage, and finds on the road what it needs for that.</summary>
    private void showOpenning()
    {
        Throws.Stop();
        var found = m_state == 2 ? m_objectBossOpenningPrefab : m_objectBossOpenningPrefab2;
        m_objectBossOpenningInstance.OrNull()?.Destroy();
        m_objectBossOpenningInstance = found?.Copy(Owner.Position + Owner.Forward * openningAhead, Owner.Rotation);
        if (m_objectBossOpenningInstance?.Get<PlebShowOpenning>() is { } place)
        {
            place.init(Owner, () => this.RestartRoutine(Open()));
        }
        else
        {
            this.RestartRoutine(Open());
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
        yield return Wait.For(m_openningShow.Play(m_stateLast, endsWhite: m_stateLast == 2));

        ResetRoad();
        yield return Answer.To(told => UISpeak.Show(Speech + m_stateLast, _ => told()), SpeechPatience);
        GameRunUI.instance?.setVisibleForGame(true);
        Master.Restore();
        HeroAnimation?.SetTrigger("BossRun");
        ShowStrength(isNew: m_stateLast == 1);
        Throws.Begin();
    }

    /// <summary>From the second stage on it runs backwards, and on another road.</summary>
    private void ResetRoad()
    {
        m_transformNPC.LocalRotation = Rotations.FromEuler(0, m_stateLast == 1 ? 0 : 180, 0);
        if (m_stateLast == 2)
        {
            TakeToLoop(SpecialKind.LoopFirstTime);
        }
    }

    /// <summary>Hero and rival go on at the beginning of a road that comes round and round, as far from each other as before.</summary>
    private void TakeToLoop(SpecialKind loop)
    {
        GroundManager.instance?.SetLoopNextTime((int)loop);
        GroundManager.instance?.Restarts.MoveToRoadStart();
        if (Hero is { } hero)
        {
            hero.ResetPosition(hero.Owner.Position + hero.Owner.Forward * RoomBehind);
        }
        PutAhead();
    }

    private IEnumerator<Wait> Leave()
    {
        Scuffle.OnSlideEnd();
        Throws.Stop();
        Bar?.Show(false);
        yield return Wait.Step;
        Master.SaveAndPause();
        GameRunUI.instance?.setVisibleForGame(false);
        m_transformNPC.LocalRotation = Quaternion.Identity;
        HeroAnimation?.SetTrigger("bossDead");
        yield return Wait.For(m_openningShow.Play(PlebOpenningShow.Beaten));
        yield return Answer.To(told => UISpeak.Show(LastSpeech, _ => told()), SpeechPatience);
        yield return Answer.To(UIGameRunWhite.Show);

        TakeToLoop(SpecialKind.LoopSecondTime);
        MusicManager.instance?.PlayBGM2();
        HeroAnimation?.SetTrigger("BossBow");
        yield return Wait.For(m_openningShow.Play(PlebOpenningShow.Farewell));
        Master.Restore();
        PlayerControl.Instance?.shipsContrl.SetBossSpecail(true);
        LevelModelManager.Instance?.PlayFinishAniAndMusicOff(m_deadDelay);
        Pickups.HandOver();
        OnRecycle();
    }
}
