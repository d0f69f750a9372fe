namespace Tumbleway.Engine.Desktop;

/// <summary>Turns the time that frames take into whole steps, sixty a second.</summary>
public sealed class StepPacer
{
    /// <summary>A display slower than this slows the game down instead of making it jump.</summary>
    public const int MaxStepsPerFrame = 5;

    /// <summary>Steps that the game may be ahead or behind, so that uneven frames neither skip nor double one.</summary>
    private const double Slack = 0.75;

    private double owed;

    /// <param name="catchesUp">The steps that a long frame has no room for are taken in the next frames, not dropped.</param>
    public int StepsFor(double frameSeconds, bool catchesUp = false)
    {
        var passed = frameSeconds * Clock.StepsPerSecond;
        if (!catchesUp)
        {
            (passed, owed) = (Math.Min(passed, MaxStepsPerFrame), Math.Min(owed, Slack));
        }

        owed += passed;
        var usual = Math.Round(passed);
        var due = (int)Math.Clamp(Math.Abs(owed - usual) < Slack ? usual : Math.Round(owed), 0, MaxStepsPerFrame);
        owed -= due;
        return due;
    }
}
