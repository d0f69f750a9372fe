namespace Tumbleway.RoadPlans;

/// <summary>The room that an obstacle or a toy takes: to the right of the road's middle, up, and along.</summary>
/// <param name="Obstacle">None for a toy.</param>
public sealed record Footprint(ObstacleComponentFieldInfoData? Obstacle, Bounds Box, Answer Answer)
{
    /// <summary>What stands on the outer lanes is nearer to the road's middle, also in a bend.</summary>
    private const float RoadEdge = 5;

    public static IEnumerable<Footprint> Of(
        Kit kit, CentreLine road, IEnumerable<ObstacleComponentFieldInfoData> records, IEnumerable<EnemyControlData>? toys)
    {
        foreach (var record in records)
        {
            var kind = kit.Obstacle(record.obstacleID)!;

            // A mover counts as standing everywhere on its way at once.
            yield return new(
                record, BoxAt(record.localPosition).Including(BoxAt(record.localPosition + record.localRotation * record.PointB)), kind.Answer);

            Bounds BoxAt(Vector3 position)
            {
                var spot = road.SpotOf(position);
                return Bounds.Around(new(spot.Aside, kind.Size.Y / 2, spot.Along), kind.Size);
            }
        }

        foreach (var toy in toys ?? [])
        {
            if (RoomOf(toy) is var (before, behind))
            {
                var place = new Vector3(toy.trackShift, 0, toy.trackLength);
                yield return new(null, Bounds.Of([place - new Vector3(1, 0, before), place + new Vector3(1, 2, behind)]), Answer.Avoid);
            }
        }
    }

    /// <summary>The room that the obstacles of these plans take beside the road, wherever their ways lead them.</summary>
    public static Bounds[] Beside(Kit kit, CentreLine road, IEnumerable<ObstacleGroupData> plans) =>
    [
        .. (from plan in plans
            let groups = new MovingGroups(plan)
            from moment in groups.Moments
            from thing in Of(kit, road, groups.At(moment), toys: null)
            where MathF.Max(-thing.Box.Min.X, thing.Box.Max.X) > RoadEdge
            select thing.Box).Distinct(),
    ];

    public bool IsIn(int lane) => lane * Kit.LaneWidth >= Box.Min.X && lane * Kit.LaneWidth <= Box.Max.X;

    /// <summary>Metres of its lane that a toy takes, before and behind its marker; none if it never touches the road there.</summary>
    private static (float Before, float Behind)? RoomOf(EnemyControlData toy) => (CrossType)toy.crossType switch
    {
        CrossType.静止 => (2, 2),
        CrossType.相遇 => (6, 6),
        CrossType.倒退 => (2, toy.backEnemy!.backtotalDistance),
        _ => null,
    };
}
