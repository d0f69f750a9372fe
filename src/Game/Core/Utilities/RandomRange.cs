namespace Tumbleway.Game;

/// <summary>A designer's setting that is drawn anew each time it is used.</summary>
public abstract class RandomRange;

/// <summary>A float between two bounds.</summary>
[Inline]
public sealed class FloatRange(float min, float max) : RandomRange
{
    public float min = min;
    public float max = max;

    public FloatRange() : this(0, 0)
    {
    }

    public float GetValue() => Chance.Range(min, max);
}

/// <summary>An integer between two bounds, both included.</summary>
public sealed class IntRange(int min, int max) : RandomRange
{
    public int min = min;
    public int max = max;

    public IntRange() : this(0, 0)
    {
    }

    public int GetValue() => Chance.Range(min, max + 1);
}
