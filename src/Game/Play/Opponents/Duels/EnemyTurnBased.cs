namespace Tumbleway.Game;

/// <summary>What a beaten opponent leaves.</summary>
public enum TypeEnemyTurnBasedDrop
{
    None,
    怒气, // energy for the skills
    金币, // coins
    钻石, // diamonds
}

/// <summary>What the overlay's large button does about an opponent.</summary>
public enum TypeEnemyOneKey
{
    None,
    宝箱, // opens a chest
    人物, // talks to somebody
    宠物, // calls for help
    翅膀, // picks something up
    武器, // improves the thrower
    腰带, // puts on a belt
}

/// <summary>
/// The hero's opponent in a duel. It throws things at its own pace, and each hits at the key moment of its clip. Who blows one back makes it
/// dizzy, and then it is open to the hero's strongest blow.
/// </summary>
public class EnemyTurnBased : Component
{
    public enum State { Stand, Attack, Dead, Recycle }

    private const float ShrinkStep = 0.25f;
    private const float FlightSeconds = 0.45f;
    private const float ReturnSeconds = 0.2f;

    /// <summary>What a nearly beaten one that still has to be opened has left.</summary>
    private const float LastShare = 0.18f;

    /// <summary>The hero has the first move.</summary>
    private const float FirstBlowAfter = 1.6f;

    /// <summary>Who comes to needs a moment before it thinks of throwing again.</summary>
    private const float RecoverySeconds = 1.8f;

    /// <summary>So much longer the first throw of a duel waits for who hasn't blown one back yet, and how far it sways meanwhile.</summary>
    private const float LessonSeconds = 2.5f;
    private const float SwaySeconds = 0.35f;

    /// <summary>Where a thrown thing hits the hero.</summary>
    private static readonly Vector3 Chest = new(0, 1.4f, 0.4f);

    private const string Mask = "_MaskColor";

    private static readonly Vector4 Red = new(1, 0.16f, 0.1f, 0);

    /// <summary>The one whose duel is on.</summary>
    public static EnemyTurnBased? instance;

    public TypeEnemyOneKey uiOneButton;
    public string[] animationStand = ["stand"];
    public string[] animationAttack = ["attack"];
    public string[] animationHurt = ["hurt"];
    public string[] animationDead = ["pop"];
    public string[] animationDizzy = ["dizzy"];

    /// <summary>How it takes the hero's big tumble.</summary>
    public string[] animationBowled = ["bowled"];

    /// <summary>The same tumble only makes it laugh while it is awake.</summary>
    public string[] animationUnmoved = ["hop"];

    /// <summary>For each of its attacks, the second at which the blow lands.</summary>
    public float[] attackFrame = [0.6f];

    public ClipPlayer m_animaiton = null!;

    /// <summary>What shrinks.</summary>
    public SceneObject Figure = null!;

    public bool m_isInterruptByHurt = true;
    public bool m_isAttack = true;
    public float m_deadDelayTime = 0.3f;
    public float m_minSize = 0.4f;

    /// <summary>After a hit it flashes red for so many seconds, again and again: how strongly, and how fast that grows and wanes.</summary>
    public float m_FhurtDuration = 0.4f;
    public float m_FhurtMax = 0.75f;
    public float m_FhurtSpeed = 7;

    [ClipOf("listTouchEnemy", "m_listTouchDie", "enemyBlow")] public int hurtSoundId;
    public HPBarCtrl? blood;

    /// <summary>Its picture beside its points.</summary>
    public Sprite? Face;

    public DuelMissile missile = null!;

    /// <summary>Circle round its head while it is dizzy.</summary>
    public SceneObject dizziness = null!;

    public float dizzySeconds = 3.2f;

    /// <summary>Where its own thing hits it.</summary>
    public float FaceHeight = 3;

    public CameraParameterRecorder? view;

    /// <summary>On the winner, who turns round to whoever plays.</summary>
    public CameraParameterRecorder? triumph;

    public CheeringCrowd? crowd;

    public SceneObject? m_objectHurtEffect;
    public SceneObject? m_objectDeadEffect;

    private Action<EnemyTurnBased>? m_callback;
    private string m_animationClip = "";
    private float m_HP;
    private float m_HPMAX;
    private float m_attackCD;
    private float m_attackCDMax;
    protected float m_damageAdd;
    private float m_damageAddTmp;
    private float m_progressPre;
    private float dizzyLeft;
    private float patience;
    private bool isFoiled;
    private float removal;
    private float flashLeft;
    private float flash;
    private bool isFlashGrowing;
    private readonly List<Material> skins = [];

    public int enemyID { get; private set; }
    public float m_attack { get; protected set; }
    public TypeEnemyTurnBasedDrop m_dropType { get; private set; }
    public int m_dropCount { get; private set; }
    public State m_state { get; private set; }
    public bool m_isActived { get; private set; }

    /// <summary>What is left of its points, from 1 to 0.</summary>
    public float HPShare => m_HPMAX > 0 ? m_HP / m_HPMAX : 0;

    public bool IsAlive => m_HP > 0 && m_state is State.Stand or State.Attack;

    /// <summary>A throw is coming that can still be blown back.</summary>
    public bool IsThrowing => IsAlive && !isFoiled && IsStriking && Progress < Blow;

    public bool IsDizzy => IsAlive && dizzyLeft > 0;

    /// <summary>It has had enough, and waits for the last blow.</summary>
    public bool GivesUp { get; private set; }

    private bool IsStriking => animationAttack.Contains(m_animationClip);
    private float Blow => attackFrame.ElementAtOrDefault(Array.IndexOf(animationAttack, m_animationClip));
    private float Progress => m_animaiton.Current?.Time ?? 0;

    /// <summary>The last one of a level is still there while the winner cheers.</summary>
    [NotAuthored] public bool StaysBeaten;

    /// <summary>Where it stands. Once it is beaten, another marker may have it.</summary>
    [NotAuthored] public EnemyTurnBasedControl? Marker;

    /// <summary>Gives back a share of its points to whoever is in a duel.</summary>
    public static void OnHeal(float share) => instance.OrNull()?.OnHeal1(share);

    public int getHPMAX() => (int)m_HPMAX;

    public virtual void initData(EnemyTurnBasedControlData data)
    {
        (enemyID, m_attack, m_damageAdd, m_damageAddTmp) = (data.enemyID, data.enemyAttack, data.damageAdd, 0);
        (m_attackCD, m_attackCDMax) = (data.enemyAttackCD, data.enemyAttackCD);
        (m_dropType, m_dropCount) = ((TypeEnemyTurnBasedDrop)data.deadDropType, data.deadDropCount);
        initHP(data.enmeyHP);
        initDataForNext();
    }

    public void initCallback(Action<EnemyTurnBased> callback) => m_callback = callback;

    public void setEnemyActived(bool isActived)
    {
        m_isActived = isActived;
        instance = isActived ? this : instance;
    }

    public virtual void SetState(State state)
    {
        if (state == State.Dead && m_state is State.Dead or State.Recycle)
        {
            return;
        }
        (m_state, m_progressPre) = (state == State.Attack && !m_isAttack ? State.Stand : state, -1);
        switch (m_state)
        {
            case State.Attack:
                m_attackCD = FirstBlowAfter;
                SetAnimation(animationStand);
                break;
            case State.Stand:
                SetAnimation(animationStand);
                break;
            case State.Dead:
                m_HP = 0;
                ShowPoints();
                missile.Vanish();
                dizziness.Active = false;
                SetAnimation(animationDead);
                Show(m_objectDeadEffect);
                MusicManager.instance?.PlayTouchEnemyDie(hurtSoundId);
                crowd?.Cheer(1, isLoud: true);
                if (StaysBeaten)
                {
                    TimeScaleManager.Savour();
                }
                else
                {
                    TimeScaleManager.FeelHit();
                }
                break;
            case State.Recycle:
                removal = m_deadDelayTime;
                break;
        }
    }

    /// <param name="skillID">One of <see cref="DuelSkill.All"/>.</param>
    public virtual void OnHurt(float damage, int skillID)
    {
        if (!m_isActived || !IsAlive)
        {
            return;
        }
        if (skillID == DuelSkill.Sneeze)
        {
            Figure.LocalScale = new Vector3(MathF.Max(m_minSize, Figure.LocalScale.X - ShrinkStep));
            m_damageAddTmp += m_damageAdd;
        }
        m_HP = MathF.Max(0, m_HP - damage * (1 + m_damageAddTmp));
        if (uiOneButton != TypeEnemyOneKey.None && !GivesUp && HPShare < LastShare)
        {
            m_HP = LastShare * m_HPMAX;
            GiveUp();
        }
        ShowPoints();
        MusicManager.PlayVaried("turnbasedEnemyHurt");
        Show(m_objectHurtEffect);
        crowd?.Cheer(skillID == DuelSkill.Tumble ? 0.5f : 0.15f);
        (flashLeft, isFlashGrowing) = (m_FhurtDuration, true);
        if (m_HP <= 0)
        {
            SetState(State.Dead);
        }
        else if (skillID == DuelSkill.Tumble && IsDizzy)
        {
            SetAnimation(animationBowled);
            dizzyLeft = GivesUp ? dizzyLeft : MathF.Min(dizzyLeft, m_animaiton.Current?.Length ?? 0);
        }
        else if (m_isInterruptByHurt && !IsStriking)
        {
            SetAnimation(skillID == DuelSkill.Tumble ? animationUnmoved : animationHurt);
        }
    }

    /// <summary>From now on the throw that is coming hurts nobody; soon the hero's breath reaches it.</summary>
    /// <returns>False if none is coming.</returns>
    public bool Foil() => IsThrowing && (isFoiled = true);

    /// <summary>Its own thing flies back at it.</summary>
    /// <returns>The seconds until it arrives.</returns>
    public float TakeBack()
    {
        missile.FlyTo(Figure.Position + Vector3.UnitY * (FaceHeight * Figure.LocalScale.Y), ReturnSeconds);
        return ReturnSeconds;
    }

    public void TurnDizzy()
    {
        if (IsAlive)
        {
            (dizzyLeft, isFoiled, m_attackCD) = (MathF.Max(dizzyLeft, dizzySeconds), false, RecoverySeconds);
            missile.Vanish();
            dizziness.Active = true;
            SetAnimation(animationDizzy);
            MusicManager.PlayOneShotUI("dizzy");
        }
    }

    protected void initHP(int points)
    {
        m_HP = m_HPMAX = points;
        blood?.SetInitValue(1, 1, Math.Max(1, points / 100));
    }

    protected virtual void initDataForNext()
    {
        (m_isActived, m_state, m_progressPre, Figure.LocalScale) = (false, State.Stand, -1, Vector3.One);
        (dizzyLeft, isFoiled, GivesUp, patience) = (0, false, false, LessonSeconds);
        m_objectDeadEffect?.Active = false;
        m_objectHurtEffect?.Active = false;
        missile.Vanish();
        dizziness.Active = false;
        FindSkins(m_animaiton.Owner);
        (flashLeft, flash) = (0, 0);
        Paint();
        SetAnimation(animationStand);
    }

    /// <summary>What flashes: all that the figure is made of.</summary>
    protected void FindSkins(SceneObject figure)
    {
        skins.Clear();
        foreach (var part in figure.GetAllInChildren<Renderer>(includeInactive: true))
        {
            if (part is not ParticleEmitter)
            {
                skins.Add(part.OwnMaterial);
            }
        }
    }

    /// <summary>Plays one of the clips from its start.</summary>
    protected virtual void SetAnimation(string[] clips)
    {
        m_animationClip = clips.Length > 0 ? Chance.Pick(clips) : "";
        if (m_animationClip != "")
        {
            m_animaiton.Restart(m_animationClip, fade: 0.08f);
        }
    }

    protected override void Deactivated()
    {
        m_isActived = false;
        instance = instance == this ? null : instance;
    }

    protected override void Step()
    {
        if (!Master.IsGameRun)
        {
            return;
        }
        var isPlaying = m_animaiton.IsPlaying(m_animationClip);
        if (!m_isActived)
        {
            if (!isPlaying && m_state != State.Recycle)
            {
                SetAnimation(animationStand);
            }
            return;
        }
        Flash();
        switch (m_state)
        {
            case State.Dead when !isPlaying:
                SetState(State.Recycle);
                break;
            case State.Recycle when (removal -= Clock.Delta) <= 0:
                OnDead();
                break;
            case State.Stand or State.Attack:
                Fight(isPlaying);
                break;
        }
    }

    /// <summary>On the overlay, which has a bar for each side, or else above the opponent.</summary>
    private void ShowPoints()
    {
        if (GameRunTurnBased.instance.OrNull() is { } overlay)
        {
            overlay.ShowInfoEnemy((int)m_HP);
        }
        else
        {
            blood?.SetValue(HPShare);
        }
    }

    private static void Show(SceneObject? effect)
    {
        if (effect is not null)
        {
            effect.Active = true;
            CharacterControl.PlayEffect(effect);
        }
    }

    private void Flash()
    {
        if (flashLeft <= 0 && flash <= 0)
        {
            return;
        }
        flashLeft -= Clock.Delta;
        flash = flashLeft <= 0 ? 0 : Maths.MoveTowards(flash, isFlashGrowing ? m_FhurtMax : 0, m_FhurtSpeed * Clock.Delta);
        isFlashGrowing = flash <= 0 || (isFlashGrowing && flash < m_FhurtMax);
        Paint();
    }

    private void Paint()
    {
        foreach (var skin in skins)
        {
            skin.SetVector(Mask, Red with { W = flash });
        }
    }

    private void OnHeal1(float share)
    {
        if (m_isActived)
        {
            m_HP = MathF.Min(m_HPMAX, m_HP + m_HPMAX * share);
            ShowPoints();
        }
    }

    private void Fight(bool isPlaying)
    {
        if (dizzyLeft > 0)
        {
            dizzyLeft -= GivesUp ? 0 : Clock.Delta;
            if (dizzyLeft <= 0)
            {
                dizziness.Active = false;
                SetAnimation(animationStand);
            }
            else if (!isPlaying)
            {
                SetAnimation(animationDizzy);
            }
            return;
        }
        if (m_state == State.Attack && (m_attackCD -= Clock.Delta) <= 0)
        {
            (m_attackCD, m_progressPre, isFoiled) = (m_attackCDMax, -1, false);
            MusicManager.instance?.PlayEnemyBlow(hurtSoundId);
            SetAnimation(animationAttack);
            m_animaiton.Current?.Speed = 1;
        }
        else if (!isPlaying)
        {
            SetAnimation(animationStand);
        }
        if (IsStriking && !isFoiled)
        {
            Throw(Progress);
        }
    }

    /// <summary>The thing grows over its head, flies, and hits.</summary>
    private void Throw(float progress)
    {
        if (PlayerControl.Instance is not { } hero || m_progressPre >= Blow)
        {
            return;
        }
        Sway(progress);
        if (progress < Blow - FlightSeconds)
        {
            missile.Grow(progress / (Blow - FlightSeconds) * 1.6f);
        }
        else if (!missile.IsFlying && progress < Blow)
        {
            missile.FlyTo(hero.Owner.Position + hero.Owner.Rotation * Chest, Blow - progress);
        }
        if (progress >= Blow)
        {
            missile.Vanish();
            hero.OnHurtTurnBased((int)m_attack);
        }
        m_progressPre = progress;
    }

    /// <summary>Before its first throw it can't make up its mind, until the player has found the answer or has had the time for it.</summary>
    private void Sway(float progress)
    {
        var release = Blow - FlightSeconds;
        if (missile.IsFlying || progress < release - SwaySeconds || m_animaiton.Current is not { } clip)
        {
            return;
        }
        var isWaiting = patience > 0 && GameRunTurnBased.instance.OrNull()?.Knows(DuelSkill.Sneeze) == false;
        patience -= isWaiting ? Clock.Delta : 0;
        m_attackCD += isWaiting ? Clock.Delta : 0;
        clip.Speed = !isWaiting ? 1 : progress >= release - SwaySeconds / 4 ? -1 : progress < release - SwaySeconds * 3 / 4 ? 1 : clip.Speed;
    }

    private void GiveUp()
    {
        GivesUp = true;
        TurnDizzy();
        GameRunTurnBased.instance.OrNull()?.CallForLastBlow();
    }

    private void OnDead()
    {
        var callback = m_callback;
        (m_callback, m_isActived) = (null, false);
        if (!StaysBeaten)
        {
            Marker = null;
            SpawnManager.Instance?.PutbackSpawnObject(Owner);
        }
        callback?.Invoke(this);
        TaskManager.instance.SetTargetEnemy(enemyID);
    }
}
