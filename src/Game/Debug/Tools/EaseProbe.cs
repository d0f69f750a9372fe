namespace Tumbleway.Game;

/// <summary>A course from 0 to 1 that begins and ends softly and is straight in between, for trying out how long each should be.</summary>
public static class EaseProbe
{
    private const float SoftShare = 2 / MathF.PI;

    /// <param name="t">From 0 to 1.</param>
    /// <param name="k1">The time at which it is up to speed, above 0.</param>
    /// <param name="k2">The time at which it begins to slow down, below 1.</param>
    public static float Ease(float t, float k1, float k2)
    {
        var (begun, rest) = (SoftShare * k1, 1 - k2);
        var way = t < k1 ? begun * (MathF.Sin(t / k1 * MathF.PI / 2 - MathF.PI / 2) + 1)
            : t < k2 ? begun + t - k1
            : begun + k2 - k1 + rest * SoftShare * MathF.Sin((t - k2) / rest * MathF.PI / 2);
        return way / (begun + k2 - k1 + rest * SoftShare);
    }
}
