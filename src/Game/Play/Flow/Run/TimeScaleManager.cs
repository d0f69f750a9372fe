namespace Tumbleway.Game;

/// <summary>Eases the clock's scale towards a target, by a share of the rest in each step.</summary>
public sealed class TimeScaleManager : Component
{
    private const float HitScale = 0.04f;
    private const float HitRecovery = 0.13f;
    private const float TriumphScale = 0.12f;
    private const float TriumphRecovery = 0.025f;
    private const float ReturnScale = 0.06f;
    private const float ReturnRecovery = 0.035f;

    /// <summary>With a small share, rounding would keep it from ever arriving.</summary>
    private const float CloseEnough = 0.001f;

    public static TimeScaleManager? instance;

    public bool isStart;
    public float targetScale;

    /// <summary>The share per step, 0 to 1.</summary>
    public float tweenTime;

    /// <summary>A blow is felt if the world holds its breath for a moment.</summary>
    public static void FeelHit() => RecoverFrom(HitScale, HitRecovery);

    /// <summary>The moment in which a race is decided.</summary>
    public static void Savour() => RecoverFrom(TriumphScale, TriumphRecovery);

    /// <summary>Who comes back from a pause finds the road again before it moves at full pace.</summary>
    public static void GatherPace() => RecoverFrom(ReturnScale, ReturnRecovery);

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

    protected override void Created() => instance = this;

    protected override void Destroyed()
    {
        if (isStart)
        {
            Reset(isTween: false);
        }
        instance = instance == this ? null : instance;
    }

    protected override void Step()
    {
        if (!isStart)
        {
            return;
        }
        Clock.Scale = Maths.Blend(Clock.Scale, targetScale, tweenTime);
        if (MathF.Abs(Clock.Scale - targetScale) < CloseEnough)
        {
            (Clock.Scale, isStart) = (targetScale, false);
        }
    }

    /// <summary>Where something else has slowed time, that goes on.</summary>
    private static void RecoverFrom(float scale, float share)
    {
        if (instance is { } manager && (Clock.Scale >= 1 || manager.isStart))
        {
            Clock.Scale = MathF.Min(Clock.Scale, scale);
            manager.TweenTo(1, share);
        }
    }
}
