namespace Tumbleway.Game;

/// <summary>A gate that shows, the first time ever, that one swings to both sides behind it.</summary>
public abstract class TaughtGate : ModeGate
{
    private const float Swing = 0.2f;
    private const int SwingsToLearn = 3;

    public bool isTutorial { get; private set; }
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
            (curHoriz, shakeCount, isFirstBalance, isTutorial) = (Input.Horizontal, 0, false, true);
        }
        if (!IsEntrance)
        {
            EndLesson();
        }
    }

    protected override void Step()
    {
        if (!isTutorial || MathF.Abs(Input.Horizontal - curHoriz) <= Swing)
        {
            return;
        }
        (curHoriz, shakeCount) = (Input.Horizontal, shakeCount + 1);
        if (shakeCount >= SwingsToLearn)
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
