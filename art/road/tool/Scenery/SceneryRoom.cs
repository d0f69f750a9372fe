namespace Tumbleway.RoadPlans;

/// <summary>What stands along a piece so far, and the land and the water below: whether one more thing has room.</summary>
/// <param name="isFlooded">In a country where the sea comes up to the road.</param>
public sealed class SceneryRoom(Kit kit, List<Stretch> stretches, bool isFlooded)
{
    /// <summary>The share of a foot that may reach over the edge between land and water, and what of its width counts.</summary>
    private const float MostOverEdge = 0.1f;
    private const float FootWidth = 0.75f;

    private readonly List<Standing> standing = [];

    public void Add(BuildInfoData build) => standing.Add(new(build));

    public bool HasRoomFor(BuildInfoData build)
    {
        if (Is(build.buildName!, "soft"))
        {
            return true;
        }
        var thing = new Standing(build);
        return standing.TrueForAll(other => Is(other.Name, "soft") || !thing.Cuts(other));
    }

    /// <summary>Whether something stands there on land or in the water, as it should, and not half in each.</summary>
    public bool HasGroundFor(string name, RoadSpot spot, float turn, float size)
    {
        if (Is(name, "soft") || Is(name, "edge"))
        {
            return true;
        }
        var rotation = Rotations.FromEuler(0, turn, 0);
        var feet = Solid.Of(name).Foot.Select(foot => rotation * (foot * size * FootWidth)).ToArray();
        int wet = feet.Count(foot => IsWetAt(spot.Aside + foot.X, spot.Along + foot.Z));
        return (!Is(name, "wet") && wet <= feet.Length * MostOverEdge) || (!Is(name, "dry") && wet >= feet.Length * (1 - MostOverEdge));
    }

    /// <summary>Whether some wall or roof is there.</summary>
    public bool IsFull(Vector3 place) => standing.Exists(thing => thing.Holds(place));

    private bool Is(string name, string ground) => kit.Grounds.GetValueOrDefault(name) == ground;

    /// <summary>Before and behind the piece lies land: a wall, at least.</summary>
    private bool IsWetAt(float aside, float along) =>
        stretches.Find(stretch => stretch.Start <= along && along < stretch.End)?.IsWetAt(aside, isFlooded) ?? isFlooded;
}
