namespace Tumbleway.Game;

/// <summary>A repeated shake that draws the eye.</summary>
public abstract class ShakingTween : RepeatingTween
{
    public int vibrato = 50;
    public float randomess = 90;

    protected ShakingTween() => (delay, duration) = (0.2f, 0.3f);
}

public sealed class TweenShakePosition : ShakingTween
{
    public Vector3 strenth = new(15, 15, 0);

    protected override Motion Play() => Tweens.ShakePosition(Owner, duration, strenth, vibrato, randomess);
}

public sealed class TweenShakeRotation : ShakingTween
{
    /// <summary>Degrees.</summary>
    public Vector3 strength = new(0, 0, 45);

    protected override Motion Play() => Tweens.ShakeRotation(Owner, duration, strength, vibrato, randomess);
}

public sealed class TweenShakeScale : ShakingTween
{
    public Vector3 strength = new(0.5f);

    /// <summary>Raised at the end of each shake.</summary>
    public Signal m_event = new();

    public TweenShakeScale() => (delay, duration, vibrato) = (0.3f, 1.5f, 7);

    protected override Motion Play() =>
        Tweens.ShakeScale(Owner, duration, strength, vibrato, randomess).OnComplete(() => m_event.Raise(Owner));
}
