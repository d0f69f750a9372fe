namespace Tumbleway.Game;

/// <summary>
/// Space aims by itself, so its blows take a swing: a calm one reaches far and counts twice. Whoever hammers hits as surely, and pops a plain
/// toy or what flies round a boss with each press, but the greater ones mind less, and now and then a word tells why.
/// </summary>
internal sealed class KeyBlows
{
    /// <summary>What a swipe is worth. A better blow bursts a barrel with the mouse in it; others only open it.</summary>
    public const float Swipe = 1;

    private const float Most = 2;

    private const float SwingSeconds = 0.6f;

    /// <summary>Toys on the road leave less time for each.</summary>
    private const float SwingSecondsOnRoad = 0.4f;

    /// <summary>A hasty blow meets only what it aims at. Three presses a second still take all that is in their way.</summary>
    private const float LeastThatSweeps = 0.8f;

    /// <summary>What is left of hammering, beside as much time of calm blows.</summary>
    private const float WorthOfHaste = 0.5f;

    /// <summary>The points of a sturdy toy. Only giants and chiefs have more.</summary>
    private const float Sturdy = 200;

    /// <summary>For a weak spot and for what flies at the hero there is only time for a single blow, so a hasty one has to do.</summary>
    private const float OnQuickWork = 1.5f;

    private const float Feeble = 1.2f;
    private const int FeebleBeforeAdvice = 4;

    /// <summary>Who presses again so soon hammers, even where there is nobody to hit.</summary>
    private const float HammerSeconds = 0.35f;

    private float lastTime = float.MinValue;
    private float lastMiss = float.MinValue;
    private int feeble;

    /// <summary>With how many hearts the advice was given. Whoever loses one gets it again.</summary>
    private int advisedWith;

    public static bool Sweeps(float force) => force >= LeastThatSweeps;

    /// <returns>By how much a blow counts for whoever it hits.</returns>
    public static float WorthOf(float force, SceneObject target)
    {
        if (target.GetInParents<WeakPoint>() is not null || target.GetInParents<BossTroop>() is not null)
        {
            return OnQuickWork * MathF.Max(force, Swipe);
        }
        var worth = force * float.Lerp(WorthOfHaste, 1, force / Most);
        return target.GetInParents<EnemyBase>() is { HP: <= Sturdy } ? MathF.Max(worth, Swipe) : worth;
    }

    /// <summary>A single press that comes too early costs nothing.</summary>
    public void Miss()
    {
        if (Clock.Time - MathF.Max(lastMiss, lastTime) < HammerSeconds)
        {
            lastTime = Clock.Time;
        }
        lastMiss = Clock.Time;
    }

    /// <returns>The force of the next blow: 2 after a full swing.</returns>
    public float Swing(int hearts)
    {
        var force = Most * Maths.Clamp01((Clock.Time - lastTime) / (BossManager.IsBossInPlay ? SwingSeconds : SwingSecondsOnRoad));
        lastTime = Clock.Time;
        feeble = force < Feeble ? feeble + 1 : 0;
        if (feeble >= FeebleBeforeAdvice && hearts != advisedWith)
        {
            advisedWith = hearts;
            GameRunBossUI.instance.OrNull()?.Advise("RunNotSoFast");
        }
        return force;
    }
}
