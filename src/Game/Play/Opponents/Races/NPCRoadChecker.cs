namespace Tumbleway.Game;

/// <summary>Steers a racer of a race with props: it gets past what lies in its lane, and otherwise makes for a box.</summary>
public sealed class NPCRoadChecker : RacerSteering
{
    private const float ActionSeconds = 0.1f;
    private const float ThinkingSeconds = 1;

    /// <summary>Seconds ahead at which a jump clears what one sees.</summary>
    private const float AnswerDistance = 0.33f;

    /// <summary>Seconds that it looks ahead for boxes.</summary>
    public float AIWatchDistance = 1.4f;

    /// <summary>The chance to notice an obstacle in time, and to go for a box.</summary>
    public float AIHideObsProbably = 0.7f;
    public float AIFindPropProbably = 0.8f;

    private ObstacleComponent? answered;
    private float rest;
    private float untilWish;

    protected override void LateStep()
    {
        rest -= Clock.Delta;
        untilWish -= Clock.Delta;
        if (!Master.IsGameRun || rest > 0)
        {
            return;
        }
        KeepClear();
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
            GoForBox(speed * AIWatchDistance);
        }
    }

    private void GoForBox(float sight)
    {
        foreach (var side in (ReadOnlySpan<int>)[0, -1, 1])
        {
            if (Math.Abs(Runner.character.trackId + side) <= 1 && LooksAlong(side, sight, out var hit)
                && hit.Owner.GetInParents<BaseBuffProp>() is not null && Chance.Happens(AIFindPropProbably))
            {
                Turn(side);
                return;
            }
        }
    }
}
