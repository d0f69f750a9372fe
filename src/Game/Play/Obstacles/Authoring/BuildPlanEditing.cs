namespace Tumbleway.Game;

/// <summary>For tools: turns a scenery plan's records into objects that an author can move about, and back.</summary>
public static class BuildPlanEditing
{
    private const float AnglesPerDegree = 256;

    extension(BuildGroup plan)
    {
        /// <summary>Whether a child of the plan is scenery, and none of its pits, blockers and guides.</summary>
        public bool CheckBuild(SceneObject obj) =>
            !plan.boxCollider.Contains(obj)
            && obj.Get<DeadTrigger>() is null && obj.Get<RoadChangeTrigger>() is null && obj.Get<RoadSplineTrigger>() is null;

        public bool CheckBuilds() => plan.Owner.Children.Any(plan.CheckBuild);

        /// <summary>Does nothing while scenery stands under the plan.</summary>
        public void DeserializeBulids()
        {
            foreach (var slot in plan.CheckBuilds() ? [] : plan.Slots)
            {
                if (SpawnManager.Instance?.GetBuildObjectInEdit(slot.Kind.buildName ?? "") is { } build)
                {
                    plan.Place(build, slot);
                }
            }
            if (RoadBakingReceiver.Instance is { } light && (plan.Owner.Parent?.Parent ?? plan.Owner.Parent) is { } road)
            {
                RoadBakingReceiver.Apply(light.GetRoadBakingData(road.Name, DataSerializableArrayBehavior.NumberOf(plan.Owner)), road);
            }
        }

        /// <summary>Turns the scenery under the plan into its records, and destroys it. Without any, the records stay.</summary>
        public void SerializeBuilds()
        {
            plan.deadZone = Array.FindAll(plan.deadZone, trap => trap.Exists);
            plan.boxCollider = Array.FindAll(plan.boxCollider, box => box.Exists);
            plan.roadChange = Array.FindAll(plan.roadChange, trigger => trigger.Exists);
            plan.roadSpline = Array.FindAll(plan.roadSpline, guide => guide.Exists);
            var scenery = plan.Owner.Children.Where(plan.CheckBuild).ToList();
            if (scenery.Count > 0)
            {
                var records = scenery.ConvertAll(RecordOf);
                plan.SetRecords(
                [
                    .. records.OfType<BuildPathSelectData>(),
                    .. records.OfType<BuildHoleControlData>(),
                    .. records.OfType<BuildInfo>(),
                ]);
                scenery.ForEach(build => build.DestroyNow());
            }
        }
    }

    private static SceneryRecord RecordOf(SceneObject build)
    {
        var record = Describe(build);

        // Angles come back a hair different each time, and would never settle.
        record.localRotation = Vector3.Round(record.localRotation * AnglesPerDegree) / AnglesPerDegree + Vector3.Zero;
        return record;
    }

    private static SceneryRecord Describe(SceneObject build)
    {
        if (build.GetInChildren<BuildPathSelect>(includeInactive: true) is { } path)
        {
            return build.Describe(new BuildPathSelectData { pathId = path.pathId });
        }
        if (build.Get<BuildHoleControl>() is { } holes)
        {
            return holes.Serialize();
        }
        var plain = build.Describe(new BuildInfo());
        build.Get<BuildComponent>()?.Serialize(plain.buildCompInfo = new());
        return plain;
    }
}
