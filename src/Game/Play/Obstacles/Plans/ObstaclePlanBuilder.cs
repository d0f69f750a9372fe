using static Tumbleway.Game.ObstacleGroupTransition;
using static Tumbleway.Game.RecordPlacing;

namespace Tumbleway.Game;

/// <summary>
/// Turns the record of an obstacle plan into the plan's own records and child objects. It takes nothing from the pools.
/// </summary>
public static class ObstaclePlanBuilder
{
    /// <summary>The type of a camera record that holds for all plans of the piece.</summary>
    private const int PieceWideCamera = 1;

    public static void Build(ObstacleGroup plan, ObstacleGroupData data, bool isPlaying)
    {
        plan.canUseDriver = data.canUseDriver;
        plan.obstacleInfoList = CopyEach<ObstacleComponentFieldInfo, ObstacleComponentFieldInfoData>(
            data.obstacleInfoList, TransObstacleComponentFiledInfo);
        BuildContainers(plan, data.obstacleContainerList ?? []);
        BuildPickups(plan, data, isPlaying);
        BuildTriggers(plan, data, isPlaying);
        BuildOpponents(plan, data);
    }

    private static void BuildContainers(ObstacleGroup plan, ObstacleContainerFieldInfoData?[] records)
    {
        plan.obstacleContainerList = CopyEach<ObstacleContainerFieldInfo, ObstacleContainerFieldInfoData>(
            records, TransObstacleContainerFieldInfo);
        var numbers = records.Index().Where(entry => entry.Item is not null).Select(entry => entry.Index + 1);
        plan.obstacleContainers =
            [.. plan.obstacleContainerList.Zip(numbers, (info, number) => BuildContainer(plan, info, number))];

        foreach (var container in plan.obstacleContainers)
        {
            if (plan.GetObstacleContainerTrans(container.parentContainerId, isPlaying: false) is { } parent)
            {
                container.Owner.SetParent(parent, keepWorldPose: false);
            }
        }
    }

    private static ObstacleContainer BuildContainer(ObstacleGroup plan, ObstacleContainerFieldInfo info, int number)
    {
        var container = new SceneObject(PlanNames.Container + number, plan.Owner) { Layer = Layer.Obstacle }
            .Add<ObstacleContainer>();
        (container.containerId, container.parentContainerId) = (info.containerId, info.parentContainerId);
        container.Deserialize(info);
        return container;
    }

    private static void BuildPickups(ObstacleGroup plan, ObstacleGroupData data, bool isPlaying)
    {
        plan.propSpawnInfos = CopyEach<PropSpawnInfo, PropSpawnInfoData>(data.propSpawnInfos, TransPropSpawnInfo);
        plan.buffPropInfos = CopyEach<BuffPropInfo, BuffPropInfoData>(data.buffPropInfos, TransBuffPropInfo);
        plan.pickupGroups = MakeEach(data.pickupGroups, record =>
        {
            var parent = plan.GetObstacleContainerTrans(record.containerId, isPlaying) ?? plan.Owner;
            return new SceneObject(record.name ?? "", parent) { Layer = Layer.Item }
                .Add<PickupSpawnGroup>(group => TransPickupGroup(group, record));
        });
        plan.propsRandomSpawn = plan.AddEach(
            data.propsRandom, PlanNames.RandomProp, Layer.Default,
            (PropRandomSpawn spot, PropRandomSpawnData record) =>
            {
                spot.DeSerialize(record);
                spot.Owner.ExpectChildren(1);
            });
    }

    private static void BuildTriggers(ObstacleGroup plan, ObstacleGroupData data, bool isPlaying)
    {
        plan.cameraParmRecord = MakeEach(data.cameraParameterRecord, record =>
        {
            var parent = isPlaying && record.type == PieceWideCamera ? plan.Owner.Parent : plan.Owner;
            var zone = new SceneObject(record.name ?? "", parent) { Layer = Layer.Obstacle };
            zone.SetLocalPose(record.localPosition, record.localRotation, record.localScale);
            zone.SetTriggerSphere(record.colliderCenter, record.colliderRadius);
            return zone.Add<CameraParameterRecorder>(recorder => TransCameraParamRecord(recorder, record));
        });
        plan.roadModes = plan.AddEach<SwitchRoadMode, SwitchRoadModeData>(
            data.roadModes, PlanNames.RoadMode, Layer.Obstacle, TransSwitchRoadMode);
        plan.storyControl = plan.AddEach<StoryControl, StoryControlData>(
            data.storyControl, PlanNames.Story, Layer.Obstacle, TransStoryControl);
        plan.tutorialShow = plan.AddEach<TutorialShow, TutorialShowData>(
            data.tutorialShow, PlanNames.Tutorial, Layer.Item, TransTutorialShow);
        plan.uicameraShow = plan.AddEach<UICameraShow, UICameraShowData>(
            data.uicameraShow, PlanNames.OverlaySwitch, Layer.Obstacle, TransUICameraShow);
        plan.shakeCameraTriggers = plan.AddEach<ShakeCameraTrigger, ShakeCameraTriggerData>(
            data.shakeCameraTriggers, PlanNames.CameraShake, Layer.Obstacle, TransShakeCameraTrigger);
        plan.gamePushItem = plan.AddEach<GamePushItem, GamePushItemData>(
            data.gamePushItem, PlanNames.PushItem, Layer.Obstacle, TransGamePushItem);
        plan.flyTriggers = plan.AddEach(
            data.flyTriggers, PlanNames.FlightSwitch, Layer.Obstacle,
            (FlyTrigger trigger, FlyTriggerData record) => trigger.Deserialize(record));
        plan.obstacleSpecials = plan.AddEach(
            data.obstacleSpecials, PlanNames.SpecialObject, Layer.Default,
            (ObstacleSpecialConstant spot, ObstacleSpecialConstantData record) => spot.Deserialize(record));
    }

    private static void BuildOpponents(ObstacleGroup plan, ObstacleGroupData data)
    {
        plan.enemys = plan.AddEach<EnemyControl, EnemyControlData>(
            data.enemys, PlanNames.Enemy, Layer.Default, TransEnemyControl);
        plan.bossList = plan.AddEach<BossObstacle, BossData>(data.bossList, "Boss", Layer.Default, TransBossObstacle);
        plan.plebs = plan.AddEach<PlebObstacle, PlebData>(data.plebs, "NPC", Layer.Default, TransPlebObstacle);
        plan.defendEnemyStop = plan.AddEach<DefendEnemyStop, DefendEnemyStopData>(
            data.defendEnemyStop, PlanNames.HeroStop, Layer.Default, TransDefendEnemyStop);
        plan.enemyTurns = plan.AddEach<EnemyTurnBasedControl, EnemyTurnBasedControlData>(
            data.enemyTurns, PlanNames.DuelEnemy, Layer.Default, TransEnemyTurns);
        plan.turnBasedStop = plan.AddEach<TurnBasedStop, TurnBasedStopData>(
            data.turnBasedStop, PlanNames.DuelStop, Layer.Default, TransTurnBasedStop);
        plan.defendEnemyObstacleData = MakeEach(data.defendEnemyObstacle, record => record);
    }
}
