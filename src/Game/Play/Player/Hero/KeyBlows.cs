namespace Tumbleway.Game;

/// <summary>
/// Space aims by itself, so its blows take a swing: a calm one reaches far and counts twice. Whoever hammers hits as surely, and pops toys
/// and what flies round a boss, but bosses and chiefs hardly mind, and now and then a word tells why. Toys on the road leave less time for
/// each.
/// </summary>
internal sealed class KeyBlows
{
    /// <summary>A fully calm blow; on the road it also bursts a barrel with the mouse in it.</summary>
    public const float Most = 2;

    private const float SwingSeconds = 0.6f;

    /// <summary>What a boss minds of hammering, beside as much time of calm blows.</summary>
    private const float WorthOfHaste = 0.5f;

    /// <summary>By how much more a quick blow counts on the road.</summary>
    private const float OnRoad = 3.5f;
    private const float Feeble = 1.2f;
    private const int FeebleBeforeAdvice = 4;

    /// <summary>Who presses again so soon hammers, even where there is nobody to hit.</summary>
    private const float HammerSeconds = 0.35f;

    private float lastTime = float.MinValue;
    private float lastMiss = float.MinValue;
    private int feeble;

    /// <summary>With how many hearts the advice was given. Whoever loses one gets it again.</summary>
    private int advisedWith;

    /// <summary>A single press that comes too early costs nothing.</summary>
    public void Miss()
    {
        if (Clock.Time - MathF.Max(lastMiss, lastTime) < HammerSeconds)
        {
            lastTime = Clock.Time;
        }
        lastMiss = Clock.Time;
    }

    public static float OnBoss(float force) => force * float.Lerp(WorthOfHaste, 1, force / Most);

    /// <returns>By how much the next blow counts.</returns>
    public float Swing(int hearts)
    {
        var swing = Maths.Clamp01((Clock.Time - lastTime) / SwingSeconds);
        lastTime = Clock.Time;
        var force = BossManager.IsBossInPlay ? Most * swing : MathF.Min(Most, Most * OnRoad * swing * swing * swing);
        feeble = force < Feeble ? feeble + 1 : 0;
        if (feeble >= FeebleBeforeAdvice && hearts != advisedWith)
        {
            advisedWith = hearts;
            GameRunBossUI.instance.OrNull()?.Advise("RunNotSoFast");
        }
        return force;
    }
}
