namespace Tumbleway.Game;

/// <summary>Copies the stored records of a scenery plan into the plan's own records and objects.</summary>
public static class BuildGroupTransition
{
    public static void TransBuildInfo(BuildInfo info, BuildInfoData data)
    {
        RecordPlacing.CopyFields<SceneryRecord>(info, data);
        if (data.buildCompInfo is { } motion)
        {
            RecordPlacing.CopyFields(info.buildCompInfo = new(), motion);
        }
    }

    public static void TransDeadTriggerInfo(DeadTrigger trap, DeadTriggerData data)
    {
        TransBoxColliderInfo(trap.Owner, data);
        (trap.Owner.Layer, trap.Owner.Tag, trap.Owner.Require<BoxShape>().IsTrigger) = (Layer.Obstacle, Tags.Dead, true);
        trap.resurrectPosition = data.resurrectPosition;
    }

    public static void TransBoxColliderInfo(SceneObject block, BoxColliderData data)
    {
        (block.Name, block.Layer) = (data.name ?? block.Name, Layer.Ground);
        block.SetLocalPose(data.localPosition, data.localRotation, data.localScale);
        block.Add<BoxShape>(box => (box.Centre, box.Size) = (data.colliderCenter, data.colliderSize));
    }

    public static void TransRoadChangeInfo(RoadChangeTrigger trigger, RoadChangeData data)
    {
        trigger.swipeDir = (SwipeDir)data.swipeDir;
        trigger.Owner.SetLocalPose(data.localPosition, data.localRotation, data.localScale);
        trigger.Owner.SetTriggerBox(data.colliderCenter, data.colliderSize);
        trigger.Owner.Layer = Layer.Obstacle;
    }
}
