namespace Tumbleway.Game;

/// <summary>
/// Space aims by itself, so its blows take a swing. Whoever waits for that sweeps over all lanes, and hits as hard as with two swipes. Whoever
/// hammers hits with each press, too, but less far to the sides, and needs longer for whoever is sturdy. Now and then a word tells why.
/// </summary>
internal sealed class KeyBlows
{
    /// <summary>What a swipe is worth. A better blow bursts a barrel with the mouse in it; others only open it.</summary>
    public const float Swipe = 1;

    /// <summary>After so many seconds without a blow. A hasty one has less force than a swipe: the share of them that has passed.</summary>
    public const float Full = 2;

    public const float SwingSeconds = 0.5f;

    /// <summary>What as much time of hammering is worth on whoever takes several swipes, where a full swing is worth 2.</summary>
    private const float Haste = 1.2f;

    /// <summary>The points of a toy that any blow pops.</summary>
    private const float Plain = 100;

    private const float LeastPush = 0.5f;

    /// <summary>
    /// How far on the screen a blow reaches from whom it aims at, to the sides and up. A calm one also hits who strikes from the other side at the
    /// same time, or flies above: there is no time for another full swing.
    /// </summary>
    public static readonly Vector2 CalmReach = new(360, 230);

    /// <summary>Of a swing that is almost full. The hastier, the shorter.</summary>
    private static readonly Vector2 HastyReach = new(195, 60);

    private const int HastyBeforeAdvice = 4;

    private float lastTime = float.MinValue;
    private int hasty;

    /// <summary>With how many hearts the advice was given. Whoever loses one gets it again.</summary>
    private int advisedWith;

    /// <returns>By how much a blow counts for whoever it hits.</returns>
    public static float WorthOf(float force, SceneObject target) =>
        target.GetInParents<BossTroop>() is not null ? Full // it flies at the hero, and there is only time for a single blow
        : force >= Swipe ? force
        : target.GetInParents<EnemyBase>() is { HP: <= Plain } ? Swipe
        : Haste * force;

    /// <returns>How far a blow throws a toy back, as a share of what a swipe does.</returns>
    public static float PushOf(float force) => Math.Clamp(force, LeastPush, 1);

    public static Vector2 ReachOf(float force) => force >= Swipe ? CalmReach : HastyReach with { X = HastyReach.X * force };

    /// <summary>A blow into the air is one, too: who looks and waits hits harder.</summary>
    public void Miss() => lastTime = Clock.Time;

    /// <summary>A boss takes a calm swipe like a calm press, so that fingers and keys are equally good. A hasty swipe stays what it is.</summary>
    public bool IsCalmSwipe()
    {
        var isCalm = Clock.Time - lastTime >= SwingSeconds;
        lastTime = Clock.Time;
        return isCalm;
    }

    /// <returns>The force of the next blow.</returns>
    public float Swing(int hearts)
    {
        var share = (Clock.Time - lastTime) / SwingSeconds;
        lastTime = Clock.Time;
        if (share >= 1)
        {
            hasty = 0;
            return Full;
        }
        if (++hasty >= HastyBeforeAdvice && hearts != advisedWith)
        {
            advisedWith = hearts;
            GameRunBossUI.instance.OrNull()?.Advise("RunNotSoFast");
        }
        return share;
    }
}
