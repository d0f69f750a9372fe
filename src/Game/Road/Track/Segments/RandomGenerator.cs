namespace Tumbleway.Game;

/// <summary>A seeded Park-Miller generator: the same seed gives the same road everywhere.</summary>
public sealed class RandomGenerator
{
    private const ulong A = 16807;
    private const ulong M = int.MaxValue;

    private ulong originalSeed;
    private ulong seed;

    public int valueInt => (int)NextRandom();

    public int randomSeed => valueInt;

    /// <summary>From 0 to 1; rounding lets 1 itself come out.</summary>
    public float value => (float)(NextRandom() / (double)M);

    public void Init(int seed) => originalSeed = this.seed = unchecked((ulong)seed);

    public void Reset() => seed = originalSeed;

    public ulong NextRandom() => seed = unchecked(seed * A) % M;

    public float Range(float min, float max) => (max - min) * value + min;

    public int Range(int min, int max) => (int)((max - min) * value) + min;
}
