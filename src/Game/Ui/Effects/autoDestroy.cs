namespace Tumbleway.Game;

/// <summary>Hides its object some seconds after it was shown.</summary>
public sealed class autoDestroy : Component
{
    public float t;

    /// <summary>Counts real time, also while the game is paused.</summary>
    public bool unTimescale;

    private float left;

    protected override void Activated() => left = t;

    protected override void Step()
    {
        left -= unTimescale ? Clock.StepLength : Clock.Delta;
        Owner.Active = left > 0;
    }
}
