namespace Tumbleway.RoadPlans;

/// <summary>What stands where a stretch of road meets the next, or the piece ends.</summary>
/// <param name="taken">Learns of the room that it takes.</param>
public sealed class StretchEnds(Kit kit, Way way, Face face, SceneryRoom room, List<Bounds> taken)
{
    private const string Embankment = "Embankment";
    private const string DuneEdge = "DuneEdge";
    private const string Threshold = "Threshold";
    private const float GroundReach = 100;

    /// <summary>What a kerb hides of the step behind it.</summary>
    private const float Kerb = 0.55f;

    /// <summary>In some countries what is sand elsewhere looks like the rest of the ground.</summary>
    private readonly bool hasBeaches = face.Variant?.Setting("beaches", true) != false;

    /// <summary>
    /// A threshold where the surface changes, portals on a tunnel, a wall wherever land and water meet, also at the foot of a hill, and stones
    /// where a beach ends.
    /// </summary>
    public List<BuildInfoData> Close(Stretch stretch)
    {
        List<BuildInfoData> builds = [];
        int index = way.Stretches.IndexOf(stretch);
        foreach (var (along, neighbour, turn) in new[]
        {
            (stretch.Start, way.Stretches.ElementAtOrDefault(index - 1), 0f),
            (stretch.End, way.Stretches.ElementAtOrDefault(index + 1), 180f),
        })
        {
            if (stretch.Surface.Setting("portal") is { } usual && neighbour?.Surface != stretch.Surface)
            {
                string portal = face.Varied(usual);
                builds.Add(way.Line.Build(portal, new(0, 0, along), turn, 1));
                room.Add(builds[^1]);
                taken.Add(Bounds.Around(new(0, 0, along), kit.SizeOfScenery(stretch.Surface, portal)));
            }

            if (turn == 0 && neighbour is not null && neighbour.Floor != stretch.Floor)
            {
                builds.Add(way.Line.Build(Threshold, new(0, 0, along), 0, 1, lies: true));
            }

            foreach (int side in (int[])[-1, 1])
            {
                if (!stretch.IsHidden && IsWet(stretch, side) && !IsWet(neighbour, side))
                {
                    AddEmbankment(builds, stretch, side, along, aside => stretch.GroundAt(aside) < 0);
                }
                else if (hasBeaches && stretch.IsSandyAt(side * GroundReach / 2) && neighbour?.IsSandyAt(side * GroundReach / 2) != true)
                {
                    AddEmbankment(builds, stretch, side, along, aside => MathF.Abs(aside) > stretch.HalfWidth + SceneryPlanner.Pavement, DuneEdge);
                }
                else if (neighbour?.Chunk.sidewallMeshGenerator is SidewallMeshGeneratorHill && IsWet(stretch, side, room.IsFlooded))
                {
                    // The first stone lies before the end of what the hill stands on.
                    AddEmbankment(builds, stretch, side, along, aside => neighbour.GroundAt(aside + (side * 2 * Kerb)) > stretch.GroundAt(aside) + Kerb / 2);
                }
            }
        }
        return builds;

        static bool IsWet(Stretch? stretch, int side, bool isFlooded = false) => stretch?.IsWetAt(side * GroundReach / 2, isFlooded) == true;
    }

    private void AddEmbankment(List<BuildInfoData> builds, Stretch stretch, int side, float along, Predicate<float> isShore, string stones = Embankment)
    {
        var size = kit.SizeOfScenery(stretch.Line, stones);
        float shore = stretch.HalfWidth + Kerb;
        while (shore < GroundReach && !isShore(side * shore))
        {
            shore += Kerb / 2;
        }
        for (float aside = shore + size.X / 2; aside < GroundReach; aside += size.X)
        {
            builds.Add(way.Line.Build(stones, new(side * aside, 0, along), 0, 1));
            taken.Add(Bounds.Around(new(side * aside, 0, along), size));
        }
    }
}
