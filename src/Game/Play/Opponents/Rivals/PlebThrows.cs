namespace Tumbleway.Game;

/// <summary>A rival's attacks: which comes when, and where what is thrown comes down.</summary>
public sealed class PlebThrows(PlebControl rival)
{
    /// <summary>The pools' first ids of opponents belong to others.</summary>
    private const int PoolOffset = 19;

    /// <summary>Seconds from the beginning of a swing to the throw.</summary>
    private const float SwingSeconds = 0.35f;

    private readonly List<EnemyThrowFromBoss> m_listEnemy = [];
    private BossCallInterval[] attackData = [];
    private int curAttackIndex;
    private float m_timeThrow;
    private int m_lastTrackID;
    private DataPlebTutorial? lesson;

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
        (curAttackIndex, m_timeThrow) = (0, 0);
        if (attackData is [])
        {
            Log.ErrorOnce($"Stage {rival.m_stateLast} of '{rival.Owner.Name}' has no attacks.");
        }
    }

    /// <summary>No attack starts until <see cref="Begin"/>, and what is on the road goes.</summary>
    public void Stop()
    {
        attackData = [];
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

        var attack = attackData[curAttackIndex];
        var before = m_timeThrow;
        m_timeThrow += Clock.Delta;
        if (before < attack.interval - SwingSeconds && m_timeThrow >= attack.interval - SwingSeconds)
        {
            rival.HeroAnimation?.SetTrigger("BossSkill");
        }
        if (m_timeThrow >= attack.interval)
        {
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
        MusicManager.PlayOneShotUI("bossThrow");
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
        var own = rival.Owner;
        var place = own.Position + own.Forward * thing.distance + own.Right * ((LaneOf(thing) - Lane) * rival.roadWidth - rival.running.Lanes.Offset
            + Lane * rival.roadWidth);
        thrown.Init(rival, thing, place with { Y = rival.RoadHeight }, thing == attackData[curAttackIndex].trackData[0] ? lesson : null);
    }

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
