namespace Tumbleway.RoadPlans;

/// <summary>Where a piece's gates lead: the stretches on which one can't jump, and the gates that have no other end.</summary>
public sealed class GateCheck
{
    private static readonly Dictionary<string, ModeGate?> gates = [];

    private readonly List<(float From, float To)> withoutJumps = [];
    private readonly HashSet<string> faults = [];

    public GateCheck(SegmentSequence segment, CentreLine road)
    {
        foreach (var plan in segment.builds ?? [])
        {
            var places =
                from build in plan.buildList ?? []
                let gate = GateOf(build.buildName!)
                where gate is { LeadsToNextPiece: false }
                let along = road.SpotOf(build.localPosition).Along
                orderby along
                select new Place(build.buildName!, gate, along);
            foreach (var ofKind in places.GroupBy(static place => place.Gate.GetType()))
            {
                Pair([.. ofKind]);
            }
        }
    }

    /// <summary>Metres along the road.</summary>
    public IReadOnlyList<(float From, float To)> WithoutJumps => withoutJumps;

    public IEnumerable<string> Faults => faults;

    private static ModeGate? GateOf(string name)
    {
        if (!gates.TryGetValue(name, out var gate))
        {
            gates[name] = gate = Template.Load($"Build/{name}")?.Root.GetInChildren<ModeGate>(includeInactive: true);
        }
        return gate;
    }

    private void Pair(Place[] places)
    {
        foreach (var (index, place) in places.Index())
        {
            if (!place.Gate.IsEntrance)
            {
                if (places.ElementAtOrDefault(index - 1) is not { Gate.IsEntrance: true })
                {
                    faults.Add($"{place.Name} at {place.Along:0} m ends what no gate has begun");
                }
            }
            else if (places.ElementAtOrDefault(index + 1) is not { Gate.IsEntrance: false } exit)
            {
                faults.Add($"no gate ends what {place.Name} at {place.Along:0} m begins");
            }
            else if (!place.Gate.LetsJump)
            {
                withoutJumps.Add((place.Along, exit.Along));
            }
        }
    }

    private sealed record Place(string Name, ModeGate Gate, float Along);
}
