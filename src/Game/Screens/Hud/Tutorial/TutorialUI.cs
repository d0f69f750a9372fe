namespace Tumbleway.Game;

/// <summary>Shows the gesture that the tutorial waits for, one at a time, and its remarks.</summary>
public sealed class TutorialUI : AutoFitLanguage, IPreviewed
{
    private const float PraiseSeconds = 0.9f;

    [Names<LangVersionItem>] private static readonly string[] Praises = ["PraiseGreat", "PraiseSuper", "PraiseYippee", "PraisePerfect"];

    public SceneObject leftPanel = null!;
    public SceneObject rightPanel = null!;
    public SceneObject upPanel = null!;
    public SceneObject downPanel = null!;
    public SceneObject riderPanel = null!;

    /// <summary>The same two swipes in a mech, where they mean something else.</summary>
    public SceneObject StandPanel = null!;
    public SceneObject DrivePanel = null!;

    /// <summary>A slingshot's two: down pulls it back, up lets go.</summary>
    public SceneObject pullPanel = null!;
    public SceneObject letGoPanel = null!;

    public SceneObject darkPanel = null!;
    public Label contentLabel = null!;
    public Label Praise = null!;

    private int lessonsLearnt;

    /// <summary>The hint that is shown.</summary>
    public SceneObject? cur { get; private set; }

    public bool showClick { get; private set; }

    public bool IsSpeaking => Bubble.IsActiveInWorld;

    private static bool IsMechLesson => PlayerControl.Instance is { isMechaSkillTutorial: true };

    private SceneObject Bubble => contentLabel.Owner.Parent!;

    public void Hide()
    {
        foreach (var hint in (ReadOnlySpan<SceneObject>)[leftPanel, rightPanel, upPanel, downPanel, riderPanel, StandPanel, DrivePanel, pullPanel, letGoPanel, darkPanel])
        {
            hint.Active = false;
        }
        cur = null;
    }

    /// <summary>A hint stays until it is followed, whatever duration is given.</summary>
    public void ShowWithDuration(Gesture id, SceneObject? clickTarget, float duration) => Show(id);

    public void Show(Gesture id)
    {
        Hide();
        Action? show = id switch
        {
            Gesture.Left => ShowLeft,
            Gesture.Right => ShowRight,
            Gesture.Up when IsMechLesson => () => Add(StandPanel),
            Gesture.Down when IsMechLesson => () => Add(DrivePanel),
            Gesture.Up => ShowUp,
            Gesture.Down => ShowDown,
            Gesture.Slingshot_1 => () => ShowSlingshot(1),
            Gesture.SlingShot_2 => () => ShowSlingshot(2),
            Gesture.Click => ShowClick,
            Gesture.Dark => ShowDark,
            Gesture.River => ShowRiver,
            _ => null,
        };
        show?.Invoke();
    }

    // Unlike Show, these leave the other hints as they are.
    public void ShowLeft() => Add(leftPanel);
    public void ShowRight() => Add(rightPanel);
    public void ShowUp() => Add(upPanel);
    public void ShowDown() => Add(downPanel);
    public void ShowDark() => Add(darkPanel);
    public void ShowRiver() => Add(riderPanel);
    public void ShowClick() => showClick = true;

    /// <summary>A slingshot is pulled down in step 1 and let go in step 2.</summary>
    public void ShowSlingshot(int step)
    {
        if (step is 1 or 2)
        {
            Add(step == 1 ? pullPanel : letGoPanel);
        }
    }

    /// <summary>Shows the gesture once more, and large.</summary>
    public void Insist()
    {
        if (GestureOf(cur) is { } gesture)
        {
            cur!.Require<LateHint>().Insist();
            TutorialManager.Sound(gesture);
        }
    }

    /// <summary>The player has done what the hint asked for.</summary>
    public void Cheer()
    {
        Praise.Text = GameHelper.GetStrByKey(Praises[lessonsLearnt++ % Praises.Length]);
        Praise.Owner.Active = false;
        Praise.Owner.Active = true;
        MusicManager.PlayOneShotUI("powerUp");
        this.CancelCall(nameof(EndCheer));
        this.CallAfter(PraiseSeconds, EndCheer);
    }

    public void ShowTip(string tipString, float time)
    {
        UIManager.instance.Tips.HoldBack();
        contentLabel.Text = tipString;
        Bubble.Active = true;
        this.CancelCall(nameof(HideTip));
        this.CallAfter(time, HideTip);
    }

    /// <summary>The back key pauses, as it does without a tutorial.</summary>
    public void OnClose() => GameRunUI.instance.OrNull()?.OnClose();

    void IPreviewed.Preview() => Show(Gesture.Left);

    /// <summary>A tap steers nobody, as on the road: whoever tries one while the road waits sees the drag large.</summary>
    protected override void Step()
    {
        if (DragReminder.WasRoadTapped && TutorialManager.instance is { isShowUI: true })
        {
            Insist();
        }
    }

    protected override void Activated()
    {
        showClick = false;
        Hide();
        HideTip();
        EndCheer();
    }

    private Gesture? GestureOf(SceneObject? hint) =>
        hint is null ? null
        : hint == leftPanel ? Gesture.Left
        : hint == rightPanel ? Gesture.Right
        : hint == upPanel || hint == StandPanel || hint == letGoPanel ? Gesture.Up
        : hint == downPanel || hint == DrivePanel || hint == pullPanel ? Gesture.Down
        : null;

    private void Add(SceneObject hint) => (cur, hint.Active) = (hint, true);

    private void EndCheer() => Praise.Owner.Active = false;

    private void HideTip() => Bubble.Active = false;
}
