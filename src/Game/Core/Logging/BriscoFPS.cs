using System.Diagnostics;

namespace Tumbleway.Game;

/// <summary>Shows the frames drawn in a second. Four quick taps on it bring up buttons for the speed of time.</summary>
public sealed class BriscoFPS : Component
{
    private const float CountedSeconds = 0.5f;
    private const float QuickTapSeconds = 0.5f;
    private const int QuickTapsToSwitch = 3;

    public Label Figure = null!;
    public LayoutRect TapZone = null!;
    public SceneObject SpeedButtons = null!;

    private long countingSince = Stopwatch.GetTimestamp();
    private long framesBefore = Clock.FrameCount;
    private int touchNum;
    private float lastTap = float.NegativeInfinity;

    public bool speedBln => SpeedButtons.Active;

    public string GetSpeedLab() => speedBln ? $"\nTS:{Clock.Scale}" : "";

    public void SetSpeed(float scale) => Clock.Scale = scale;

    protected override void Step()
    {
        if (Stopwatch.GetElapsedTime(countingSince).TotalSeconds is >= CountedSeconds and var seconds)
        {
            Figure.SetNumber((int)Math.Round((Clock.FrameCount - framesBefore) / seconds), prefix: "FPS:");
            (framesBefore, countingSince) = (Clock.FrameCount, Stopwatch.GetTimestamp());
        }

        if (Input.WasPointerPressed)
        {
            CountTap(TapZone.CanvasBounds.Contains(PointerRouter.Position));
        }
    }

    // The first tap after a pause only starts the timing.
    private void CountTap(bool isInZone)
    {
        var isQuick = Clock.RealTime - lastTap <= QuickTapSeconds;
        lastTap = Clock.RealTime;
        if (!isQuick)
        {
            return;
        }

        touchNum = isInZone ? touchNum + 1 : 0;
        if (touchNum == QuickTapsToSwitch)
        {
            touchNum = 0;
            SpeedButtons.Active = !speedBln;
        }
    }
}
