namespace Tumbleway.Engine.Desktop;

/// <summary>Turns the time that frames take into whole steps, sixty a second.</summary>
public sealed class StepPacer
{
    /// <summary>A display slower than this slows the game down instead of making it jump.</summary>
    public const int MaxStepsPerFrame = 5;

    /// <summary>A frame this close to a whole number of steps counts as that number, so that jitter neither skips nor doubles one.</summary>
    private const double Jitter = 0.1;

    private double owed;

    public int StepsFor(double frameSeconds)
    {
        var steps = frameSeconds * Clock.StepsPerSecond;
        var whole = Math.Round(steps);
        owed += whole > 0 && Math.Abs(steps - whole) < Jitter ? whole : steps;
        var due = (int)Math.Min(owed, MaxStepsPerFrame);
        owed %= 1;
        return due;
    }
}
