namespace Tumbleway.Game;

/// <summary>Has what a run has won noted every half minute, so that a crash or an empty battery costs no more than that.</summary>
public sealed class RunKeeper : Component
{
    private const float Interval = 30;

    private float nextNote = Interval;

    protected override void Step()
    {
        if (Clock.RealTime >= nextNote)
        {
            nextNote = Clock.RealTime + Interval;
            RunSettlement.Keep();
        }
    }
}
