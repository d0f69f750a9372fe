namespace Tumbleway.Game;

/// <summary>An enemy's part in the lesson on slashing, where the hero waits until a whole group is beaten.</summary>
public sealed class EnemyLesson
{
    private bool hasBeenMarked;

    /// <summary>Slashing it counts; before the whole group is there it doesn't.</summary>
    public bool canTutorialSlide;

    public bool IsOn { get; private set; }

    public bool AllowsSlash => !IsOn || canTutorialSlide;

    /// <summary>While the hero waits, every enemy of the group is in reach, or nobody could go on.</summary>
    public bool IsHeroHeld => IsOn && PlayerControl.Instance is { isStopRun: true };

    public void Begin(EnemyBase enemy)
    {
        IsOn = GameHelper.isFromLoading && LevelModelManager.Instance is { isEnemyTutorial: true } && EnemyManager.Instance is not null;
        (canTutorialSlide, hasBeenMarked) = (false, false);
        if (IsOn)
        {
            EnemyManager.Instance!.JoinLesson(enemy);
        }
    }

    public void Mark(bool isMarked)
    {
        if (IsOn && isMarked && !hasBeenMarked)
        {
            hasBeenMarked = true;
            EnemyManager.Instance?.ShowTutorial();
        }
    }

    /// <summary>It is beaten, or has left in another way.</summary>
    public void End(EnemyBase enemy)
    {
        if (IsOn)
        {
            IsOn = false;
            EnemyManager.Instance?.LeaveLesson(enemy);
        }
    }
}
