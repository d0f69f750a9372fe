namespace Tumbleway.Game;

/// <summary>Copies the stored records of an obstacle plan into the plan's own records and components.</summary>
public static class ObstacleGroupTransition
{
    private static readonly Vector3 PushItemSize = new(12, 4, 1);

    public static void TransObstacleComponentFiledInfo(ObstacleComponentFieldInfo info, ObstacleComponentFieldInfoData data)
    {
        RecordPlacing.CopyFields(info, data);
        info.moreDataList = RecordPlacing.MakeEach(data.moreDataList, static step => step);
        info.multiAnimList = RecordPlacing.MakeEach(data.multiAnimList, static link => link);
        info.obstacleCurved = OrUsual(info.obstacleCurved);
        info.obstacleDebuff = OrUsual(info.obstacleDebuff);
        info.multiAnimDef = OrUsual(info.multiAnimDef);
        info.multiAnimTriggerData = OrUsual(info.multiAnimTriggerData);
    }

    public static void TransObstacleContainerFieldInfo(ObstacleContainerFieldInfo info, ObstacleContainerFieldInfoData data) =>
        RecordPlacing.CopyFields(info, data);

    public static void TransPropSpawnInfo(PropSpawnInfo info, PropSpawnInfoData data)
    {
        (info.localPosition, info.localRotation, info.localScale) = (data.localPosition, data.localRotation, data.localScale);
        (info.spawnID, info.duration, info.colliderRadius) = (data.spawnID, data.duration, data.colliderRadius);
        (info.showRate, info.isShow, info.turnBasedEnergy) = (data.showRate, data.isShow, data.turnBasedEnergy);
    }

    public static void TransBuffPropInfo(BuffPropInfo info, BuffPropInfoData data)
    {
        (info.localPosition, info.localRotation, info.localScale) = (data.localPosition, data.localRotation, data.localScale);
        (info.type, info.spawnID, info.buffKeepDuration) = ((BuffPropType)data.type, data.spawnID, data.buffKeepDuration);
        (info.showRate, info.colliderSize, info.isShow) = (data.showRate, data.colliderSize, data.isShow);
    }

    public static void TransPickupGroup(PickupSpawnGroup group, PickupSpawnGroupData data) => group.Deserialize(data);

    public static void TransCameraParamRecord(CameraParameterRecorder recorder, CameraParameterRecorderData data) =>
        recorder.Deserialize(data);

    public static void TransSwitchRoadMode(SwitchRoadMode trigger, SwitchRoadModeData data)
    {
        trigger.Owner.Place(data);
        trigger.Owner.SetTriggerBox(data.center, data.size);
        trigger.roadType = (SwitchRoadMode.RoadType)data.roadType;
    }

    public static void TransStoryControl(StoryControl story, StoryControlData data)
    {
        story.Owner.Place(data);
        story.Owner.SetTriggerBox(data.center, data.size);
        (story.storyID, story.openTimeTrigger, story.time) = (data.storyID, data.openTimeTrigger, data.time);
    }

    public static void TransTutorialShow(TutorialShow trigger, TutorialShowData data)
    {
        trigger.Owner.Place(data);
        trigger.Owner.SetTriggerSphere(data.center, data.radius);
        trigger.gesture = (Gesture)data.type;
    }

    public static void TransUICameraShow(UICameraShow trigger, UICameraShowData data)
    {
        trigger.Owner.Place(data);
        trigger.Owner.SetTriggerSphere(data.center, data.radius);
        trigger.showUI = data.showUI;
    }

    public static void TransShakeCameraTrigger(ShakeCameraTrigger trigger, ShakeCameraTriggerData data)
    {
        trigger.Owner.Place(data);
        trigger.Owner.SetTriggerBox(data.colCenter, data.colSize);
        (trigger.shakeTime, trigger.shakeIntensity) = (data.shakeTime, data.shakeIntensity);
    }

    public static void TransGamePushItem(GamePushItem item, GamePushItemData data)
    {
        item.Owner.Place(data);
        item.Owner.SetTriggerBox(data.center, PushItemSize);
        item.Owner.Layer = Layer.Obstacle;
    }

    public static void TransBossObstacle(BossObstacle boss, BossData data) => boss.SetData(data);

    public static void TransPlebObstacle(PlebObstacle pleb, PlebData data) => pleb.SetData(data);

    public static void TransEnemyControl(EnemyControl enemy, EnemyControlData data)
    {
        enemy.SetData(data);
        EnemyWays.Lay(enemy, data);
    }

    public static void TransDefendEnemyStop(DefendEnemyStop stop, DefendEnemyStopData data)
    {
        stop.Owner.LocalPosition = data.localPosition;
        stop.SetData(data);
    }

    public static void TransEnemyTurns(EnemyTurnBasedControl enemy, EnemyTurnBasedControlData data)
    {
        enemy.Owner.SetLocalPose(data.localPosition, data.loacalRotation, Vector3.One);
        enemy.SetData(data);
    }

    public static void TransTurnBasedStop(TurnBasedStop stop, TurnBasedStopData data)
    {
        stop.Owner.LocalPosition = data.localPosition;
        stop.SetData(data);
    }

    public static void TransDefendEnemyObstacle(DefendEnemyObstacle obstacle, DefendEnemyObstacleData data)
    {
        obstacle.SetData(data);
        DefendObstacleWays.Lay(obstacle, data);
    }

    /// <summary>Hardly any obstacle has these features. All others share one record, which nobody changes.</summary>
    private static T OrUsual<T>(T? part) where T : DataRecord, new() =>
        part is null || RecordLayout.Of(typeof(T)).AreAlike(part, Usual<T>.Record) ? Usual<T>.Record : part;

    private static class Usual<T> where T : DataRecord, new()
    {
        public static readonly T Record = new();
    }
}
