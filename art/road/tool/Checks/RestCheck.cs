namespace Tumbleway.RoadPlans;

/// <summary>Finds what still moves sideways when the hero is near. Who steers into a gap must find it where it was.</summary>
public sealed class RestCheck(Kit kit, ObstacleGroupData plan)
{
    /// <summary>Metres before the hero within which nothing that hurts changes lane.</summary>
    private const float LastMetres = 40;

    /// <summary>Nobody minds if something trembles.</summary>
    private const float LeastWay = 0.5f;

    /// <summary>Of a whole curve, which is run through at a speed without metres.</summary>
    private const float PathTime = 10;

    private readonly Dictionary<int, ObstacleContainerFieldInfoData> groups =
        (plan.obstacleContainerList ?? []).ToDictionary(group => group.containerId);

    public IEnumerable<string> Faults
    {
        get
        {
            foreach (var record in plan.obstacleInfoList ?? [])
            {
                var kind = kit.Obstacle(record.obstacleID)!;
                if (kind.Answer is not (Answer.Take or Answer.Ramp) && (IsRestless(record) || Carriers(record.containerId).Any(IsRestless)))
                {
                    yield return $"the {kind.Name} at {record.localPosition.Z:0} m doesn't rest for the hero's last {LastMetres} m";
                }
            }
            foreach (var toy in (plan.enemys ?? []).Where(static toy => toy.movePathType != 0))
            {
                yield return $"the toy at {toy.trackLength:0} m moves from lane to lane";
            }
        }
    }

    private bool IsRestless(ObstacleComponentFieldInfoData record) =>
        IsRestless(record.PointB, record.splineNodePos, record.moveSpeed, record.isLoop, record.activeDistance, approach: 0);

    private bool IsRestless(ObstacleContainerFieldInfoData group) => IsRestless(
        group.PointB, group.splineNodePos, group.moveSpeed, group.isLoop, group.activeDistance,
        Carriers(group.parentContainerId).Where(static carrier => carrier.PointB.Z < 0).Sum(static carrier => carrier.moveSpeed));

    /// <param name="approach">How quickly it comes towards the hero by itself.</param>
    private bool IsRestless(Vector3 way, Vector3[]? curve, float speed, bool isLoop, float wakes, float approach)
    {
        var isCurve = curve is [_, ..];
        var isSideways = isCurve ? curve!.Max(static node => node.X) - curve!.Min(static node => node.X) > LeastWay : MathF.Abs(way.X) > LeastWay;
        var seconds = (isCurve ? PathTime : way.Length()) / speed;
        return isSideways && (isLoop || wakes - seconds * (kit.TopSpeed + approach) < LastMetres);
    }

    private IEnumerable<ObstacleContainerFieldInfoData> Carriers(int group)
    {
        for (; groups.TryGetValue(group, out var carrier); group = carrier.parentContainerId)
        {
            yield return carrier;
        }
    }
}
