namespace Tumbleway.RoadPlans;

/// <summary>
/// Lays what is rarer than a coin: in the lane beside the way of the coins, so that it takes a small detour. Only every so many plans
/// hold one, and the plans of a piece differ, so that a run finds them at about the same distances whatever it is made of.
/// </summary>
public sealed class TreasurePlanner
{
    private const float Height = 1;

    // Metres without any obstacle: in the treasure's lane, and in the lane that the runner comes from and goes back to.
    private const int RoomBefore = 16;
    private const int RoomBehind = 20;

    /// <summary>The shares of that room which will do, in the order of liking: some pieces are crowded.</summary>
    private static readonly float[] Rooms = [1, 0.65f, 0.45f];

    private const int Step = 2;
    private const float CoinReach = 2;

    private readonly CentreLine road;
    private readonly ObstacleGroupData plan;
    private readonly Course course;
    private readonly List<RoadSpot> coins;
    private readonly List<RoadSpot> others;

    private TreasurePlanner(Kit kit, CentreLine road, ObstacleGroupData plan)
    {
        (this.road, this.plan) = (road, plan);
        course = new Course(kit, road, plan.obstacleInfoList ?? [], plan.enemys);
        coins = [.. from line in plan.pickupGroups ?? [] from place in line.position! select road.SpotOf(line, place)];
        others = [.. (plan.propsRandom ?? []).Select(prop => road.SpotOf(prop.localPosition))];
    }

    public static void Lay(Kit kit, SegmentSequence segment, int piece)
    {
        var road = new CentreLine(segment);
        foreach (var (index, plan) in (segment.obstacles ?? []).Index())
        {
            var planner = new TreasurePlanner(kit, road, plan);
            foreach (var kind in kit.All("treasure").Values)
            {
                if ((piece + index) % kind.Setting("every", 1) == kind.Setting("after", 0))
                {
                    _ = Array.Exists(Rooms, room => planner.TryLay((PickupId)kind.IdIn(SpawnType.收集物, 1), kind[1], room));
                }
            }
        }
    }

    /// <summary>As near to the middle of the piece as there is room.</summary>
    private bool TryLay(PickupId pickup, string name, float room)
    {
        var spots =
            from along in Enumerable.Range(RoomBefore / Step, ((int)road.Length - RoomBehind - RoomBefore) / Step)
                .Select(step => step * Step)
            from coin in coins.Where(coin => MathF.Abs(coin.Along - along) < CoinReach).Take(1)
            let way = (int)MathF.Round(coin.Aside / Kit.LaneWidth)
            from lane in Beat.Lanes
            where Math.Abs(way) <= 1 && Math.Abs(lane - way) == 1 && IsFree(lane, along, room) && IsFree(way, along, room)
            let spot = new RoadSpot(lane * Kit.LaneWidth, Height, along)
            where !coins.Concat(others).Any(
                other => Math.Abs(other.Aside - spot.Aside) < Kit.LaneWidth / 2 && Math.Abs(other.Along - along) < 2 * CoinReach)
            orderby MathF.Abs(along - road.Length / 2)
            select spot;
        if (spots.Cast<RoadSpot?>().FirstOrDefault() is not { } place)
        {
            return false;
        }

        others.Add(place);
        plan.pickupGroups = [.. plan.pickupGroups ?? [], PickupRecords.Lay(road, name, pickup, place, [place])];
        return true;
    }

    private bool IsFree(int lane, int along, float room) =>
        Enumerable.Range(along - (int)(RoomBefore * room), (int)((RoomBefore + RoomBehind) * room))
            .All(metre => metre >= 0 && course.At(lane, metre) == Answer.Take);
}
