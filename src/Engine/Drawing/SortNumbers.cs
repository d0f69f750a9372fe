namespace Tumbleway.Engine;

/// <summary>Hands out the numbers by which meshes and materials are put in drawing order.</summary>
internal static class SortNumbers
{
    private static int last;

    public static int Next() => Interlocked.Increment(ref last);
}
