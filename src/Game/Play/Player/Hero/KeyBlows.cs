namespace Tumbleway.Game;

/// <summary>
/// Space aims by itself, so its blows take a swing: a calm one reaches far and counts twice; those of whoever hammers hardly count, pop
/// nothing that flies round a boss, and are answered by a word. Toys on the road leave less time for each.
/// </summary>
internal sealed class KeyBlows
{
    /// <summary>A fully calm blow; on the road it also bursts a barrel with the mouse in it.</summary>
    public const float Most = 2;

    private const float SwingSeconds = 0.6f;

    /// <summary>By how much more a quick blow counts there.</summary>
    private const float OnRoad = 3.5f;
    private const float Feeble = 0.8f;
    private const int FeebleBeforeAdvice = 4;

    /// <summary>Who presses again so soon hammers, even where there is nobody to hit.</summary>
    private const float HammerSeconds = 0.35f;

    private float lastTime = float.MinValue;
    private float lastMiss = float.MinValue;
    private int feeble;

    /// <summary>A single press that comes too early costs nothing.</summary>
    public void Miss()
    {
        if (Clock.Time - MathF.Max(lastMiss, lastTime) < HammerSeconds)
        {
            lastTime = Clock.Time;
        }
        lastMiss = Clock.Time;
    }

    /// <returns>By how much the next blow counts.</returns>
    public float Swing()
    {
        var swing = Maths.Clamp01((Clock.Time - lastTime) / SwingSeconds);
        lastTime = Clock.Time;
        var force = Most * swing * swing * swing;
        force = BossManager.IsBossInPlay ? force : MathF.Min(Most, force * OnRoad);
        feeble = force < Feeble ? feeble + 1 : 0;
        if (feeble == FeebleBeforeAdvice)
        {
            GameRunBossUI.instance.OrNull()?.Advise("RunNotSoFast");
        }
        return force;
    }
}
