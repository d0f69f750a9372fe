namespace Tumbleway.Game;

/// <summary>
/// Paces the running clips. While a foot stands they go exactly as fast as the ground, so it never slides; the leaps between
/// take about the same time at any speed, so the legs never blur.
/// </summary>
internal static class Stride
{
    // As the clips are made: two footfalls in a cycle, the middle of the first at its start.
    private const float CycleSeconds = 0.4f;
    private const float Footfall = 0.5f;
    private const float ContactShare = 1f / 16;
    private const float ContactMetres = 0.5056f;

    /// <summary>In metres a second. Whoever brakes for a fight goes ever slower, but never quite stops.</summary>
    private const float Standstill = 0.01f;

    /// <summary>The clips' speed in a leap, by the metres a second.</summary>
    private static readonly Curve LeapSpeed = Curve.Linear(12, 0.95f, 60, 1.4f);

    /// <summary>The one speed that takes a clip as far in these seconds as its contacts and leaps would at their own.</summary>
    public static float ClipSpeed(float progress, float metresPerSecond, float seconds)
    {
        if (seconds <= 0 || metresPerSecond < Standstill)
        {
            return 0;
        }
        var contactSeconds = ContactMetres / metresPerSecond;
        var leapSeconds = (Footfall - ContactShare) * CycleSeconds / LeapSpeed.Evaluate(metresPerSecond);

        // Both count from the last touch-down.
        var share = Maths.Repeat(progress + ContactShare / 2, Footfall);
        var time = share < ContactShare
            ? contactSeconds * share / ContactShare
            : contactSeconds + leapSeconds * (share - ContactShare) / (Footfall - ContactShare);

        var footfalls = MathF.Floor((time + seconds) / (contactSeconds + leapSeconds));
        var later = time + seconds - footfalls * (contactSeconds + leapSeconds);
        var laterShare = later < contactSeconds
            ? ContactShare * later / contactSeconds
            : ContactShare + (Footfall - ContactShare) * (later - contactSeconds) / leapSeconds;
        return (footfalls * Footfall + laterShare - share) * CycleSeconds / seconds;
    }
}
