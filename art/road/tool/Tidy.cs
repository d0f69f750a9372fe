namespace Tumbleway.RoadPlans;

/// <summary>Rounds to binary fractions, which keeps the files alike from machine to machine and lets them pack well.</summary>
internal static class Tidy
{
    private const float Grid = 128;

    // Adding zero turns a negative zero into a plain one.
    public static Vector3 Round(Vector3 value) => Vector3.Round(value * Grid) / Grid + Vector3.Zero;
}
