namespace Tumbleway.RoadPlans;

/// <summary>
/// The lines "put LIST ALONG [LANE [UP]] field=value…", which add any record to a plan, and "view ALONG NAME", which adds a view of the
/// kit.
/// </summary>
internal static class LooseRecords
{
    public static bool IsLoose(PlanLine line) => line.Words is ["put" or "view", ..];

    public static T Put<T>(T plan, IEnumerable<PlanLine> lines, Kit kit, CentreLine road) where T : DataRecord
    {
        foreach (var line in lines.Where(IsLoose))
        {
            var view = line[0] == "view" ? line.Find(kit.All("view"), line[2]) : null;
            string list = view?[2] ?? line[1];
            float along = line.Number(view is null ? 2 : 1);
            var record = RecordFields.AddTo(plan, list, line);
            var (position, rotation) = road.PoseAt(new(Optional(3) * Kit.LaneWidth, Optional(4), along));
            foreach (var field in record.GetType().GetFields())
            {
                field.SetValue(record, (field.Name, field.GetValue(record)) switch
                {
                    ("localPosition", _) => Tidy.Round(position),
                    ("localRotation" or nameof(EnemyTurnBasedControlData.loacalRotation), Quaternion) => rotation,
                    ("localRotation", Vector3) => Rotations.ToEuler(rotation),
                    ("localScale", _) => Vector3.One,
                    ("name", null) => view?[1],
                    (_, var value) => value,
                });
            }

            RecordFields.Fill(record, new[] { kit.All("usual").GetValueOrDefault(list), view, line }.OfType<PlanLine>());
            if (record is ObstacleComponentFieldInfoData { keyframeAttribute: { } keyframe })
            {
                keyframe.StartFrom(road, along);
            }

            float Optional(int word) => word < line.Words.Length ? line.Number(word) : 0;
        }

        return plan;
    }
}
