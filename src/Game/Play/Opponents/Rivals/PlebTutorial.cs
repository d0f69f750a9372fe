namespace Tumbleway.Game;

/// <summary>
/// The lesson on dodging what a rival throws: up to four times the run waits until the hero is out of its way. Whoever is that already has
/// learnt it.
/// </summary>
public sealed class PlebTutorial : Component
{
    private const string Key = "plebTutorial";

    public DataPlebTutorial[] m_listData = [];

    private int m_indexData = -1;

    /// <summary>The run waits until the hero has left this lane, whichever way. Null if a jump or a roll helps.</summary>
    private int? dangerousLane;

    /// <summary>The hero has got past the rope in that way. The next one asks for the other.</summary>
    private bool hasRolled;

    /// <summary>The run waits.</summary>
    public bool isPause { get; private set; }

    /// <summary>The lesson isn't over yet.</summary>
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

    /// <param name="lane">Where it comes down.</param>
    public void OnPause(DataPlebTutorial step, int lane)
    {
        if (TutorialManager.instance is not { } teacher || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        dangerousLane = step.gestrue is Gesture.Left or Gesture.Right ? lane : null;
        AwaitedGesture = (step.gestrue, lane) switch
        {
            (Gesture.Left, < 0) => Gesture.Right,
            (Gesture.Right, > 0) => Gesture.Left,
            (Gesture.Down, _) when hasRolled => Gesture.Up,
            _ => step.gestrue,
        };
        if (dangerousLane is null ? TutorialManager.HasBegun(AwaitedGesture) : hero.character.trackId != lane)
        {
            Learn();
            return;
        }
        PlebControl.Bar?.HideWarning();
        isPause = true;
        teacher.ShowTutorial(AwaitedGesture, null);

        // What comes stands still at once, too.
        hero.speed = 0;
    }

    /// <summary>Whether that gets the hero past what the run waits for, also if something else was asked for.</summary>
    public bool IsAnsweredBy(SwipeDir swipe) => swipe.Answers(AwaitedGesture) || (dangerousLane is null && swipe is SwipeDir.Up or SwipeDir.Down);

    public void OnResume(SwipeDir answer = SwipeDir.None)
    {
        hasRolled |= answer == SwipeDir.Down;
        (isPause, AwaitedGesture) = (false, Gesture.None);
        TutorialManager.instance?.Release();
        PlayerControl.Instance?.speed = PlayerControl.Instance.currentSpeed;
        Learn();
    }

    /// <summary>Whether the run waits at that throw of the present step.</summary>
    public bool isIndex(int attack, int call) =>
        m_listData.ElementAtOrDefault(m_indexData) is { } step && (step.index, step.indexCall) == (attack, call);

    protected override void Step()
    {
        if (isPause && dangerousLane is { } lane && PlayerControl.Instance is { } hero && hero.character.trackId != lane)
        {
            OnResume();
        }
    }

    protected override void Started() =>
        IsFirst = LevelModelManager.Instance is { isSpecialLevel: true } && PlayerUtils.GetBool(Key, true);

    /// <summary>The last answer ends the lesson, whatever happens to the hero now.</summary>
    private void Learn()
    {
        if (m_indexData >= m_listData.Length - 1)
        {
            NextStep();
            PlebManager.Instance?.Current?.Throws.Begin();
        }
    }
}
