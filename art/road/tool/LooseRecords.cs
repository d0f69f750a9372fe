namespace Tumbleway.RoadPlans;

/// <summary>The lines "put LIST ALONG [LANE [UP]] field=value…", which add any record to a plan.</summary>
internal static class LooseRecords
{
    public static T Put<T>(T plan, IEnumerable<PlanLine> lines, CentreLine road) where T : DataRecord
    {
        foreach (var line in lines.Where(line => line.Words is ["put", ..]))
        {
            var record = RecordFields.AddTo(plan, line[1], line);
            var (position, rotation) = road.PoseAt(new(Optional(3) * Kit.LaneWidth, Optional(4), line.Number(2)));
            foreach (var field in record.GetType().GetFields())
            {
                field.SetValue(record, (field.Name, field.GetValue(record)) switch
                {
                    ("localPosition", _) => Tidy.Round(position),
                    ("localRotation" or nameof(EnemyTurnBasedControlData.loacalRotation), Quaternion) => rotation,
                    ("localRotation", Vector3) => Rotations.ToEuler(rotation),
                    ("localScale", _) => Vector3.One,
                    (_, var value) => value,
                });
            }

            RecordFields.Fill(record, [line]);
            if (record is ObstacleComponentFieldInfoData { keyframeAttribute: { } keyframe })
            {
                // The hero's way to it is measured from the waypoint before it.
                keyframe.wayPointIndex = road.Points.ToList().FindLastIndex(point => point.trackDistanceAbsolute <= line.Number(2));
                keyframe.deltaDistance = line.Number(2) - road.Points[keyframe.wayPointIndex].trackDistanceAbsolute;
            }

            float Optional(int word) => word < line.Words.Length ? line.Number(word) : 0;
        }

        return plan;
    }
}
