namespace Tumbleway.Game;

/// <summary>
/// Space aims by itself, so before a boss its blows take a swing: a calm one reaches far and counts twice; those of whoever hammers hardly
/// count, pop nothing that flies, and are answered by a word.
/// </summary>
internal sealed class KeyBlows
{
    private const float Most = 2;
    private const float SwingSeconds = 0.6f;
    private const float Feeble = 0.8f;
    private const int FeebleBeforeAdvice = 4;

    private float lastTime = float.MinValue;
    private int feeble;

    /// <returns>By how much the next blow counts.</returns>
    public float Swing()
    {
        var swing = Maths.Clamp01((Clock.Time - lastTime) / SwingSeconds);
        lastTime = Clock.Time;
        if (!BossManager.IsBossInPlay)
        {
            return 1;
        }
        var force = Most * swing * swing * swing;
        feeble = force < Feeble ? feeble + 1 : 0;
        if (feeble == FeebleBeforeAdvice)
        {
            GameRunBossUI.instance.OrNull()?.Advise("RunNotSoFast");
        }
        return force;
    }
}
