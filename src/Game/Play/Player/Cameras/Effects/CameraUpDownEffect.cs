namespace Tumbleway.Game;

/// <summary>A bob of the camera that a burst of hits on an enemy sets off.</summary>
[Inline]
public sealed class CameraUpDownEffect
{
    public float amplitude;

    /// <summary>Seconds for one up and down.</summary>
    public float frequency;

    public int loop;
    public bool isMoveUp = true;

    /// <summary>Hits that follow each other within this time are one burst; every <see cref="maxHurtCount"/>th of them bobs.</summary>
    public float slideEnemyInterval = 0.1f;
    public int maxHurtCount = 3;

    private float? cycles;
    private int hurtCount;
    private float lastHitTime = float.NegativeInfinity;

    public void Refresh()
    {
        hurtCount = Clock.RealTime - lastHitTime <= slideEnemyInterval ? hurtCount + 1 : 1;
        lastHitTime = Clock.RealTime;
        if (maxHurtCount > 0 && hurtCount % maxHurtCount == 0)
        {
            StartEffect();
        }
    }

    public void StartEffect() => cycles ??= loop > 0 && frequency > 0 && amplitude > 0 ? 0 : null;

    public void StopEffect() => cycles = null;

    /// <returns>The camera's height above its place in this step.</returns>
    public float Update()
    {
        cycles += Clock.Delta / frequency;
        cycles = cycles < loop ? cycles : null;
        return cycles is { } done ? (isMoveUp ? amplitude : -amplitude) * (Maths.PingPong(4 * done + 1, 2) - 1) : 0;
    }
}
