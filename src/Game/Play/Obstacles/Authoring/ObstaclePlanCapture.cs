using static Tumbleway.Game.RecordPlacing;

namespace Tumbleway.Game;

/// <summary>The way back, for tools: from an obstacle plan to its stored record.</summary>
public static class ObstaclePlanCapture
{
    public static void TransObstacleGroupData(this ObstacleGroup plan, ObstacleGroupData data)
    {
        data.canUseDriver = plan.canUseDriver;
        data.obstacleInfoList = MakeEach(plan.obstacleInfoList, CopyOf<ObstacleComponentFieldInfoData>);
        data.obstacleContainerList = MakeEach(plan.obstacleContainerList, CopyOf<ObstacleContainerFieldInfoData>);
        CapturePickups(plan, data);
        CaptureTriggers(plan, data);
        CaptureOpponents(plan, data);
    }

    public static DefendEnemyObstacleData TransDefendEnemyObstacleData(DefendEnemyObstacle obstacle) =>
        Filled(CopyOf(obstacle.GetData()), obstacle, DefendObstacleWays.Capture);

    private static void CapturePickups(ObstacleGroup plan, ObstacleGroupData data)
    {
        data.pickupGroups = MakeEach(plan.pickupGroups, TransPickupGroupData);
        data.propsRandom = MakeEach(plan.propsRandomSpawn, spot => spot.Serialize());
        data.propSpawnInfos = MakeEach(plan.propSpawnInfos, TransPropSpawnInfoData);
        data.buffPropInfos = MakeEach(plan.buffPropInfos, TransBuffPropInfoData);
    }

    private static void CaptureTriggers(ObstacleGroup plan, ObstacleGroupData data)
    {
        data.cameraParameterRecord = MakeEach(plan.cameraParmRecord, TransCameraParamRecordData);
        data.flyTriggers = MakeEach(plan.flyTriggers, trigger => trigger.Serialize());
        data.obstacleSpecials = MakeEach(plan.obstacleSpecials, spot => spot.Serialize());
        data.roadModes = Capture(plan.roadModes, (SwitchRoadMode trigger, BoxShape box) =>
            new SwitchRoadModeData { center = box.Centre, size = box.Size, roadType = (int)trigger.roadType });
        data.tutorialShow = Capture(plan.tutorialShow, (TutorialShow trigger, SphereShape ball) =>
            new TutorialShowData { center = ball.Centre, radius = ball.Radius, type = (int)trigger.gesture });
        data.uicameraShow = Capture(plan.uicameraShow, (UICameraShow trigger, SphereShape ball) =>
            new UICameraShowData { center = ball.Centre, radius = ball.Radius, showUI = trigger.showUI });
        data.gamePushItem = Capture(plan.gamePushItem, (GamePushItem _, BoxShape box) =>
            new GamePushItemData { center = box.Centre, size = box.Size });
        data.shakeCameraTriggers = Capture(plan.shakeCameraTriggers, (ShakeCameraTrigger trigger, BoxShape box) =>
            new ShakeCameraTriggerData
            {
                colCenter = box.Centre,
                colSize = box.Size,
                shakeTime = trigger.shakeTime,
                shakeIntensity = trigger.shakeIntensity,
            });
        data.storyControl = Capture(plan.storyControl, (StoryControl story, BoxShape box) =>
            new StoryControlData
            {
                center = box.Centre,
                size = box.Size,
                storyID = story.storyID,
                openTimeTrigger = story.openTimeTrigger,
                time = story.time,
            });
    }

    private static void CaptureOpponents(ObstacleGroup plan, ObstacleGroupData data)
    {
        data.enemys = MakeEach(plan.enemys, TransEnemyControlData);
        data.bossList = MakeEach(plan.bossList, marker => marker.GetData()!);
        data.plebs = MakeEach(plan.plebs, marker => marker.GetData()!);
        data.defendEnemyStop = MakeEach(plan.defendEnemyStop, TransDefendEnemyStopData);
        data.turnBasedStop = MakeEach(plan.turnBasedStop, TransTurnBasedStopData);
        data.enemyTurns = MakeEach(plan.enemyTurns, TransEnemyTurnsData);
        data.defendEnemyObstacle = plan.defendEnemyObstacleData;
    }

    private static TRecord[] Capture<T, TShape, TRecord>(T[] triggers, Func<T, TShape, TRecord> describe)
        where T : Component where TShape : Shape where TRecord : PlacedRecord =>
        MakeEach(triggers, trigger => trigger.Owner.WritePose(describe(trigger, trigger.Owner.Require<TShape>())));

    private static EnemyControlData TransEnemyControlData(EnemyControl enemy) =>
        Filled(CopyOf(enemy.GetData()), enemy, EnemyWays.Capture);

    private static DefendEnemyStopData TransDefendEnemyStopData(DefendEnemyStop stop) =>
        Filled(CopyOf(stop.GetData()), stop.Owner, (data, place) => data.localPosition = place.LocalPosition);

    private static TurnBasedStopData TransTurnBasedStopData(TurnBasedStop stop) =>
        Filled(CopyOf(stop.GetData()), stop.Owner, (data, place) => data.localPosition = place.LocalPosition);

    private static EnemyTurnBasedControlData TransEnemyTurnsData(EnemyTurnBasedControl enemy) =>
        Filled(CopyOf(enemy.GetData()), enemy.Owner, (data, place) => (data.localPosition, data.loacalRotation) = PoseOf(place));

    private static CameraParameterRecorderData TransCameraParamRecordData(CameraParameterRecorder recorder)
    {
        var zone = recorder.Owner.Require<SphereShape>();
        var data = new CameraParameterRecorderData { colliderCenter = zone.Centre, colliderRadius = zone.Radius };
        recorder.Serialize(data);
        return data;
    }

    private static PropSpawnInfoData TransPropSpawnInfoData(PropSpawnInfo info) => new()
    {
        localPosition = info.localPosition,
        localRotation = info.localRotation,
        localScale = info.localScale,
        spawnID = info.spawnID,
        duration = info.duration,
        colliderRadius = info.colliderRadius,
        showRate = info.showRate,
        isShow = info.isShow,
        turnBasedEnergy = info.turnBasedEnergy,
    };

    private static BuffPropInfoData TransBuffPropInfoData(BuffPropInfo info) => new()
    {
        type = (int)info.type,
        localPosition = info.localPosition,
        localRotation = info.localRotation,
        localScale = info.localScale,
        spawnID = info.spawnID,
        buffKeepDuration = info.buffKeepDuration,
        showRate = info.showRate,
        colliderSize = info.colliderSize,
        isShow = info.isShow,
    };

    private static PickupSpawnGroupData TransPickupGroupData(PickupSpawnGroup group) => new()
    {
        name = group.Owner.Name is "" ? null : group.Owner.Name,
        localPosition = group.Owner.LocalPosition,
        localRotation = group.Owner.LocalRotation,
        localScale = group.Owner.LocalScale,
        containerId = group.containerId,
        position = group.position,
        splinePointsPos = group.splinePointsPos,
        spawnType = (int)group.spawnType,
        spawnID = group.spawnID,
        spawnGroupType = (int)group.spawnGroupType,
        spawnGroupTriggerType = (int)group.spawnGroupTriggerType,
        spawnGroupShowType = (int)group.spawnGroupShowType,
        spawnGroupEffectType = (int)group.spawnGroupEffectType,
        isTriggerCreate = group.isTriggerCreate,
        isAutoAbsorb = group.isAutoAbsorb,
        distance = group.distance,
        interval = group.interval,
        startSpeed = group.startSpeed,
        height = group.height,
        time = group.time,
        shift = group.shift,
        forward = group.forward,
        colliderCenter = group.Owner.Get<BoxShape>()?.Centre ?? default,
        colliderSize = group.Owner.Get<BoxShape>()?.Size ?? default,
    };
}
