namespace Tumbleway.Game;

/// <summary>
/// Whoever taps on the road again and again, and has never dragged there, is shown once a run how a hand steers. The run goes on, and the hero
/// stays in sight.
/// </summary>
public sealed class DragReminder : Component
{
    private const string DragKey = "HasDraggedOnRoad";
    private const int TapsInVain = 3;
    private const float Seconds = 3.5f;

    private int taps;
    private bool hasReminded;

    /// <summary>A finger is down, and hasn't steered yet. A drag steers before it lifts.</summary>
    private bool isBegun;

    private SceneObject? hint;

    /// <summary>A finger has left the road where it came down, which moves nobody.</summary>
    public static bool WasRoadTapped =>
        Input.WasPointerReleased && !PointerRouter.PressBeganOnInterface && PlayerControl.Instance is { currentSwipe: { } tap } hero
        && hero.AnalyzeSwipe(tap with { end = Input.PointerPosition }) is SwipeDir.Middle or SwipeDir.None;

    /// <summary>Not there in the runs of who has learnt all.</summary>
    private static TutorialUI? Lessons =>
        UIManager.instance.GetPanel(PanelNames.TutorialPanel) is { Active: true } panel ? panel.Get<TutorialUI>() : null;

    private static bool IsSteering => Master.IsGameRun && TutorialManager.instance is { IsTutorial: false, isShowUI: false }
        && PlayerControl.Instance is { isDirKey: true, isBalanceShift: false };

    protected override void Activated() => (taps, hasReminded, hint) = (0, false, null);

    protected override void Step()
    {
        var wasBegun = isBegun;
        isBegun = PlayerControl.Instance is { currentSwipe: not null };
        if (!IsSteering || PlayerUtils.GetBool(DragKey))
        {
            return;
        }
        if (wasBegun && !isBegun && Input.IsPointerDown)
        {
            PlayerUtils.Save(DragKey, true);
            End();
        }
        else if (RunnerInput.IsKeyPressed)
        {
            taps = 0;
        }
        else if (WasRoadTapped && ++taps >= TapsInVain && Lessons?.cur is null && !hasReminded)
        {
            Remind();
        }
    }

    private void Remind()
    {
        hasReminded = true;
        if (Lessons is null)
        {
            RunScreens.ShowTutorialPanel();
        }
        if (Lessons is { } lessons)
        {
            var gesture = PlayerControl.Instance!.character.trackId > 0 ? Gesture.Left : Gesture.Right;
            lessons.Show(gesture);
            hint = lessons.cur;
            hint?.Require<LateHint>().Tell();
            TutorialManager.Sound(gesture);
            this.CallAfter(Seconds, End);
        }
    }

    private void End()
    {
        this.CancelCall(nameof(End));
        if (hint is not null && Lessons is { } lessons && lessons.cur == hint)
        {
            lessons.Hide();
        }
        hint = null;
    }
}
