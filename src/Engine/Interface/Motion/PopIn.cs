namespace Tumbleway.Engine;

/// <summary>Grows into place with a little overshoot: panels from 0.8, a word of joy from 0, an earned star from 2.2.</summary>
public sealed class PopIn() : Entrance(seconds: 0.28f)
{
    private const float FadingShare = 0.4f;

    public float From { get; set; } = 0.8f;

    /// <summary>Degrees at the start.</summary>
    public float Turn { get; set; }

    protected override Flourish At(float progress)
    {
        var eased = Ease.OutBack.At(progress);
        return new(Scale: float.Lerp(From, 1, eased), Turn: Turn * (1 - eased), Alpha: MathF.Min(1, progress / FadingShare));
    }
}
