namespace Tumbleway.RoadPlans;

/// <summary>One way through a piece, by the name of its section.</summary>
public sealed record Way(string Name, List<Stretch> Stretches, CentreLine Line)
{
    public bool IsBranch => Name != Piece.WayNames[0];

    /// <summary>Those lines of a block that are meant for this way: a branch's begin with its name.</summary>
    public List<PlanLine> Own(List<PlanLine> block) => IsBranch
        ? [.. block.Where(line => line.Words.Length > 0 && line[0] == Name).Select(line => line.WithoutFirstWord())]
        : block.FindAll(line => line.Words is not [var first, ..] || !Piece.WayNames.Contains(first));
}
