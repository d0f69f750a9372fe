namespace Tumbleway.Engine.Desktop;

/// <summary>Lowers the quality level when frames stay slow. Single slow frames, such as those of loading, don't count.</summary>
public sealed class QualityGovernor
{
    /// <summary>Slower than a display that shows thirty frames a second would make them.</summary>
    private const double SlowFrame = 1 / 27.0;

    private const int Patience = 60;

    private int slowFrames;

    public void NoteFrame(double seconds)
    {
        slowFrames = Math.Max(0, slowFrames + (seconds > SlowFrame ? 1 : -1));
        if (slowFrames >= Patience && Quality.Level > QualityLevel.Low)
        {
            Quality.Level--;
            slowFrames = 0;
        }
    }
}
