namespace Tumbleway.Game;

/// <summary>
/// Whoever taps on the road again and again, and has never dragged there, is shown once more how a hand steers. The run goes on.
/// </summary>
public sealed class DragReminder : Component
{
    private const string DragKey = "HasDraggedOnRoad";
    private const string TimesKey = "TimesRemindedOfDrag";
    private const int TapsInVain = 3;
    private const int MostTimes = 2;
    private const float Seconds = 3.5f;

    private int taps;

    /// <summary>A finger is down, and hasn't steered yet. A drag steers before it lifts.</summary>
    private bool isBegun;

    private SceneObject? hint;

    /// <summary>A finger has left the road where it came down, which moves nobody.</summary>
    public static bool WasRoadTapped =>
        Input.WasPointerReleased && !PointerRouter.PressBeganOnInterface && PlayerControl.Instance is { currentSwipe: { } tap } hero
        && hero.AnalyzeSwipe(tap with { end = Input.PointerPosition }) is SwipeDir.Middle or SwipeDir.None;

    private TutorialUI Lessons => Owner.Require<TutorialUI>();

    private static bool IsSteering => Master.IsGameRun && TutorialManager.instance is { IsTutorial: false, isShowUI: false }
        && PlayerControl.Instance is { isDirKey: true, isBalanceShift: false };

    protected override void Activated() => (taps, hint) = (0, null);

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
        else if (WasRoadTapped && ++taps >= TapsInVain && Lessons.cur is null && PlayerUtils.GetInt(TimesKey) < MostTimes)
        {
            Remind();
        }
    }

    private void Remind()
    {
        taps = 0;
        PlayerUtils.Save(TimesKey, PlayerUtils.GetInt(TimesKey) + 1);
        var gesture = PlayerControl.Instance!.character.trackId > 0 ? Gesture.Left : Gesture.Right;
        Lessons.Show(gesture);
        hint = Lessons.cur;
        hint!.Require<LateHint>().Insist();
        TutorialManager.Sound(gesture);
        this.CallAfter(Seconds, End);
    }

    private void End()
    {
        this.CancelCall(nameof(End));
        if (hint is not null && Lessons.cur == hint)
        {
            Lessons.Hide();
        }
        hint = null;
    }
}
