namespace Tumbleway.Game;

/// <summary>A note of the kill streak.</summary>
[Inline]
public sealed class EnemyDeadSoundData
{
    public int count;
    [ClipOf("killEnemy")] public int soundId;
}

/// <summary>What concerns all enemies of a scene: their reach, the notes of a streak, and the lesson on slashing.</summary>
public sealed class EnemyManager : OnlyOne<EnemyManager>
{
    /// <summary>An enemy can be slashed within this distance of the hero.</summary>
    public float maxAttackDistance = 50;

    /// <summary>Whether enemies can hurt the hero.</summary>
    public bool IsPlayerHurt = true;

    public float clearEnemyDistance = 50;

    /// <summary>The sizes of the lesson's groups, in order.</summary>
    public int[] enemyTutorialCount = [];

    /// <summary>How far before a group the hero stops, so that one sees whom to slash.</summary>
    public float lessonDistance = 18;

    /// <summary>Seconds after which a group that nobody slashes loses interest, so that the run can go on.</summary>
    public float lessonPatience = 25;

    /// <summary>After so many the notes begin anew.</summary>
    public int maxEnemyDeadCount = 10;
    public EnemyDeadSoundData[] enemyDeadSoundData = [];

    private bool isGroupComplete;
    private float heldTime;

    public static EnemyManager? Instance => instance;

    /// <summary>Of the present group, those on the road.</summary>
    public List<EnemyBase> enemyTutorialList { get; } = [];

    public int tutorialIndex { get; private set; }
    public int enemyDeadCount { get; private set; }

    public bool CheckTutorialEnd => tutorialIndex >= enemyTutorialCount.Length;

    private bool IsGroupHere => !CheckTutorialEnd && enemyTutorialList.Count >= enemyTutorialCount[tutorialIndex];

    /// <summary>One more is beaten.</summary>
    public void Refresh()
    {
        enemyDeadCount = enemyDeadCount >= maxEnemyDeadCount ? 1 : enemyDeadCount + 1;
        foreach (var note in enemyDeadSoundData)
        {
            if (note.count == enemyDeadCount)
            {
                MusicManager.instance?.PlayKillEnemy(note.soundId);
                break;
            }
        }
    }

    /// <summary>Beats all enemies round the hero.</summary>
    public void ClearEnemy()
    {
        if (PlayerControl.Instance is { } hero)
        {
            // The fall of one may clear the rest.
            foreach (var shape in Probe.InSphere(hero.Owner.Position, clearEnemyDistance, [], Layer.Enemy))
            {
                ClearAEnemy(shape);
            }
        }
    }

    /// <summary>Whoever is still there leaves unseen, as the picture changes.</summary>
    public void SendAway() => World.All<EnemyBase>().ForEach(static enemy => enemy.Recycle());

    public void ClearAEnemy(Shape shape)
    {
        if (shape.Owner.GetInParents<EnemyBase>() is not { } enemy)
        {
            shape.Owner.SendUpwards("OnCleared");
        }
        else if (enemy is { IsAlive: true } && enemy.IsHurtEnabled() && !enemy.BreaksOpen())
        {
            enemy.EnemyHurt(enemy.enemyLogic.hp, isLeft: Chance.Happens(0.5f));
        }
    }

    public void JoinLesson(EnemyBase enemy)
    {
        enemyTutorialList.Add(enemy);
        isGroupComplete |= IsGroupHere;
        heldTime = 0;
    }

    public void LeaveLesson(EnemyBase enemy)
    {
        if (!enemyTutorialList.Remove(enemy) || !isGroupComplete || enemyTutorialList.Count > 0)
        {
            return;
        }
        (isGroupComplete, tutorialIndex) = (false, tutorialIndex + 1);
        GameRunEnemyUI.instance.OrNull()?.Hide();
        if (PlayerControl.Instance is { isStopRun: true, isDefendEnemyStop: false } hero)
        {
            HeroHold.RunOn(hero);
        }
        if (CheckTutorialEnd)
        {
            TutorialManager.instance?.IsEnemyTutorial = false;
            LevelModelManager.Instance?.isEnemyTutorial = false;
        }
    }

    /// <summary>From now on the group can be slashed.</summary>
    public void ShowTutorial()
    {
        if (IsGroupHere)
        {
            enemyTutorialList.ForEach(static enemy => enemy.Lesson.canTutorialSlide = true);
        }
    }

    /// <summary>Once a whole group is there, the hero stops before it, and a finger swings over it until it is beaten.</summary>
    protected override void LateStep()
    {
        if (!isGroupComplete || enemyTutorialList.Count == 0 || !Master.IsGameRun || Camera.Main is not { } camera
            || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        var middle = enemyTutorialList.Aggregate(Vector3.Zero, static (sum, enemy) => sum + enemy.slideCollider.Bounds.Centre);
        middle /= enemyTutorialList.Count;
        if (hero.Owner.LeadOf(middle) > lessonDistance)
        {
            return;
        }
        if (!hero.isStopRun && LevelModelManager.Instance is { IsEnemyLevel: true })
        {
            hero.StopRun();
            HeroHold.SetStanding(hero, true);
        }
        if ((heldTime += Clock.Delta) > lessonPatience)
        {
            ClearEnemy();
            return;
        }
        GameRunEnemyUI.instance.OrNull()?.Show([camera.WorldToScreen(middle).XY]);
    }
}
