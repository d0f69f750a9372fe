namespace Tumbleway.RoadPlans;

/// <summary>Where the groups of a plan, and what they carry, are at moments of their ways.</summary>
public sealed class MovingGroups(ObstacleGroupData plan)
{
    private readonly Dictionary<int, ObstacleContainerFieldInfoData> groups =
        (plan.obstacleContainerList ?? []).ToDictionary(group => group.containerId);

    /// <summary>From the start of each way to its end; one moment if nothing moves.</summary>
    public IEnumerable<float> Moments => groups.Count == 0 ? [0] : [0, 0.125f, 0.25f, 0.375f, 0.5f, 0.625f, 0.75f, 0.875f, 1];

    public Vector3 PositionOf(int carrier, Vector3 place, float moment)
    {
        if (!groups.TryGetValue(carrier, out var group))
        {
            return place;
        }

        var way = group.type == (int)ObstacleContainerType.曲线移动 ? AlongCurve(group.splineNodePos!, moment) : group.PointB * moment;
        return PositionOf(group.parentContainerId, group.localPosition + group.localRotation * (way + place), moment);
    }

    /// <summary>All obstacles of the plan, as if they stood where they are at that moment. What falls apart is never in the way.</summary>
    public IEnumerable<ObstacleComponentFieldInfoData> At(float moment) =>
        from record in plan.obstacleInfoList ?? []
        where record.isFowardPlay
        select record.containerId == 0 ? record : new()
        {
            obstacleID = record.obstacleID,
            localPosition = PositionOf(record.containerId, record.localPosition, moment),
            localRotation = record.localRotation,
        };

    private static Vector3 AlongCurve(Vector3[] nodes, float moment)
    {
        float place = moment * nodes.Length;
        return Vector3.Lerp(nodes[(int)place % nodes.Length], nodes[((int)place + 1) % nodes.Length], place % 1);
    }
}
