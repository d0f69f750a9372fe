namespace Tumbleway.Game;

/// <summary>Reports the values of a keyframed curve, step by step, for a number of passes.</summary>
public sealed class Tween : Component
{
    /// <summary>Without one, the value runs straight from the least to the most.</summary>
    public Curve? m_pCurve;

    public float Duration;
    public float m_fMinValue;
    public float m_fMaxValue = 1;

    /// <summary>Passes per play; 0 plays for ever.</summary>
    public int RepeatTimes = 1;

    /// <summary>The component removes itself when the play is over.</summary>
    public bool m_bAutoManager;

    /// <returns>Whether to play again.</returns>
    public delegate bool TweenCompleteEventHandler();

    public delegate void TweenUpdateEventHandler(float scale);

    public event TweenCompleteEventHandler? OnComplete;

    public event TweenUpdateEventHandler? OnUpdate;

    public bool Revert { get; set; }

    public static Tween AutoManagerTween(SceneObject go, float duration, Curve curve) =>
        go.Add<Tween>(tween => (tween.m_pCurve, tween.Duration, tween.m_bAutoManager) = (curve, duration, true));

    public void Play() => this.RestartRoutine(Playing());

    public void SetDuration(float duration) => Duration = duration;

    /// <summary>Takes a copy of the curve that spans the duration and the values 0 to 1.</summary>
    public void SetCurve(Curve curve, float duration)
    {
        Duration = duration > 0 ? duration : Duration;
        if (curve.Keys.Count == 0)
        {
            return;
        }

        var (firstTime, timeRange) = RangeOf(curve, key => key.Time);
        var (leastValue, valueRange) = RangeOf(curve, key => key.Value);
        var slope = Duration > 0 ? valueRange / timeRange / Duration : 0;
        var keys = curve.Keys.Select(key => new CurveKey(
            (key.Time - firstTime) * Duration / timeRange,
            (key.Value - leastValue) / valueRange,
            key.InSlope * slope,
            key.OutSlope * slope));
        m_pCurve = new Curve(keys, curve.Before, curve.After);
    }

    private static (float Least, float Range) RangeOf(Curve curve, Func<CurveKey, float> part)
    {
        var (least, most) = (curve.Keys.Min(part), curve.Keys.Max(part));
        return (least, most > least ? most - least : 1);
    }

    private IEnumerator<Wait> Playing()
    {
        do
        {
            for (var pass = 0; RepeatTimes == 0 || pass < RepeatTimes; pass++)
            {
                yield return Wait.For(Pass());
            }
        }
        while (OnComplete?.Invoke() == true);

        if (m_bAutoManager)
        {
            RemoveLater();
        }
    }

    private IEnumerator<Wait> Pass()
    {
        yield return Wait.Step;
        for (var played = 0f; played < Duration; played += Clock.Delta)
        {
            var time = Revert ? Duration - played : played;
            OnUpdate?.Invoke(m_pCurve?.Evaluate(time) ?? Maths.Blend(m_fMinValue, m_fMaxValue, time / Duration));
            yield return Wait.Step;
        }
        OnUpdate?.Invoke(Revert ? m_fMinValue : m_fMaxValue);
    }
}
