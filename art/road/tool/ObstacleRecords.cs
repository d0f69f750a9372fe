namespace Tumbleway.RoadPlans;

/// <summary>Writes the record of one obstacle.</summary>
internal static class ObstacleRecords
{
    /// <param name="fields">Lines that set further fields, on top of the kind's own.</param>
    public static ObstacleComponentFieldInfoData Make(ObstacleKind kind, int lane, IEnumerable<PlanLine> fields)
    {
        bool isNarrow = kind.Size.X < 2 * Kit.LaneWidth;
        bool isInTheWay = kind.Answer is not (Answer.Take or Answer.Ramp);
        var record = new ObstacleComponentFieldInfoData
        {
            obstacleID = kind.Id,
            localRotation = Quaternion.Identity,
            localScale = Vector3.One,
            aiType = (int)(isInTheWay ? AIType.普通 : AIType.忽略),
            up = kind.Answer == Answer.Jump,
            down = kind.Answer == Answer.Roll,
            left = isInTheWay && isNarrow && lane > -1,
            right = isInTheWay && isNarrow && lane < 1,
        };
        return RecordFields.Fill(record, kind.Fields.Concat(fields));
    }

    /// <summary>Stands it on the road. Plans give its ways along the road; records want them in the obstacle's own axes.</summary>
    public static void StandAt(this ObstacleComponentFieldInfoData record, CentreLine road, RoadSpot spot)
    {
        var (position, rotation) = road.PoseAt(spot);
        (record.localPosition, record.localRotation) = (Tidy.Round(position), rotation);
        record.PointB = AlongRoad(record.PointB);
        record.bounceTarget = AlongRoad(record.bounceTarget);
        record.splineNodePos = record.splineNodePos?.Select(AlongRoad).ToArray();

        Vector3 AlongRoad(Vector3 way) => Tidy.Round(
            road.Offset(spot, new(spot.Aside + way.X, spot.Up + way.Y, spot.Along + way.Z)));
    }
}
