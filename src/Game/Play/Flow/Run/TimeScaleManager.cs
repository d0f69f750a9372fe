namespace Tumbleway.Game;

/// <summary>Eases the clock's scale towards a target, by a share of the rest in each step.</summary>
public sealed class TimeScaleManager : Component
{
    public bool isStart;
    public float targetScale;

    /// <summary>The share per step, 0 to 1.</summary>
    public float tweenTime;

    public void TweenTo(float scale, float time) => (targetScale, tweenTime, isStart) = (scale, time, true);

    public void Reset(bool isTween)
    {
        if (isTween)
        {
            TweenTo(1, 1);
        }
        else
        {
            (Clock.Scale, isStart) = (1, false);
        }
    }

    protected override void Step()
    {
        if (!isStart)
        {
            return;
        }
        Clock.Scale = Maths.Blend(Clock.Scale, targetScale, tweenTime);
        if (Maths.Nearly(Clock.Scale, targetScale))
        {
            (Clock.Scale, isStart) = (targetScale, false);
        }
    }
}
