using static Tumbleway.Game.RecordPlacing;

namespace Tumbleway.Game;

/// <summary>The way back, for tools: from a scenery plan to its stored record.</summary>
public static class BuildPlanCapture
{
    /// <summary>What scenery has that needs no such record.</summary>
    private static readonly BuildComponentInfoData Still = new();

    public static void TransBuildGroupData(this BuildGroup plan, BuildGroupData data)
    {
        data.buildStyle = (int)plan.curBuildSyle;
        data.quarter = plan.quarter;
        data.buildList = CopyEach<BuildInfoData, BuildInfo>(plan.buildList, TransBuildInfoData);
        data.buildPathSelect = MakeEach(plan.buildPathSelect, CopyOf);
        data.buildHoleControl = MakeEach(plan.buildHoleControl, CopyOf);
        data.deadZone = CopyEach<DeadTriggerData, DeadTrigger>(plan.deadZone, TransDeadTriggerData);
        data.boxCollider = CopyEach<BoxColliderData, SceneObject>(plan.boxCollider, TransBoxColliderData);
        data.roadChange = CopyEach<RoadChangeData, RoadChangeTrigger>(plan.roadChange, TransRoadChangeData);
        data.roadSpline = MakeEach(plan.roadSpline, guide => guide.Serialize());
    }

    private static void TransBuildInfoData(BuildInfoData data, BuildInfo info)
    {
        CopyFields<SceneryRecord>(data, info);
        var fields = RecordLayout.Of(typeof(BuildComponentInfoData)).Fields;
        if (fields.Any(field => !Equals(field.GetValue(info.buildCompInfo), field.GetValue(Still))))
        {
            CopyFields(data.buildCompInfo = new(), info.buildCompInfo);
        }
    }

    private static void TransDeadTriggerData(DeadTriggerData data, DeadTrigger trap)
    {
        TransBoxColliderData(data, trap.Owner);
        data.resurrectPosition = trap.resurrectPosition;
    }

    private static void TransBoxColliderData(BoxColliderData data, SceneObject block)
    {
        var box = block.Require<BoxShape>();
        (data.localPosition, data.localRotation, data.localScale) = (block.LocalPosition, block.LocalRotation, block.LocalScale);
        (data.name, data.colliderCenter, data.colliderSize) = (block.Name, box.Centre, box.Size);
    }

    private static void TransRoadChangeData(RoadChangeData data, RoadChangeTrigger trigger)
    {
        var (place, box) = (trigger.Owner, trigger.Owner.Require<BoxShape>());
        (data.localPosition, data.localRotation, data.localScale) = (place.LocalPosition, place.LocalRotation, place.LocalScale);
        (data.swipeDir, data.colliderCenter, data.colliderSize) = ((int)trigger.swipeDir, box.Centre, box.Size);
    }
}
