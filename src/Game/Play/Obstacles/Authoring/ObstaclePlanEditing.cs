namespace Tumbleway.Game;

/// <summary>For tools: turns an obstacle plan's records into objects that an author can move about, and back.</summary>
public static class ObstaclePlanEditing
{
    extension(ObstacleGroup plan)
    {
        /// <summary>Kinds of which something stands under the plan already are left alone.</summary>
        public void DeserializeObstacles()
        {
            foreach (var record in plan.Missing<ObstacleComponent, ObstacleComponentFieldInfo>(plan.obstacleInfoList))
            {
                var parent = plan.GetObstacleContainerTrans(record.containerId, isPlaying: false) ?? plan.Owner;
                Make<ObstacleComponent>(SpawnType.障碍物, record.obstacleID, parent)?.Deserialize(record, isRunning: false);
            }
            foreach (var record in plan.Missing<PropSpawn, PropSpawnInfo>(plan.propSpawnInfos))
            {
                Make<PropSpawn>(SpawnType.道具, record.spawnID, plan.Owner)?.DeSerialize(record);
            }
            foreach (var record in plan.Missing<BaseBuffProp, BuffPropInfo>(plan.buffPropInfos))
            {
                Make<BaseBuffProp>(SpawnType.道具赛道具, record.spawnID, plan.Owner)?.DeSerialize(record);
            }
            foreach (var record in plan.Missing<DefendEnemyObstacle, DefendEnemyObstacleData>(plan.defendEnemyObstacleData))
            {
                if (Make<DefendEnemyObstacle>(SpawnType.防守关障碍物, record.obstacleID, plan.Owner) is { } obstacle)
                {
                    ObstacleGroupTransition.TransDefendEnemyObstacle(obstacle, record);
                }
            }
            plan.IsLaidOut = true;
            Array.ForEach(plan.pickupGroups, ShowRow);
            Array.ForEach(Array.FindAll(plan.obstacleSpecials, spot => spot.Owner.Children.Count == 0), spot => spot.Show());
        }

        /// <summary>Turns what stands under the plan into its records. Those of a plan that isn't laid out stay.</summary>
        /// <returns>False, with nothing changed, if an obstacle has no id.</returns>
        public bool SerializeObstacles()
        {
            // What belongs to a special thing is none of the plan's own.
            Array.ForEach(plan.obstacleSpecials, spot => spot.Clear());
            if (Array.Find(plan.All<ObstacleComponent>(), obstacle => obstacle.obstacleID == 0) is { } unknown)
            {
                BriscoLog.Error($"{unknown.Owner.Name} 的 ObstacleID == 0");
                return false;
            }

            plan.obstacleInfoList = plan.Collect(plan.obstacleInfoList, (ObstacleComponent obstacle) => obstacle.Serialized());
            plan.propSpawnInfos = plan.Collect(plan.propSpawnInfos, (PropSpawn prop) => prop.Serialize());
            plan.buffPropInfos = plan.Collect(plan.buffPropInfos, (BaseBuffProp box) => box.Serialize());
            plan.defendEnemyObstacleData =
                plan.Collect<DefendEnemyObstacle, DefendEnemyObstacleData>(
                    plan.defendEnemyObstacleData, ObstaclePlanCapture.TransDefendEnemyObstacleData);
            plan.IsLaidOut = false;
            plan.obstacleContainers = Array.FindAll(plan.obstacleContainers, container => container.Exists);
            plan.obstacleContainerList = Array.ConvertAll(plan.obstacleContainers, container => container.Serialized());
            plan.GatherChildren();
            Array.ForEach(plan.pickupGroups, WriteDown);
            return true;
        }

        private T[] All<T>() where T : Component => [.. plan.Owner.GetAllInChildren<T>(includeInactive: true)];

        private TRecord[] Missing<T, TRecord>(TRecord[] records) where T : Component => plan.All<T>() is [] ? records : [];

        /// <summary>Describes and destroys all things of a kind. Where none is left, the author has removed them.</summary>
        private TInfo[] Collect<T, TInfo>(TInfo[] records, Func<T, TInfo> describe) where T : Component
        {
            var things = plan.All<T>();
            if (things is [] && !plan.IsLaidOut)
            {
                return records;
            }
            TInfo[] described = [.. things.Select(describe)];
            Array.ForEach(things, thing => thing.Owner.DestroyNow());
            return described;
        }

        /// <summary>Takes in the children that the author has added, and lets go of those removed.</summary>
        private void GatherChildren()
        {
            plan.pickupGroups = plan.All<PickupSpawnGroup>();
            plan.propsRandomSpawn = plan.All<PropRandomSpawn>();
            plan.cameraParmRecord = plan.All<CameraParameterRecorder>();
            plan.shakeCameraTriggers = plan.All<ShakeCameraTrigger>();
            plan.roadModes = plan.All<SwitchRoadMode>();
            plan.flyTriggers = plan.All<FlyTrigger>();
            plan.storyControl = plan.All<StoryControl>();
            plan.tutorialShow = plan.All<TutorialShow>();
            plan.uicameraShow = plan.All<UICameraShow>();
            plan.gamePushItem = plan.All<GamePushItem>();
            plan.enemys = plan.All<EnemyControl>();
            plan.bossList = plan.All<BossObstacle>();
            plan.plebs = plan.All<PlebObstacle>();
            plan.defendEnemyStop = plan.All<DefendEnemyStop>();
            plan.turnBasedStop = plan.All<TurnBasedStop>();
            plan.enemyTurns = plan.All<EnemyTurnBasedControl>();
            plan.obstacleSpecials = plan.All<ObstacleSpecialConstant>();
        }
    }

    private static T? Make<T>(SpawnType type, int id, SceneObject parent) where T : Component
    {
        var copy = SpawnManager.Instance?.GetSpawnObjectInEdit(type, id);
        copy?.SetParent(parent, keepWorldPose: false);
        return copy?.Get<T>();
    }

    /// <summary>
    /// A row along a curve shows the points of the curve, which can be moved; the pickups follow when it is written down.
    /// </summary>
    public static void ShowRow(PickupSpawnGroup row)
    {
        if (row.splinePointsPos is not [_, _, ..])
        {
            row.Deserialize();
            return;
        }
        var curve = row.Owner.GetOrAdd<SpawnCreater>();
        curve.CreateSpawnCreater();
        curve.ShowSpineController();
        curve.CreateSpawn();
    }

    private static void WriteDown(PickupSpawnGroup group)
    {
        group.containerId = group.Owner.Parent?.Get<ObstacleContainer>()?.containerId ?? 0;
        if (group.Owner.Children.Count > 0)
        {
            group.Serialize();
        }
    }
}
