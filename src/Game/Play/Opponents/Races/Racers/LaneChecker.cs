namespace Tumbleway.Game;

/// <summary>
/// Steers along the lanes. Each look goes down all three: a runner gets past what lies in its own, and otherwise makes for one with
/// something worth having, lane by lane.
/// </summary>
public abstract class LaneChecker : RacerSteering
{
    private const float ActionSeconds = 0.1f;
    private const float LeastSight = 1;
    private const int Percent = 100;

    /// <summary>Seconds that it looks ahead.</summary>
    public float AIWatchDistance = 0.7f;

    /// <summary>The chance in a hundred to notice an obstacle in time, and to go for what it wants.</summary>
    public int AIHideObsProbably = 80;
    public int AIFindPropProbably = 80;

    /// <summary>Obstacles that are props are worth having, too.</summary>
    public bool autoFindProp = true;

    private ObstacleComponent? answered;
    private int? targetPath;
    private float rest;

    protected abstract bool IsWorthHaving(Hit hit);

    /// <summary>One look ahead, and what follows from it.</summary>
    public void checkRoadObstacle()
    {
        if ((rest -= Clock.Delta) > 0)
        {
            return;
        }
        if (targetPath is not null)
        {
            GoOn();
            return;
        }
        var sight = MathF.Max(LeastSight, Runner.GetCurrentSpeed() * AIWatchDistance);
        var seesSomething = LooksAlong(0, sight, out var ahead);
        if (seesSomething)
        {
            FollowSign(ahead);
        }
        if (seesSomething && ahead.Owner.GetInParents<ObstacleComponent>() is { aiType: AIType.普通 } obstacle)
        {
            if (obstacle != answered && Chance.Range(0, Percent) <= AIHideObsProbably)
            {
                rest = ActionSeconds;
                GetPast(obstacle);
            }
            answered = obstacle;
        }
        else if (FindTarget(sight) is { } lane)
        {
            targetPath = Chance.Range(0, Percent) <= AIFindPropProbably ? lane : null;
            rest = ActionSeconds;
            GoOn();
        }
    }

    /// <summary>A box with money comes first, if its roll says so.</summary>
    private int? FindTarget(float sight)
    {
        int? found = null;
        for (var lane = -1; lane <= 1; lane++)
        {
            if (!LooksAlong(lane - Runner.character.trackId, sight, out var hit))
            {
                continue;
            }
            if (hit.Owner.GetInParents<BaseBuffProp>() is { isReward: true, isRandomRate: true })
            {
                return lane;
            }
            if (IsWorthHaving(hit) || (autoFindProp && hit.Owner.GetInParents<ObstacleComponent>() is { aiType: AIType.道具 }))
            {
                found ??= lane;
            }
        }
        return found;
    }

    /// <summary>A lane that lies further away is reached in two steps.</summary>
    private void GoOn()
    {
        if (targetPath is not { } lane || lane == Runner.character.trackId)
        {
            targetPath = null;
            return;
        }
        rest = ActionSeconds;
        Turn(lane - Runner.character.trackId);
    }
}
