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
/// The hero's opponent in a duel. It throws things at its own pace (<see cref="DuelThrows"/>). Who blows one back makes it dizzy, and
/// then it is open to the hero's strongest blow.
/// </summary>
public class EnemyTurnBased : Component
{
    public enum State { Stand, Attack, Dead, Recycle }

    /// <summary>What a nearly beaten one that still waits for the large button has left.</summary>
    private const float LastShare = 0.18f;

    /// <summary>The hero has the first move.</summary>
    private const float FirstBlowAfter = 1.6f;

    /// <summary>Who comes to needs a moment before it thinks of throwing again.</summary>
    private const float RecoverySeconds = 1.8f;

    /// <summary>Who is hit by its own thing, and has another one, needs so long to take it.</summary>
    private const float HitSeconds = 0.5f;

    private const float ClearingSeconds = 0.25f;

    /// <summary>Between two throws that belong together.</summary>
    private const float BreathSeconds = 0.15f;

    /// <summary>The one whose duel is on.</summary>
    public static EnemyTurnBased? instance;

    public TypeEnemyOneKey uiOneButton;
    public string[] animationStand = ["stand"];

    /// <summary>In their order, again and again, so that one gets to know its manner.</summary>
    public string[] animationAttack = ["attack"];

    /// <summary>Those of its attacks that end badly for itself: it sees stars.</summary>
    public string[] animationBlunder = [];

    public string[] animationHurt = ["hurt"];
    public string[] animationDead = ["pop"];
    public string[] animationDizzy = ["dizzy"];

    /// <summary>How it takes the hero's big tumble.</summary>
    public string[] animationBowled = ["bowled"];

    /// <summary>The same tumble only makes it laugh while it is awake.</summary>
    public string[] animationUnmoved = ["bounce"];

    /// <summary>It catches what comes flying, is proud of that, and throws it once more.</summary>
    public string[] animationCatch = ["catch"];

    /// <summary>The second at which that hits.</summary>
    public float catchFrame = 2.4f;

    /// <summary>After the large button was pressed, before it ends.</summary>
    public string[] animationLast = [];

    /// <summary>For each of its attacks, the second at which the blow lands. 0 if none does.</summary>
    public float[] attackFrame = [0.6f];

    public bool m_isInterruptByHurt = true;
    public bool m_isAttack = true;
    public float m_deadDelayTime = 0.3f;

    [ClipOf("listTouchEnemy", "m_listTouchDie", "enemyBlow")] public int hurtSoundId;

    /// <summary>Its picture beside its points.</summary>
    public Sprite? Face;

    public float dizzySeconds = 3.2f;

    private Action<EnemyTurnBased>? m_callback;
    private float m_HP;
    private float m_HPMAX;
    private float m_attackCD;
    private float m_attackCDMax;
    protected float m_damageAdd;
    private float m_damageAddTmp;
    private float dizzyLeft;
    private float removal;
    private int thrownInARow;
    private int attacks;

    public DuelFigure Figure { get; private set; } = null!;
    public DuelThrows Throws { get; private set; } = null!;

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
    public bool IsThrowing => IsAlive && Throws.IsComing;

    public bool IsDizzy => IsAlive && dizzyLeft > 0;

    /// <summary>It has had enough, and waits for the large button.</summary>
    public bool GivesUp { get; private set; }

    /// <summary>The last one of a level is still there while the winner cheers.</summary>
    [NotAuthored] public bool StaysBeaten;

    /// <summary>Where it stands. Once it is beaten, another marker may have it.</summary>
    [NotAuthored] public EnemyTurnBasedControl? Marker;

    private bool IsStriking => animationAttack.Contains(Figure.Clip) || animationCatch.Contains(Figure.Clip);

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
        m_state = state == State.Attack && !m_isAttack ? State.Stand : state;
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
                End();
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
            Figure.Shrink();
            m_damageAddTmp += m_damageAdd;
        }
        m_HP = MathF.Max(0, m_HP - damage * (1 + m_damageAddTmp));
        if (uiOneButton != TypeEnemyOneKey.None && HPShare < LastShare)
        {
            m_HP = LastShare * m_HPMAX;
            GiveUp();
        }
        ShowPoints();
        MusicManager.PlayVaried("turnbasedEnemyHurt");
        Figure.ShowHit(joy: skillID == DuelSkill.Tumble ? 0.5f : 0.15f);
        if (m_HP <= 0)
        {
            SetState(State.Dead);
        }
        else if (skillID == DuelSkill.Tumble && IsDizzy)
        {
            SetAnimation(animationBowled);
            dizzyLeft = GivesUp ? dizzyLeft : MathF.Min(dizzyLeft, Figure.m_animaiton.Current?.Length ?? 0);
        }
        else if (m_isInterruptByHurt && !IsStriking)
        {
            SetAnimation(skillID == DuelSkill.Tumble ? animationUnmoved : animationHurt);
        }
    }

    /// <summary>Its own thing flies back at it.</summary>
    /// <returns>The seconds until it arrives.</returns>
    public float TakeBack() => Throws.TurnRound(Figure.Face);

    /// <returns>Whether it catches what comes flying, instead of being hit.</returns>
    public bool Catch()
    {
        if (!IsAlive || !Throws.MayCatch)
        {
            return false;
        }
        SetAnimation(animationCatch);
        var clip = Figure.m_animaiton.Current!;
        Throws.Catch(clip, catchFrame);
        m_attackCD = clip.Length + RecoverySeconds;
        MusicManager.PlayVaried("duelReturn");
        Figure.Crowd.Cheer(0.4f);
        return true;
    }

    /// <summary>What it threw has hit it. It sees stars, unless there is more to throw.</summary>
    public void TakeOwnThrow()
    {
        if (IsAlive && thrownInARow > 0)
        {
            Throws.Stop();
            m_attackCD = HitSeconds;
            SetAnimation(animationHurt);
        }
        else
        {
            TurnDizzy();
        }
    }

    public void TurnDizzy()
    {
        if (IsAlive)
        {
            (dizzyLeft, m_attackCD, thrownInARow) = (MathF.Max(dizzyLeft, dizzySeconds), RecoverySeconds, 0);
            Throws.Stop();
            GameRunTurnBased.instance.OrNull()?.FillEnergy();
            Figure.Dizziness.Active = true;
            SetAnimation(animationDizzy);
            MusicManager.PlayOneShotUI("dizzy");
        }
    }

    /// <summary>A little blow clears its head.</summary>
    public void ComeTo() => dizzyLeft = GivesUp ? dizzyLeft : MathF.Min(dizzyLeft, ClearingSeconds);

    /// <summary>The large button was pressed.</summary>
    /// <returns>The seconds until it ends.</returns>
    public float TakeLast()
    {
        if (animationLast.Length == 0)
        {
            return 0;
        }
        Figure.Dizziness.Active = false;
        SetAnimation(animationLast);
        return Figure.m_animaiton.Current?.Length ?? 0;
    }

    protected void initHP(int points) => m_HP = m_HPMAX = points;

    protected virtual void initDataForNext()
    {
        (m_isActived, m_state) = (false, State.Stand);
        (dizzyLeft, GivesUp, thrownInARow, attacks) = (0, false, 0, 0);
        Figure.Prepare();
        Throws.Prepare();
        SetAnimation(animationStand);
    }

    protected virtual void SetAnimation(string[] clips) =>
        Figure.Play(clips == animationAttack ? clips[attacks++ % clips.Length] : Chance.Pick(clips));

    protected override void Created() => (Figure, Throws) = (Owner.Require<DuelFigure>(), Owner.Require<DuelThrows>());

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
        if (!m_isActived)
        {
            if (!Figure.IsPlaying && m_state != State.Recycle)
            {
                SetAnimation(animationStand);
            }
            return;
        }
        switch (m_state)
        {
            case State.Dead when !Figure.IsPlaying:
                SetState(State.Recycle);
                break;
            case State.Recycle when (removal -= Clock.Delta) <= 0:
                OnDead();
                break;
            case State.Stand or State.Attack when dizzyLeft > 0:
                SeeStars();
                break;
            case State.Stand or State.Attack:
                Fight();
                break;
        }
    }

    private void ShowPoints() => GameRunTurnBased.instance.OrNull()?.ShowInfoEnemy((int)m_HP);

    private void OnHeal1(float share)
    {
        if (m_isActived)
        {
            m_HP = MathF.Min(m_HPMAX, m_HP + m_HPMAX * share);
            ShowPoints();
        }
    }

    private void SeeStars()
    {
        dizzyLeft -= GivesUp ? 0 : Clock.Delta;
        if (dizzyLeft <= 0)
        {
            if (!animationBowled.Contains(Figure.Clip))
            {
                GameRunTurnBased.instance.OrNull()?.Miss(DuelSkill.Tumble);
            }
            Figure.Dizziness.Active = false;
            SetAnimation(animationStand);
        }
        else if (!Figure.IsPlaying)
        {
            SetAnimation(animationDizzy);
        }
    }

    private void Fight()
    {
        m_attackCD -= Throws.IsWaiting ? 0 : Clock.Delta;
        if (m_state == State.Attack && m_attackCD <= 0 && !Throws.IsBusy)
        {
            Attack();
        }
        else if (!Figure.IsPlaying && animationBlunder.Contains(Figure.Clip))
        {
            TurnDizzy();
        }
        else if (!Figure.IsPlaying)
        {
            SetAnimation(animationStand);
        }
    }

    /// <summary>Who only plays with a thing, or has more to throw, doesn't wait until the next move.</summary>
    private void Attack()
    {
        SetAnimation(animationAttack);
        var clip = Figure.m_animaiton.Current!;
        var hitsAt = attackFrame[Array.IndexOf(animationAttack, Figure.Clip)];
        thrownInARow = (thrownInARow + (hitsAt > 0 ? 1 : 0)) % Throws.InARow;
        m_attackCD = MathF.Max(hitsAt > 0 && thrownInARow == 0 ? m_attackCDMax : 0, clip.Length + BreathSeconds);
        Throws.Begin(clip, hitsAt, (int)m_attack);
        MusicManager.instance?.PlayEnemyBlow(hurtSoundId);
    }

    private void GiveUp()
    {
        if (!GivesUp)
        {
            GivesUp = true;
            TurnDizzy();
            GameRunTurnBased.instance.OrNull()?.CallForLastBlow();
        }
    }

    private void End()
    {
        m_HP = 0;
        ShowPoints();
        Throws.Stop();
        SetAnimation(animationDead);
        Figure.ShowEnd();
        GameRunTurnBased.instance.OrNull()?.addEnemyDieDrop((int)m_dropType, m_dropCount);
        MusicManager.instance?.PlayTouchEnemyDie(hurtSoundId);
        if (StaysBeaten)
        {
            TimeScaleManager.Savour();
        }
        else
        {
            TimeScaleManager.FeelHit();
        }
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
