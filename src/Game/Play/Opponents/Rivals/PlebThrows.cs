namespace Tumbleway.Game;

/// <summary>A rival's attacks: which comes when, and where what is thrown comes down.</summary>
public sealed class PlebThrows(PlebControl rival)
{
    /// <summary>The pools' first ids of opponents belong to others.</summary>
    private const int PoolOffset = 19;

    private const string SwingTag = "Skill";

    /// <summary>Who can't swing for so many seconds throws without.</summary>
    private const float LongestSwing = 2;

    private readonly List<EnemyThrowFromBoss> m_listEnemy = [];
    private BossCallInterval[] attackData = [];
    private int curAttackIndex;
    private float m_timeThrow;
    private int m_lastTrackID;
    private DataPlebTutorial? lesson;
    private BossCallInterval? swing;
    private float swingTime;
    private bool hasShownEffect;

    /// <summary>An attack has been announced, and leaves in a moment.</summary>
    public bool IsSwinging => swing is not null;

    private static PlebManager? Manager => PlebManager.Instance;

    /// <summary>What is on the road now.</summary>
    public IReadOnlyList<EnemyThrowFromBoss> Thrown => m_listEnemy;

    private int Lane
    {
        get => rival.character.trackId;
        set => rival.character.trackId = value;
    }

    /// <summary>Begins the next step of the lesson, or the stage's attacks.</summary>
    public void Begin()
    {
        lesson = Manager?.tutorial is { IsFirst: true } tutorial ? tutorial.NextStep() : null;
        var lists = Manager?.commonAttackList ?? [];
        attackData = lesson?.callInterval ?? lists.ElementAtOrDefault(Math.Min(rival.m_stateLast, lists.Length) - 1)?.ids ?? [];
        (curAttackIndex, m_timeThrow, swing) = (0, 0, null);
        if (attackData is [])
        {
            Log.ErrorOnce($"Stage {rival.m_stateLast} of '{rival.Owner.Name}' has no attacks.");
        }
    }

    /// <summary>No attack starts until <see cref="Begin"/>, and what is on the road goes.</summary>
    public void Stop()
    {
        (attackData, swing) = ([], null);
        Array.ForEach(rival.m_listEffectSkill, static effect => effect.obj?.Active = false);
        m_listEnemy.ForEach(thing => thing.OnRecycleNotClearList());
        m_listEnemy.Clear();
    }

    public void Forget(EnemyThrowFromBoss thing) => m_listEnemy.Remove(thing);

    public void Step()
    {
        if (attackData is [])
        {
            return;
        }
        if (curAttackIndex >= attackData.Length)
        {
            if (lesson is null)
            {
                curAttackIndex = 0;
            }
            else if (m_listEnemy.Count == 0)
            {
                Begin();
            }
            return;
        }

        if (swing is { } announced)
        {
            Swing(announced);
            return;
        }
        if (PlayerControl.Instance is { character.healthy.isInvincible: true })
        {
            // Who has just been hit comes round first.
            return;
        }
        var attack = attackData[curAttackIndex];
        if ((m_timeThrow += Clock.Delta) < attack.interval)
        {
            return;
        }
        var kind = KindOf(attack);
        if (kind is CommonBossThrowType.铃铛 or CommonBossThrowType.加速带)
        {
            Throw(attack);
            return;
        }
        (swing, swingTime, hasShownEffect) = (attack, 0, false);
        rival.HeroAnimation?.SetInteger("BossSkillID", (int)kind);
        rival.HeroAnimation?.SetTrigger("BossSkill");
    }

    /// <summary>A bell may come along with something; the swing is for that.</summary>
    private static CommonBossThrowType KindOf(BossCallInterval attack)
    {
        foreach (var thing in attack.trackData)
        {
            if (thing.throwType is not (CommonBossThrowType.铃铛 or CommonBossThrowType.加速带))
            {
                return thing.throwType;
            }
        }
        return CommonBossThrowType.铃铛;
    }

    /// <summary>Each kind of throw has its own swing and effect, and leaves at its own moment.</summary>
    private void Swing(BossCallInterval attack)
    {
        swingTime += Clock.Delta;
        var kind = (int)KindOf(attack);
        var clip = rival.HeroAnimation?.animator?.State ?? StateInfo.None;
        var progress = clip.Tag == SwingTag ? clip.Progress : 0;
        if (!hasShownEffect && rival.m_listEffectSkill.ElementAtOrDefault(kind) is { obj: { } effect } show
            && clip.Tag == SwingTag && progress >= show.delay)
        {
            hasShownEffect = true;
            effect.Active = true;
            CharacterControl.PlayEffect(effect);
        }
        var delays = rival.m_throwTimeDelay;
        if ((clip.Tag == SwingTag && progress >= (delays is [] ? 0 : delays[Math.Min(kind, delays.Length - 1)]))
            || swingTime > LongestSwing)
        {
            swing = null;
            Throw(attack);
        }
    }

    private void Throw(BossCallInterval attack)
    {
        m_lastTrackID = Lane;
        switch (attack.turnType)
        {
            case TypeTurn.Auto:
                rival.running.HandleSwipeAuto();
                break;
            case TypeTurn.Left or TypeTurn.Middle or TypeTurn.Right:
                Lane = attack.turnType - TypeTurn.Middle;
                break;
        }
        MusicManager.PlayVaried("bossThrow", attack.musicID);
        foreach (var thing in attack.trackData)
        {
            Throw(thing);
        }
        (m_timeThrow, curAttackIndex) = (0, curAttackIndex + 1);
    }

    private void Throw(CommonBossThrowTrackData thing)
    {
        if (SpawnManager.instance?.GetSpawnObject(SpawnType.小怪, PoolOffset + (int)thing.throwType)?.Get<EnemyThrowFromBoss>() is not { } thrown)
        {
            return;
        }
        m_listEnemy.Add(thrown);
        if (thrown.IsBell && rival.m_HP == rival.m_HPMax)
        {
            // Until the first has come back, nobody can know what they are for.
            PlebControl.Bar?.Call("RunIntoBells");
        }
        var lane = LaneOf(thing);
        var distance = thing.distance + rival.MissingLead;
        var place = rival.running.Lanes.PlaceIn(lane) + rival.running.groundMoveDirection * distance;
        thrown.Init(rival, thing, place with { Y = rival.RoadHeight }, lane, IsMarked(thing) ? lesson : null);
    }

    private bool IsMarked(CommonBossThrowTrackData thing) =>
        lesson is not null
            && Manager?.tutorial?.isIndex(curAttackIndex, Array.IndexOf(attackData[curAttackIndex].trackData, thing)) == true;

    private int LaneOf(CommonBossThrowTrackData thing)
    {
        var hero = PlayerControl.Instance?.character.trackId ?? 0;
        switch (thing.throwMode)
        {
            case ThrowMode.随机:
                return Chance.Range(-1, 2);
            case ThrowMode.与主角同道:
                return hero;
            case ThrowMode.与主角不同道:
                return Chance.Pick(hero switch { 1 => [0, -1], -1 => [0, 1], _ => new[] { -1, 1 } });
            case ThrowMode.与Boss同道:
                return Lane;
            case ThrowMode.与Boss上一路同道:
                return m_lastTrackID;
            case ThrowMode.指定并强制boss同道:
                m_lastTrackID = Lane;
                return Lane = thing.trackType;
            default:
                return thing.trackType;
        }
    }
}
