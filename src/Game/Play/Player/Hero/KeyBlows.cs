namespace Tumbleway.Game;

/// <summary>
/// Space aims by itself, so its blows take a swing: the calmer one is, the wider it reaches, and a full one counts twice. Whoever hammers hits as
/// surely, and pops what flies round a boss with each press, but stops nobody, and now and then a word tells why.
/// </summary>
internal sealed class KeyBlows
{
    /// <summary>What a swipe is worth. A better blow bursts a barrel with the mouse in it; others only open it.</summary>
    public const float Swipe = 1;

    private const float Most = 2;
    private const float SwingSeconds = 0.5f;

    // What a blow needs at least to throw a toy back, and to break a weak spot. A swipe does both.
    private const float LeastThatStops = 1.4f;
    private const float LeastThatBreaks = 1.9f;

    /// <summary>The points of a sturdy toy. Only giants and chiefs have more.</summary>
    private const float Sturdy = 200;

    /// <summary>However hasty they are, two blows pop a sturdy toy.</summary>
    private const float OnToys = 1.15f;

    /// <summary>What is left of hammering on the greater ones, beside as much time of calm blows.</summary>
    private const float WorthOfHaste = 0.5f;

    /// <summary>For what flies at the hero there is only time for a single blow, so a hasty one has to do.</summary>
    private const float OnQuickWork = 1.5f;

    private const int HastyBeforeAdvice = 4;

    private float lastTime = float.MinValue;
    private int hasty;

    /// <summary>With how many hearts the advice was given. Whoever loses one gets it again.</summary>
    private int advisedWith;

    public static bool Stops(float force) => force is Swipe or >= LeastThatStops;

    public static bool Breaks(float force) => force is Swipe or >= LeastThatBreaks;

    /// <summary>How wide a blow is, as a share of the widest.</summary>
    public static float ReachOf(float force) => force / Most;

    /// <returns>By how much a blow counts for whoever it hits.</returns>
    public static float WorthOf(float force, SceneObject target) =>
        target.GetInParents<BossTroop>() is not null ? OnQuickWork * MathF.Max(force, Swipe)
        : target.GetInParents<EnemyBase>() is { HP: <= Sturdy } ? OnToys * MathF.Max(force, Swipe)
        : force * float.Lerp(WorthOfHaste, 1, force / Most);

    /// <summary>A blow into the air is one, too: who looks and waits hits harder.</summary>
    public void Miss() => lastTime = Clock.Time;

    /// <returns>The force of the next blow: 2 after a full swing.</returns>
    public float Swing(int hearts)
    {
        var force = Most * Maths.Clamp01((Clock.Time - lastTime) / SwingSeconds);
        lastTime = Clock.Time;
        hasty = Stops(force) ? 0 : hasty + 1;
        if (hasty >= HastyBeforeAdvice && hearts != advisedWith)
        {
            advisedWith = hearts;
            GameRunBossUI.instance.OrNull()?.Advise("RunNotSoFast");
        }
        return force;
    }
}
