namespace Tumbleway.Game;

/// <summary>The lesson on dodging what a rival throws: four times the run waits for the right swipe.</summary>
public sealed class PlebTutorial : Component
{
    private const string Key = "plebTutorial";

    public DataPlebTutorial[] m_listData = [];

    private int m_indexData = -1;
    private float heroSpeed;

    /// <summary>The run waits.</summary>
    public bool isPause { get; private set; }

    /// <summary>The lesson isn't over yet. The hero only answers when asked.</summary>
    public bool IsFirst { get; private set; }

    public Gesture AwaitedGesture { get; private set; } = Gesture.None;

    /// <summary>Null after the last step.</summary>
    public DataPlebTutorial? NextStep()
    {
        if (++m_indexData < m_listData.Length)
        {
            return m_listData[m_indexData];
        }
        IsFirst = false;
        PlayerUtils.Save(Key, false);
        return null;
    }

    public void OnPause(DataPlebTutorial step)
    {
        heroSpeed = PlayerControl.Instance?.currentSpeed ?? 0;
        (isPause, AwaitedGesture) = (true, step.gestrue);
        TutorialManager.instance?.ShowTutorial(step.gestrue, null);
    }

    public void OnResume()
    {
        (isPause, AwaitedGesture) = (false, Gesture.None);
        TutorialManager.instance?.hideCurTutorialTip();
        PlayerControl.Instance?.currentSpeed = heroSpeed;
        if (m_indexData >= m_listData.Length - 1)
        {
            // The last answer ends the lesson, whatever happens to the hero now.
            NextStep();
            PlebManager.Instance?.Current?.Throws.Begin();
        }
    }

    /// <summary>Whether the run waits at that throw of the present step.</summary>
    public bool isIndex(int attack, int call) =>
        m_listData.ElementAtOrDefault(m_indexData) is { } step && (step.index, step.indexCall) == (attack, call);

    protected override void Started() =>
        IsFirst = LevelModelManager.Instance is { isSpecialLevel: true } && PlayerUtils.GetBool(Key, true);
}
