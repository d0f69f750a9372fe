namespace Tumbleway.RoadPlans;

/// <summary>What stands on a piece in place of what its plan names.</summary>
/// <param name="Variant">The kit's variant for another country; none for the first.</param>
/// <param name="Quarter">The part of that country's towns in which the piece lies, if it is one with a look of its own.</param>
public readonly record struct Face(PlanLine? Variant, PlanLine? Quarter)
{
    /// <summary>What the quarter, or else the whole variant, has in place of a template or a dressing.</summary>
    public string Varied(string name) => Swapped(Quarter, name) ?? Swapped(Variant, name) ?? name;

    private static string? Swapped(PlanLine? swaps, string name) => swaps?.Block.Find(swap => swap.Words.Skip(1).Contains(name))?[0];
}
