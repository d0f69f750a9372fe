namespace Tumbleway.Engine;

/// <summary>The curves behind <see cref="Ease"/>. Each is written once, as its "In" form; the other forms mirror it.</summary>
public static class Easing
{
    private const float BackOvershoot = 1.7f;
    private const float ElasticPeriod = 0.3f;
    private const float ElasticDecay = 10;

    /// <summary>Each bounce lasts this share of the one before it.</summary>
    private const float BounceShrink = 0.5f;

    /// <summary>The first fall and three bounces, measured in first falls.</summary>
    private const float BounceSpan = 2.75f;

    /// <summary>The share of the way covered at time <paramref name="t"/> (0 to 1). Back and elastic curves overshoot.</summary>
    public static float At(this Ease ease, float t) => t switch
    {
        <= 0 => 0,
        >= 1 => 1,
        _ => ease switch
        {
            Ease.InSine => Sine(t),
            Ease.OutSine => 1 - Sine(1 - t),
            Ease.InOutSine => BothEnds(Sine, t),
            Ease.InQuad => Quad(t),
            Ease.OutQuad => 1 - Quad(1 - t),
            Ease.InOutQuad => BothEnds(Quad, t),
            Ease.InCubic => Cubic(t),
            Ease.OutCubic => 1 - Cubic(1 - t),
            Ease.InOutCubic => BothEnds(Cubic, t),
            Ease.InBack => Back(t),
            Ease.OutBack => 1 - Back(1 - t),
            Ease.InOutBack => BothEnds(Back, t),
            Ease.InElastic => Elastic(t),
            Ease.OutElastic => 1 - Elastic(1 - t),
            Ease.InBounce => Bounce(t),
            Ease.OutBounce => 1 - Bounce(1 - t),
            _ => t,
        },
    };

    private static float BothEnds(Func<float, float> curve, float t) => t < 0.5f ? curve(2 * t) / 2 : 1 - curve(2 - 2 * t) / 2;

    private static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    private static float Quad(float t) => t * t;

    private static float Cubic(float t) => t * t * t;

    private static float Back(float t) => t * t * ((BackOvershoot + 1) * t - BackOvershoot);

    private static float Elastic(float t) => MathF.Pow(2, ElasticDecay * (t - 1)) * MathF.Cos((1 - t) * MathF.Tau / ElasticPeriod);

    /// <summary>The height of a dropped ball, with time running backwards.</summary>
    private static float Bounce(float t)
    {
        var sinceTop = (1 - t) * BounceSpan;
        var halfArc = 1f;
        while (sinceTop > halfArc)
        {
            sinceTop -= halfArc * (1 + BounceShrink);
            halfArc *= BounceShrink;
        }
        return halfArc * halfArc - sinceTop * sinceTop;
    }
}
