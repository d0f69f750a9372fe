namespace Tumbleway.Game;

/// <summary>For tools: the things that an author can add to the plans of a road piece, beside obstacles and scenery.</summary>
public static class PlanMenu
{
    private const int CoinsInARow = 5;
    private const float CoinGap = 2;
    private const float Radius = 0.5f;

    private static readonly Quaternion Backwards = Rotations.FromEuler(0, 180, 0);

    private static readonly Dictionary<string, Func<ObstacleGroupData>> onObstaclePlans = new()
    {
        ["Coins"] = () => new() { pickupGroups = [RowOfCoins()] },
        ["Coins on a curve"] = () => new() { pickupGroups = [CurveOfCoins()] },
        ["Random prop"] = () => new() { propsRandom = [new() { spawnIds = [(int)PickupId.Shield, 1] }] },
        ["Enemy"] = () => new() { enemys = [new() { crossType = (int)CrossType.静止, enemyId = 1, HP = 1, startRot = Backwards }] },
        ["Boss"] = () => new() { bossList = [new()] },
        ["Racer"] = () => new() { plebs = [new()] },
        ["Stop before enemies"] = () => new() { defendEnemyStop = [new()] },
        ["Duel stop"] = () => new() { turnBasedStop = [new()] },
        ["Duel enemy"] = () => new() { enemyTurns = [new()] },
        ["Container"] = () => new() { obstacleContainerList = [new() { size = Vector3.One }] },
        ["Camera"] = () => new() { cameraParameterRecord = [CameraZone()] },
        ["Camera shake"] = () => new() { shakeCameraTriggers = [new() { colSize = Vector3.One }] },
        ["Way of running"] = () => new() { roadModes = [new() { size = Vector3.One }] },
        ["Flight"] = () => new() { flyTriggers = [new() { colliderSize = Vector3.One }] },
        ["Story"] = () => new() { storyControl = [new() { size = Vector3.One }] },
        ["Lesson"] = () => new() { tutorialShow = [new() { radius = Radius }] },
        ["Overlay"] = () => new() { uicameraShow = [new() { radius = Radius }] },
        ["Offer"] = () => new() { gamePushItem = [new()] },
        ["Special thing"] = () => new() { obstacleSpecials = [new()] },
    };

    private static readonly Dictionary<string, Func<BuildGroupData>> onSceneryPlans = new()
    {
        ["Pit"] = () => new() { deadZone = [new() { name = PlanNames.Pit, colliderSize = Vector3.One }] },
        ["Blocker"] = () => new() { boxCollider = [new() { name = PlanNames.Blocker, colliderSize = Vector3.One }] },
        ["Lane change"] = () => new() { roadChange = [new() { colliderSize = Vector3.One }] },
        ["Road guide"] = () => new()
        {
            roadSpline = [new() { colliderSize = Vector3.One, speed = 1, splineNodesPos = [Vector3.Zero, new(0, 0, 10)] }],
        },
    };

    public static IReadOnlyList<string> Kinds { get; } = [.. onObstaclePlans.Keys, .. onSceneryPlans.Keys];

    /// <summary>Puts a new thing in the middle of the plan that such things belong to.</summary>
    public static SceneObject Add(string kind, ObstacleGroup obstacles, BuildGroup scenery)
    {
        var workbench = new SceneObject("Workbench");
        SceneObject made;
        if (onObstaclePlans.TryGetValue(kind, out var obstacleRecord))
        {
            var plan = workbench.Add<ObstacleGroup>();
            plan.CreateObstacleGroup(obstacleRecord(), isPlaying: false);
            Array.ForEach(plan.pickupGroups, ObstaclePlanEditing.ShowRow);
            made = MoveTo(obstacles.Owner, workbench);
            obstacles.obstacleContainers = [.. obstacles.obstacleContainers, .. plan.obstacleContainers];
            NumberContainers(obstacles);
        }
        else
        {
            var plan = workbench.Add<BuildGroup>();
            plan.CreateBuildGroup(onSceneryPlans[kind]());
            made = MoveTo(scenery.Owner, workbench);
            scenery.deadZone = [.. scenery.deadZone, .. plan.deadZone];
            scenery.boxCollider = [.. scenery.boxCollider, .. plan.boxCollider];
            scenery.roadChange = [.. scenery.roadChange, .. plan.roadChange];
            scenery.roadSpline = [.. scenery.roadSpline, .. plan.roadSpline];
        }
        workbench.DestroyNow();
        return made;
    }

    private static SceneObject MoveTo(SceneObject plan, SceneObject workbench)
    {
        var made = workbench.Children[0];
        made.SetParent(plan, keepWorldPose: false);
        made.ResetLocalPose();
        return made;
    }

    private static void NumberContainers(ObstacleGroup plan)
    {
        foreach (var (index, container) in plan.obstacleContainers.Index())
        {
            (container.containerId, container.Owner.Name) = (index + 1, $"{PlanNames.Container}{index + 1}");
        }
    }

    private static PickupSpawnGroupData RowOfCoins() => new()
    {
        name = PlanNames.Coins,
        spawnType = (int)SpawnType.收集物,
        spawnID = (int)PickupId.Coin,
        spawnGroupType = (int)SpawnGroupType.手动,
        position = [.. Enumerable.Range(0, CoinsInARow).Select(coin => new Vector3(0, 0, coin * CoinGap))],
    };

    private static PickupSpawnGroupData CurveOfCoins()
    {
        var row = RowOfCoins();
        row.spawnGroupType = (int)SpawnGroupType.曲线;
        row.splinePointsPos = [Vector3.Zero, new(1, 0, 4), new(-1, 0, 8), new(0, 0, 12)];
        return row;
    }

    /// <summary>Sees what the chase camera sees: that of the run, or else the one that a run will have.</summary>
    private static CameraParameterRecorderData CameraZone()
    {
        var chase = CameraFollow.Instance ?? Template.Require("Cameras/CameraBox").Root.Require<CameraFollow>();
        var target = CameraFollow.Instance?.target ?? Template.Require("Players/Player").Root.Child("cameraTarget")!;
        var zone = new SceneObject(PlanNames.Camera).Add<CameraParameterRecorder>();
        zone.Setup = chase.Setup;
        (zone.fileOfView, zone.farClipPlane) = (chase.InitCameraFieldOfView, chase.cam.Far);
        (zone.targetPos, zone.targetRot) = (target.LocalPosition, target.LocalEuler);

        var record = new CameraParameterRecorderData();
        zone.Serialize(record);
        record.colliderRadius = Radius;
        zone.Owner.DestroyNow();
        return record;
    }
}
