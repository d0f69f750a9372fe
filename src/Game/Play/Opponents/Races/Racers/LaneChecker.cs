namespace Tumbleway.Game;

/// <summary>Steers along the lanes: a runner gets past what lies in its own, and otherwise makes for one with something worth having.</summary>
public abstract class LaneChecker : RacerSteering
{
    private const float ActionSeconds = 0.1f;

    /// <summary>Seconds that it looks ahead for something to have.</summary>
    public float AIWatchDistance = 1.4f;

    /// <summary>The chance to notice an obstacle in time, and to go for what it wants.</summary>
    public float AIHideObsProbably = 0.7f;
    public float AIFindPropProbably = 0.8f;

    private ObstacleComponent? answered;
    private float rest;
    private float untilWish;

    /// <summary>Seconds ahead at which its moves get it past what it sees.</summary>
    protected virtual float AnswerDistance => 0.33f;

    /// <summary>Seconds between two looks for something to have.</summary>
    protected virtual float ThinkingSeconds => 1;

    protected abstract bool IsWorthHaving(Hit hit);

    /// <summary>One look ahead, and what follows from it.</summary>
    public void checkRoadObstacle()
    {
        rest -= Clock.Delta;
        untilWish -= Clock.Delta;
        if (rest > 0)
        {
            return;
        }
        var speed = Runner.GetCurrentSpeed();
        if (LooksAlong(0, MathF.Max(1, speed * AnswerDistance), out var ahead) && ahead.Owner.GetInParents<ObstacleComponent>() is { aiType: AIType.普通 } obstacle)
        {
            if (obstacle != answered && Chance.Happens(AIHideObsProbably))
            {
                rest = ActionSeconds;
                GetPast(obstacle);
            }
            answered = obstacle;
        }
        else if (untilWish <= 0)
        {
            untilWish = ThinkingSeconds;
            GoForIt(speed * AIWatchDistance);
        }
    }

    private void GoForIt(float sight)
    {
        foreach (var side in (ReadOnlySpan<int>)[0, -1, 1])
        {
            if (Math.Abs(Runner.character.trackId + side) <= 1 && LooksAlong(side, sight, out var hit) && IsWorthHaving(hit)
                && Chance.Happens(AIFindPropProbably))
            {
                Turn(side);
                return;
            }
        }
    }
}
