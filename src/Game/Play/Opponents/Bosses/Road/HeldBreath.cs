namespace Tumbleway.Game;

/// <summary>After a boss's last blow time nearly stands still, for a moment of real time.</summary>
internal sealed class HeldBreath
{
    private float left;

    public bool IsHeld => left > 0;

    public void Begin(float timescale, float seconds) => (Clock.Scale, left) = (timescale, seconds);

    public void Step()
    {
        if (IsHeld && (left -= Clock.StepLength) <= 0)
        {
            Clock.Scale = 1;
        }
    }

    /// <summary>At once, as for a panel that opens, which keeps its own pace.</summary>
    public void End()
    {
        if (IsHeld)
        {
            (Clock.Scale, left) = (1, 0);
        }
    }
}
