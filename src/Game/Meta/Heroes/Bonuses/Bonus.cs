namespace Tumbleway.Game;

/// <summary>A bonus, or the sum of several.</summary>
/// <param name="Rate">0.5 stands for 50%.</param>
public readonly record struct Bonus(float Rate, float Number)
{
    public const float Percent = 100;

    public static Bonus operator +(Bonus a, Bonus b) => new(a.Rate + b.Rate, a.Number + b.Number);

    // Not value * (1 + Rate): in floats that turns 100 and 5% into 104.99999, and callers cut the fraction off.
    public float Raise(float value) => value + value * Rate + Number;

    /// <summary>Adds the number first, so that the rate counts for it too.</summary>
    public float Compound(float value) => value + Number + (value + Number) * Rate;

    public float Shorten(float value) => MathF.Max(0, value * (1 - Rate) - Number);
}
