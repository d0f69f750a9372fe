namespace Tumbleway.Engine;

/// <summary>The random source of all game rules: one seed gives one game. Pure decoration brings a source of its own.</summary>
public static class Chance
{
    public static Random Source { get; set; } = new();

    /// <summary>From 0 up to, but not including, 1.</summary>
    public static float Value => Source.NextSingle();

    public static void Seed(int seed) => Source = new Random(seed);

    /// <summary>
    /// From <paramref name="min"/> up to, but not including, <paramref name="max"/>; an empty range gives the first.
    /// </summary>
    public static int Range(int min, int max) => max > min ? Source.Next(min, max) : min;

    public static float Range(float min, float max) => min + (max - min) * Value;

    public static bool Happens(float probability) => Value < probability;

    /// <summary>For chances that tables give in whole percent.</summary>
    public static bool HappensInPercent(float percent) => Range(0, 100) < percent;

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];

    /// <summary>The index of a choice drawn by weight, or -1 when no weight is above zero.</summary>
    public static int WeightedIndex<T>(IReadOnlyList<T> choices, Func<T, float> weightOf)
    {
        var total = 0f;
        for (var i = 0; i < choices.Count; i++)
        {
            total += MathF.Max(0, weightOf(choices[i]));
        }

        var rest = Value * total;
        var drawn = -1;
        for (var i = 0; i < choices.Count && rest >= 0; i++)
        {
            if (weightOf(choices[i]) is > 0 and var weight)
            {
                drawn = i;
                rest -= weight;
            }
        }
        return drawn;
    }

    public static Vector3 InsideSphere()
    {
        while (true)
        {
            var point = new Vector3(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
            if (point.LengthSquared() <= 1)
            {
                return point;
            }
        }
    }
}
