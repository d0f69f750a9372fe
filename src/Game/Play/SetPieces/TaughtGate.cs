namespace Tumbleway.Game;

/// <summary>A gate that shows, the first time ever, that one swings to both sides behind it.</summary>
public abstract class TaughtGate : ModeGate
{
    private const int SwingsToLearn = 2;

    /// <summary>The words stand before the road, so they leave even if nobody follows them.</summary>
    private const float LongestSeconds = 4;

    private float endsAt;

    public bool isTutorial { get; private set; }

    /// <summary>The lane that the hero was in last, which keys and swipes change alike.</summary>
    public float curHoriz { get; private set; }

    public int shakeCount { get; private set; }

    /// <summary>Whether nobody has been taught yet.</summary>
    public bool isFirstBalance
    {
        get => PlayerUtils.GetInt(LessonKey) == 0;
        set => PlayerUtils.Save(LessonKey, value ? 0 : 1);
    }

    protected abstract string LessonKey { get; }

    protected override void Switch(PlayerControl hero)
    {
        if (isFirstBalance && TutorialManager.instance is { } tutorial)
        {
            tutorial.ShowHint(Gesture.River);
            (curHoriz, shakeCount, isFirstBalance, isTutorial) = (hero.character.trackId, 0, false, true);
            endsAt = Clock.Time + LongestSeconds;
        }
        if (!IsEntrance)
        {
            EndLesson();
        }
    }

    protected override void Step()
    {
        if (!isTutorial || PlayerControl.Instance is not { character.trackId: var lane })
        {
            return;
        }
        (curHoriz, shakeCount) = (lane, shakeCount + (lane == curHoriz ? 0 : 1));
        if (shakeCount >= SwingsToLearn || Clock.Time >= endsAt)
        {
            EndLesson();
        }
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        if (isTutorial)
        {
            EndLesson();
        }
    }

    private void EndLesson()
    {
        isTutorial = false;
        TutorialManager.instance?.hideCurTutorialTip();
    }
}
