namespace Tumbleway.Game;

/// <summary>
/// Shows the pickup groups of a plan as the hero comes, so that the coins of one group turn on where the last left off.
/// </summary>
public sealed class PlannedPickups(ObstacleGroup plan)
{
    private bool isSortPickup;
    private float curTime;
    private float startTime;

    public void Begin(bool onlyCoinsShow)
    {
        if (!isSortPickup && plan.Owner.GetInParents<Ground>()?.DefaultStartPoint is { } start)
        {
            SortFrom(start.Position);
        }

        (curTime, startTime) = (0, 0);
        foreach (var group in plan.pickupGroups)
        {
            (group.isInvitation, group.isTelephoneFare, group.onlyCoinsShow) = (false, false, onlyCoinsShow);
        }
    }

    public void Step(SceneObject hero)
    {
        foreach (var group in plan.pickupGroups)
        {
            if (!group.isSpawned && !group.isTriggerCreate && IsDue(group, hero))
            {
                group.ShowPickup(startTime - curTime);
                group.isSpawned = true;
                startTime += (GroundManager.instance?.coinRotInterval ?? 0) * group.position.Length;
            }
        }
        curTime += Clock.Delta;
    }

    public void PutBack()
    {
        foreach (var group in plan.pickupGroups)
        {
            for (var slot = 0; group.isSpawned && slot < group.pickupArr.Length; slot++)
            {
                group.HidePickup(slot);
            }
            group.isSpawned = false;
        }
    }

    private static bool IsDue(PickupSpawnGroup group, SceneObject hero) => group.spawnGroupTriggerType switch
    {
        SpawnGroupTriggerType.默认距离激活 => hero.IsNear(group.StartPickupPosition, ObstacleGroup.ShowDistance),
        SpawnGroupTriggerType.自定义距离激活 => hero.IsNear(group.StartPickupPosition, group.distance),
        _ => false,
    };

    private void SortFrom(Vector3 start)
    {
        isSortPickup = true;
        Span<(float Distance, int Place)> order = stackalloc (float, int)[plan.pickupGroups.Length];
        for (var place = 0; place < order.Length; place++)
        {
            order[place] = (Vector3.Distance(plan.pickupGroups[place].StartPickupPosition, start), place);
        }
        order.Sort(plan.pickupGroups.AsSpan());
    }
}
