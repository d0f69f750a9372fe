namespace Tumbleway.Game;

/// <summary>
/// Where the hero stops and holds out. It lets in the enemies, obstacles, cameras and lines of its plan as their times come, and the
/// hero runs on when all is over, or when an enemy on which everything depends is gone. It may also only halt the hero for a while.
/// </summary>
public sealed class DefendEnemyStop : PlanMarker<DefendEnemyStopData>
{
    private const float Width = 5;

    private readonly List<EnemyControl> waiting = [];
    private readonly List<EnemyBase> enemyList = [];
    private readonly List<DefendEnemyObstacle> obstacles = [];
    private readonly List<CameraParameterRecorder> cameras = [];
    private readonly List<StoryControl> stories = [];
    private float curTime;
    private float stopTimer;
    private bool isTimeLocked;

    public static DefendEnemyStop? Current { get; private set; }

    /// <summary>The hero has reached it.</summary>
    public bool isPlayerStop { get; private set; }

    /// <summary>It is over.</summary>
    public bool isPause { get; private set; }

    public int EnemiesLeft => waiting.Count + enemyList.Count;

    private DefendEnemyStopData record => GetData() ?? (field ??= new());
    private bool IsPending => EnemiesLeft + obstacles.Count + cameras.Count + stories.Count > 0;

    /// <summary>Lets the hero run on, whatever is still to come.</summary>
    public void Release()
    {
        if (!isPlayerStop || isPause)
        {
            return;
        }
        isPause = true;
        Current = Current == this ? null : Current;
        if (PlayerControl.Instance is { } hero)
        {
            hero.isDefendEnemyStop = false;
            // The skill lets the hero run on when its show is over.
            if (SkillManager.Instance is not { } skills || !skills.IsPushSkillUseCamera())
            {
                HeroHold.RunOn(hero);
            }
        }
    }

    protected override void Activated()
    {
        (isPlayerStop, isPause, stopTimer) = (false, false, 0);
        waiting.Clear();
        enemyList.Clear();
        obstacles.Clear();
        cameras.Clear();
        stories.Clear();
    }

    protected override void Deactivated()
    {
        Current = Current == this ? null : Current;
        if (isPlayerStop && !isPause)
        {
            isPause = true;
            PlayerControl.Instance?.isDefendEnemyStop = false;
            if (PlayerControl.Instance is { IfDie: false } hero && Master.GameState is GameState.Running or GameState.Pause)
            {
                HeroHold.RunOn(hero); // nobody else would, once its piece of the road has gone
            }
        }
    }

    protected override void Step()
    {
        if (!Master.IsGameRun || isPause || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        if (!isPlayerStop)
        {
            var lead = hero.Owner.LeadOf(Owner.Position);
            if (lead <= 0 && hero.Owner.IsNear(Owner.Position, Width))
            {
                Stop(hero, lead);
            }
        }
        else if (record.justStopPlayer)
        {
            if (stopTimer > 0 && (stopTimer -= Clock.Delta) <= 0)
            {
                Release();
            }
        }
        else if (IsPending || SkillManager.Instance is { isMechSkill: true })
        {
            GoOn();
        }
        else
        {
            Release();
        }
    }

    private void Stop(PlayerControl hero, float lead)
    {
        (isPlayerStop, isTimeLocked, curTime, stopTimer) = (true, false, 0, record.stopPlayerTime);
        var waitsForBoss = record is { justStopPlayer: true, stopPlayerTime: 0 };
        if (waitsForBoss && !BossManager.IsBossInPlay)
        {
            isPause = true;
            return;
        }
        (Current, hero.isDefendEnemyStop) = (this, true);
        hero.ResetPosition(hero.Owner.Position + hero.Owner.Forward * lead);
        hero.StopRun();
        if (!HeroDistances.IsRunAfterLevel)
        {
            HeroHold.SetStanding(hero, true);
        }
        if (!record.justStopPlayer)
        {
            Gather();
        }
    }

    private void Gather()
    {
        if (Owner.Parent?.Get<ObstacleGroup>() is not { } plan)
        {
            return;
        }
        waiting.AddRange(plan.enemys.Where(marker => marker is { defendEnemyData: not null, isCreated: false } && IsInReach(marker)));
        waiting.Sort(static (a, b) => a.defendEnemyData!.appearTime.CompareTo(b.defendEnemyData!.appearTime));
        obstacles.AddRange(plan.defendEnemyObstacle.Where(obstacle => !obstacle.isCreated && IsInReach(obstacle)));
        cameras.AddRange(plan.cameraParmRecord.Where(static camera => camera.isTimeTrigger));
        stories.AddRange(plan.storyControl.Where(static story => story.openTimeTrigger));
    }

    private bool IsInReach(Component thing) => Vector3.Distance(thing.Owner.Position, Owner.Position) <= record.distance;

    /// <summary>The clock rests while an enemy must first be beaten, and while there are enough of them.</summary>
    private void GoOn()
    {
        isTimeLocked &= enemyList.Count > 0;
        if (isTimeLocked || (waiting.Count > 0 && enemyList.Count >= record.maxEnemyCount))
        {
            return;
        }
        curTime += Clock.Delta;
        while (waiting is [var next, ..] && next.defendEnemyData!.appearTime <= curTime
            && enemyList.Count < record.maxEnemyCount && !isTimeLocked)
        {
            waiting.RemoveAt(0);
            if (next.CreateEnemy(RemoveEnemyEvt) is { Owner.Active: true } enemy)
            {
                enemyList.Add(enemy);
                isTimeLocked = next.defendEnemyData.isTimeLocked;
            }
        }
        TakeDue(obstacles, static obstacle => obstacle.appearTime, static obstacle => obstacle.OnStart());
        TakeDue(cameras, static camera => camera.appearTime, static camera => camera.UpdateCameraParameter());
        TakeDue(stories, static story => story.time, static story => story.ShowStory());
    }

    private void TakeDue<T>(List<T> things, Func<T, float> timeOf, Action<T> start)
    {
        for (var i = things.Count - 1; i >= 0; i--)
        {
            if (timeOf(things[i]) <= curTime)
            {
                var due = things[i];
                things.RemoveAt(i);
                start(due);
            }
        }
    }

    private void RemoveEnemyEvt(EnemyBase enemy)
    {
        enemyList.Remove(enemy);
        if (enemy.needStopDefendWhenDie && !isPause)
        {
            waiting.Clear();
            EnemyManager.Instance?.ClearEnemy();
            Release();
        }
    }
}
