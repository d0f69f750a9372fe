namespace Tumbleway.Game;

/// <summary>
/// A mouse that comes along in a barrel. A slash opens the barrel, and the mouse has to go on foot; a barrel that the hero runs into, or
/// that is full of coins, bursts as a whole.
/// </summary>
public sealed class MouseEnemy : EnemyBase
{
    private enum Entrance { None, TurnsIntoBarrel, AppearsInEffect }

    public ClipPlayer barrelAni = null!;

    /// <summary>The bursting barrel.</summary>
    public ClipPlayer barrelBombAni = null!;

    public string changeClip = "";
    public string appearClip = "";
    public string barrelMoveClip = "";
    public string barrelRunClip = "";
    public string barrelExitClip = "";

    /// <summary>The pattern of coins in a full barrel.</summary>
    public int prizeCoin;

    public SceneObject? actionEffect;
    public SceneObject? bombEffect;
    public float actionDelay;

    /// <summary>Metres from the hero, least and greatest, at which a barrel may open by itself.</summary>
    public Vector2 selfBombRange = new(8, 14);

    private Entrance entrance;
    private float curTime;
    private float curSelfBombDis;
    private bool isSelfBomb;
    private bool isPlayBombAni;
    private bool isBarrelDead;
    private bool isPrize;
    private bool isBombDeadEffect;

    /// <summary>The mouse is out of its barrel.</summary>
    public bool isShowMouse { get; private set; }

    private SceneObject Barrel => barrelAni.Owner;
    private EnemyDeadAttribute? BarrelFade => deadAttribute.ElementAtOrDefault(deadClip.Length);

    public override bool IsHurtEnabled() => curState != EnemyState.Action;

    public override bool BreaksOpen() => MouseBarrelDead();

    /// <summary>Bursts the barrel with the mouse in it.</summary>
    /// <returns>False if the mouse is out already.</returns>
    public bool MouseBarrelDead()
    {
        if (isShowMouse || !IsAlive)
        {
            return false;
        }
        isBarrelDead = true;
        HandleMessage(EnemyState.Hurt);
        return true;
    }

    protected internal override bool CanLostBlood() => isShowMouse;

    protected override void Initialization(int actionType)
    {
        (isShowMouse, isPlayBombAni, isBombDeadEffect) = (false, true, false);
        isPrize = isBarrelDead = Chance.HappensInPercent(PrizeRate);
        isSelfBomb = OpensByItself;
        curSelfBombDis = Chance.Range(selfBombRange.X, selfBombRange.Y);
        actionEffect?.Active = false;
        bombEffect?.Active = false;
        barrelBombAni.Owner.Active = false;
        entrance = (Entrance)actionType;
        ani.Owner.Active = entrance == Entrance.TurnsIntoBarrel;
        Barrel.Active = entrance == Entrance.None;
        if (entrance == Entrance.None)
        {
            EndEntrance();
        }
        else
        {
            HandleMessage(EnemyState.Action);
        }
    }

    protected override IEnumerable<(ClipPlayer Player, string Clip)> OwnClips() =>
    [
        (ani, changeClip), (ani, appearClip), (barrelAni, barrelMoveClip), (barrelAni, barrelRunClip), (barrelAni, barrelExitClip),
    ];

    protected override bool InitGameState(EnemyState curState)
    {
        checkGround |= FallsIn(curState);
        switch (curState)
        {
            case EnemyState.Action:
                BeginEntrance();
                return true;
            case EnemyState.BarrelDead:
                return true;
            case EnemyState.Hurt when !isShowMouse:
                OpenBarrel();
                return true;
            case EnemyState.Move when !isShowMouse:
                enemyLogic.InitMoveState();
                barrelAni.Play(barrelMoveClip);
                return true;
            case EnemyState.Run when !isShowMouse:
                enemyLogic.InitRunState();
                barrelAni.Play(barrelRunClip);
                return true;
            case EnemyState.Exit when !isShowMouse:
                barrelAni.Play(barrelExitClip);
                return true;
            default:
                return false;
        }
    }

    protected override bool UpdateGameState()
    {
        if (isShowMouse)
        {
            KeepMoving();
        }
        else if (Barrel.Active && isSelfBomb && IsHeroNear())
        {
            isPlayBombAni = false;
            HandleMessage(EnemyState.Hurt);
        }
        switch (curState)
        {
            case EnemyState.Action:
                GoOnWithEntrance();
                return true;
            case EnemyState.BarrelDead:
                FadeBarrel();
                return true;
            default:
                return false;
        }
    }

    private void BeginEntrance()
    {
        curTime = 0;
        if (entrance == Entrance.TurnsIntoBarrel)
        {
            ani.Restart(changeClip);
        }
        else
        {
            Show(actionEffect);
        }
    }

    private void GoOnWithEntrance()
    {
        curTime += Clock.Delta;
        if (entrance == Entrance.TurnsIntoBarrel ? !ani.IsPlaying(changeClip) : curTime >= actionDelay)
        {
            (ani.Owner.Active, Barrel.Active) = (false, true);
            EndEntrance();
        }
    }

    private void OpenBarrel()
    {
        isShowMouse = true;
        if (!Barrel.Active)
        {
            ani.Owner.Active = true;
            HandleMessage(EnemyState.Hurt);
            return;
        }
        Barrel.Active = false;
        if (isBarrelDead)
        {
            BurstWithMouse();
            return;
        }
        GoBackTo(preState);
        ani.Owner.Active = true;
        ani.Restart(appearClip);
        (enemyLogic as EnemyAttackBehaviour)?.Rearm();
        if (isPlayBombAni)
        {
            Show(bombEffect);
        }
    }

    private void BurstWithMouse()
    {
        enemyLogic.hp = 0;
        HideMark();
        LostCoin(isPrize ? prizeCoin : m_lostCoin);
        if (isPlayBombAni)
        {
            barrelBombAni.Owner.Active = true;
            barrelBombAni.Restart();
            Show(bombEffect);
        }
        HandleMessage(EnemyState.BarrelDead);
        MusicManager.instance?.PlayTouchEnemyDie(hurtSoundId);
        EnemyManager.Instance?.Refresh();
        PlayerControl.Instance?.PlayAttack();
        Lesson.End(this);
    }

    private void FadeBarrel()
    {
        if (!isBombDeadEffect)
        {
            if (barrelBombAni.IsPlaying())
            {
                return;
            }
            isBombDeadEffect = true;
            BarrelFade?.ShowDeadEffect();
        }
        if (BarrelFade is null || BarrelFade.UpdateDeadEffect())
        {
            Recycle();
        }
    }

    private void KeepMoving()
    {
        var clip = curState switch
        {
            EnemyState.Exit => exitClip,
            EnemyState.Run => runClip,
            EnemyState.Move => moveClip,
            _ => "",
        };
        if (clip != "" && !ani.IsPlaying())
        {
            ani.Play(clip);
        }
    }

    private bool IsHeroNear()
    {
        if (Hero is not { } hero || !hero.IsNear(Owner.Position, curSelfBombDis))
        {
            return false;
        }
        var lead = hero.LeadOf(Owner.Position);
        return HeroDistances.IsRunAfterLevel ? lead < 0 : lead > 0;
    }
}
