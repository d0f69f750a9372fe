using static Tumbleway.Game.RecordPlacing;

namespace Tumbleway.Game;

/// <summary>The way back, for tools: from a plan whose objects were arranged by hand to its stored record.</summary>
public static class ObstaclePlanCapture
{
    extension(ObstacleGroup plan)
    {
        /// <summary>Turns the obstacles and props that stand under the plan into its records, and destroys them.</summary>
        /// <returns>False, with nothing changed, if an obstacle has no id.</returns>
        public bool SerializeObstacles()
        {
            var obstacles = plan.Owner.GetAllInChildren<ObstacleComponent>(includeInactive: true);
            if (obstacles.Find(obstacle => obstacle.obstacleID == 0) is { } unknown)
            {
                BriscoLog.Error($"{unknown.Owner.Name} 的 ObstacleID == 0");
                return false;
            }

            plan.obstacleInfoList = Collect(obstacles, obstacle => obstacle.Serialized()) ?? plan.obstacleInfoList;
            plan.propSpawnInfos = Collect(plan.Owner.GetAllInChildren<PropSpawn>(includeInactive: true), prop => prop.Serialize())
                ?? plan.propSpawnInfos;
            plan.obstacleContainerList = MakeEach(plan.obstacleContainers, container => container.Serialized());
            foreach (var group in plan.pickupGroups)
            {
                group.containerId = group.Owner.Parent?.Get<ObstacleContainer>()?.containerId ?? 0;
            }
            return true;
        }

        public void TransObstacleGroupData(ObstacleGroupData data)
        {
            data.canUseDriver = plan.canUseDriver;
            data.obstacleInfoList =
                CopyEach<ObstacleComponentFieldInfoData, ObstacleComponentFieldInfoData>(plan.obstacleInfoList, CopyFields);
            data.obstacleContainerList =
                CopyEach<ObstacleContainerFieldInfoData, ObstacleContainerFieldInfoData>(plan.obstacleContainerList, CopyFields);
            CapturePickups(plan, data);
            CaptureTriggers(plan, data);
            CaptureOpponents(plan, data);
        }
    }

    /// <returns>Null if there is nothing to collect.</returns>
    private static TInfo[]? Collect<T, TInfo>(List<T> things, Func<T, TInfo> describe) where T : Component
    {
        TInfo[] records = [.. things.Select(describe)];
        things.ForEach(thing => thing.Owner.DestroyNow());
        return records is [] ? null : records;
    }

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
        data.enemys = MakeEach(plan.enemys, marker => marker.GetData()!);
        data.bossList = MakeEach(plan.bossList, marker => marker.GetData()!);
        data.plebs = MakeEach(plan.plebs, marker => marker.GetData()!);
        data.defendEnemyStop = MakeEach(plan.defendEnemyStop, marker => marker.GetData()!);
        data.turnBasedStop = MakeEach(plan.turnBasedStop, marker => marker.GetData()!);
        data.enemyTurns = MakeEach(plan.enemyTurns, marker => marker.GetData()!);
        data.defendEnemyObstacle = plan.defendEnemyObstacleData;
    }

    private static TRecord[] Capture<T, TShape, TRecord>(T[] triggers, Func<T, TShape, TRecord> describe)
        where T : Component where TShape : Shape where TRecord : PlacedRecord =>
        MakeEach(triggers, trigger => trigger.Owner.WritePose(describe(trigger, trigger.Owner.Require<TShape>())));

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
        name = group.Owner.Name,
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
