using Tumbleway.RoadPlans;

namespace Tumbleway.Game.Tests;

/// <summary>Builds pieces of road from the lines of their plans.</summary>
public abstract class RoadPlanTest : GameTest
{
    protected const string Street = "road\n  360 street\n";

    protected readonly Kit kit;

    protected RoadPlanTest() => kit = new();

    protected SegmentSequence Plan(string text) => new Piece("test.txt", "piece 99\n" + text, kit).Build();

    protected IEnumerable<string> Faults(SegmentSequence segment) => new PieceCheck(segment, kit).Faults(Piece.UsualLength);
}
