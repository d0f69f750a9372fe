namespace Tumbleway.RoadPlans;

/// <summary>What hangs over the road, between houses or masts.</summary>
/// <param name="flights">Metres along the road between which a hero may be thrown up to where lines hang.</param>
public sealed class HungLines(Way way, SceneryRoom room, Sights sights, (float Start, float End)[] flights)
{
    // Lines end so far from the middle of the road, and so high; one grows by so much at an end to reach into the wall of a house.
    private const float EndsAside = 11;
    private const float EndsUp = 14.6f;
    private const float Reach = 2;

    /// <summary>It ends so deep in the wall, which lies a little further back where it is drawn with fewer corners.</summary>
    private const float InWall = 1.1f;

    /// <summary>A wall goes on so far below the line. A canopy doesn't: from below one would see the line end in the air.</summary>
    private const float WallBelow = 5;

    /// <summary>How far it steps aside along the road for something that holds it.</summary>
    private static readonly int[] Steps = SceneryPlanner.StepsUpTo(12);

    private readonly float roadEnd = way.Stretches[^1].End;

    /// <summary>Beside another way of the road no mast can stand.</summary>
    private readonly bool hasNeighbour = way.Stretches.Exists(static stretch => stretch.Line.Setting("open") is not null);

    /// <summary>
    /// The line and its masts, if no houses can hold its ends, at best where nobody hides their feet. Nothing where neither is to be had, or where
    /// a hero would be thrown into it.
    /// </summary>
    public BuildInfoData[] Hang(string name, string mast, float place)
    {
        foreach (var (isSeen, along) in from isSeen in new[] { true, false } from step in Steps select (isSeen, place + step))
        {
            if (along < 0 || along > roadEnd || Array.Exists(flights, flight => along > flight.Start && along < flight.End))
            {
                continue;
            }
            var held = (Left: WallBeside(-1, along), Right: WallBeside(1, along));
            var line = Stretched(name, held.Left ?? EndsAside, held.Right ?? EndsAside, along);
            var feet = new[] { (Wall: held.Left, Side: -1), (Wall: held.Right, Side: 1) }.Where(static end => end.Wall is null)
                .Select(end => new RoadSpot(end.Side * EndsAside, 0, along)).ToArray();
            var masts = feet.Select(foot => way.Line.Build(mast, foot, 0, 1)).ToArray();
            if ((masts is [] || !hasNeighbour) && feet.All(foot => room.HasGroundFor(mast, foot, 0, 1))
                && masts.Append(line).All(room.HasRoomFor) && (!isSeen || masts.All(post => room.IsSeen(post, sights.EyesBefore(along)))))
            {
                BuildInfoData[] all = [.. masts, line];
                Array.ForEach(all, room.Add);
                return all;
            }
        }
        return [];
    }

    /// <summary>How far from the middle of the road a line ends in a wall, if there is one that hides its end from who comes.</summary>
    private float? WallBeside(int side, float along) => Enumerable.Range(0, 5).Select(part => EndsAside + part * Reach / 4)
        .Where(aside => new[] { along, along - Solid.Grain }
            .Select(place => way.Line.PoseAt(new(side * aside, 0, place)).Position + Vector3.UnitY * EndsUp)
            .All(end => room.IsFull(end) && room.IsFull(end - Vector3.UnitY * WallBelow)))
        .Select(static aside => (float?)(aside + InWall)).FirstOrDefault();

    private BuildInfoData Stretched(string name, float left, float right, float along)
    {
        var line = way.Line.Build(name, new((right - left) / 2, 0, along), 0, 1);
        line.localScale = Tidy.Round(new Vector3((left + right) / (2 * EndsAside), 1, 1));
        return line;
    }
}
