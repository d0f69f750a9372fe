namespace Tumbleway.RoadPlans;

/// <summary>What stands beside a way and hides the land behind it, and where a wide window would show bare ground between.</summary>
public sealed class Walls
{
    private const float TallFrom = 4.5f;

    /// <summary>Further from the middle of the road nothing hides much.</summary>
    private const float Farthest = 26;

    /// <summary>The longest gap that nobody notices. At the end of a piece so much of it belongs to the next one.</summary>
    private const float Unnoticed = 12;
    private const float BeyondEnd = 5;

    /// <summary>In a long gap there is room for one thing on so many metres.</summary>
    private const float Part = 18;

    private readonly List<(int Side, float Start, float End)> walls = [];

    public static bool AreTall(IEnumerable<string> names, float size) => names.All(name => Solid.Of(name).Box.Max.Y * size > TallFrom);

    public void Add(string name, RoadSpot spot, float turn, float size)
    {
        if (MathF.Abs(spot.Aside) < Farthest && spot.Aside != 0 && AreTall([name], size))
        {
            var solid = Solid.Of(name);
            walls.Add((MathF.Sign(spot.Aside), spot.Along - solid.ReachLeft(turn + 90, float.PositiveInfinity) * size,
                spot.Along + solid.ReachLeft(turn - 90, float.PositiveInfinity) * size));
        }
    }

    /// <summary>The parts of all gaps on one side that lie along this stretch.</summary>
    /// <param name="length">That of the whole way.</param>
    public List<(float Start, float End)> GapsAlong(Stretch stretch, int side, float length)
    {
        List<(float, float)> gaps = [];
        float reached = -BeyondEnd;
        foreach (var (_, start, end) in walls.Where(wall => wall.Side == side).OrderBy(static wall => wall.Start).Append((side, length + BeyondEnd, length)))
        {
            var (from, to) = (MathF.Max(reached, stretch.Start), MathF.Min(start, stretch.End));
            if (start - reached > Unnoticed && to > from)
            {
                int parts = Math.Max(1, (int)MathF.Round((to - from) / Part));
                gaps.AddRange(Enumerable.Range(0, parts).Select(part => (from + (to - from) * part / parts, from + (to - from) * (part + 1) / parts)));
            }
            reached = MathF.Max(reached, end);
        }
        return gaps;
    }
}
