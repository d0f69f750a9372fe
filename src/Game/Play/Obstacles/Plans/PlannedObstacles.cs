namespace Tumbleway.Game;

/// <summary>Lends the obstacles of a plan when the hero comes near, and gives them back behind.</summary>
public sealed class PlannedObstacles(ObstacleGroup plan)
{
    /// <summary>In a chase the camera looks back, so obstacles stay this far behind the hero.</summary>
    private const float RunAfterTail = 200;

    public ObstacleComponent?[] Lent { get; private set; } = [];

    public static bool IsShowObstacle(SceneObject hero, Vector3 position, bool useOwnShowDistance, float showDis) =>
        hero.HasApproached(position, useOwnShowDistance ? showDis : ObstacleGroup.ShowDistance, !HeroDistances.IsRunAfterLevel);

    public static bool IsHideObstacle(SceneObject hero, Vector3 position) =>
        !hero.IsNear(position, HeroDistances.IsRunAfterLevel ? ObstacleGroup.ShowDistance : ObstacleGroup.HideDistance);

    public static bool CheckRecycle(SceneObject hero, Vector3 position, float dis) =>
        hero.LeadOf(position) < -(HeroDistances.IsRunAfterLevel ? RunAfterTail : MathF.Abs(dis));

    public void Begin()
    {
        if (Lent.Length != plan.obstacleInfoList.Length)
        {
            Lent = new ObstacleComponent?[plan.obstacleInfoList.Length];
        }
        Array.ForEach(plan.obstacleInfoList, static record => record.isSpawned = false);
    }

    public void Step(SceneObject hero)
    {
        for (var slot = 0; slot < Lent.Length; slot++)
        {
            var record = plan.obstacleInfoList[slot];
            if (!record.isSpawned)
            {
                var position = plan.Owner.PointToWorld(record.localPosition);
                if (IsShowObstacle(hero, position, record.useOwnShowDistance, record.showDistance))
                {
                    Lent[slot] = Lend(record);
                }
            }
            else if (Lent[slot] is { } obstacle && (!IsStillOurs(slot) || obstacle.isRecycle || IsLeftBehind(obstacle, hero)))
            {
                GiveBack(slot);
            }
        }
    }

    public void PutBack()
    {
        for (var slot = Lent.Length - 1; slot >= 0; slot--)
        {
            GiveBack(slot);
            plan.obstacleInfoList[slot].isSpawned = false;
        }
    }

    private static bool IsLeftBehind(ObstacleComponent obstacle, SceneObject hero)
    {
        var position = obstacle.ObstacleTrans.Position;
        return !obstacle.isPause
            && CheckRecycle(hero, position, 0)
            && (obstacle.isObstacleRecycle
                ? CheckRecycle(hero, position, obstacle.recycleDistance)
                : IsHideObstacle(hero, position));
    }

    // Collected, cleared and transformed obstacles go back by themselves, and may be on another road by now.
    private bool IsStillOurs(int slot) =>
        Lent[slot] is { Exists: true } obstacle && obstacle.Record == plan.obstacleInfoList[slot]
        && obstacle.Owner.IsWithin(plan.Owner);

    private ObstacleComponent? Lend(ObstacleComponentFieldInfo record)
    {
        record.isSpawned = true;
        record.isHide = record.random ? Chance.Range(0, 101) / 100f > record.randomRate : IsReplaced(record);
        if (record.isHide || SpawnManager.Instance is not { } pools)
        {
            return null;
        }
        if (pools.GetSpawnObjectByPrefab(pools.GetObstaclePrefab(record.obstacleID, plan.curbuildStyle)) is not { } lent)
        {
            Log.ErrorOnce($"A plan of {plan.Owner.Parent?.TemplateName} goes on without its obstacle {record.obstacleID}.");
            return null;
        }

        lent.SetParent(plan.GetObstacleContainerTrans(record.containerId, true) ?? plan.Owner, keepWorldPose: false);
        lent.Active = true;
        var obstacle = lent.GetOrAdd<ObstacleComponent>();
        obstacle.Deserialize(record, isRunning: true);
        obstacle.Init();
        return obstacle;
    }

    /// <summary>Whether something that stands there in some runs only, and comes before it in the plan, has taken its place.</summary>
    private bool IsReplaced(ObstacleComponentFieldInfo record)
    {
        foreach (var other in plan.obstacleInfoList)
        {
            if (other == record)
            {
                break;
            }
            if (other is { random: true, isSpawned: true, isHide: false }
                && other.containerId == record.containerId && other.localPosition == record.localPosition)
            {
                return true;
            }
        }
        return false;
    }

    private void GiveBack(int slot)
    {
        if (IsStillOurs(slot))
        {
            Lent[slot]!.ReturnToPool();
        }
        Lent[slot] = null;
        plan.obstacleInfoList[slot].isHide = true;
    }
}
