namespace Tumbleway.Game;

/// <summary>An effect that plays when its object is shown, and again and again unless it is to play once.</summary>
public abstract class RepeatingTween : Component
{
    public float delay;
    public float duration;
    public bool oneTime;

    /// <summary>Seconds from one start to the next.</summary>
    public float cycleTime = 4;

    protected virtual float CycleSeconds => cycleTime;

    protected void Restart()
    {
        Rest();
        if (IsLive)
        {
            this.StartRoutine(Cycle());
        }
    }

    protected abstract Motion Play();

    protected override void Activated() => Restart();

    protected override void Deactivated() => Rest();

    protected virtual void Rest()
    {
        this.StopAllRoutines();
        Tweens.Kill(this);
    }

    private IEnumerator<Wait> Cycle()
    {
        do
        {
            Tweens.Kill(this);
            Play().After(delay).Named(this);
            yield return Wait.Seconds(CycleSeconds);
        }
        while (!oneTime);
    }
}
