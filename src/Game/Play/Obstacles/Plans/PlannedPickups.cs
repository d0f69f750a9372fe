namespace Tumbleway.Game;

/// <summary>
/// Shows groups of pickups as the hero comes, so that the coins of one group turn on where the last left off.
/// </summary>
public sealed class PlannedPickups
{
    private PickupSpawnGroup[] groups = [];
    private float curTime;
    private float startTime;

    /// <param name="start">Where the hero comes from.</param>
    public void Begin(PickupSpawnGroup[] planned, Vector3 start, bool onlyCoinsShow)
    {
        if (groups != planned)
        {
            groups = planned;
            SortFrom(start);
        }

        (curTime, startTime) = (0, 0);
        foreach (var group in groups)
        {
            (group.isInvitation, group.isTelephoneFare, group.onlyCoinsShow) = (false, false, onlyCoinsShow);
        }
        MarkPrize();
    }

    public void Step(SceneObject hero)
    {
        foreach (var group in groups)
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
        foreach (var group in groups)
        {
            for (var slot = 0; group.isSpawned && slot < group.pickupArr.Length; slot++)
            {
                group.HidePickup(slot);
            }
            group.isSpawned = false;
        }
    }

    /// <summary>One of the groups that are always shown may hold an invitation or phone credit.</summary>
    private void MarkPrize()
    {
        if (GroundManager.instance is not ({ invitation: not null } or { telephoneFare: not null })
            || Array.FindAll(groups, group => !group.isTriggerCreate) is not [_, ..] open)
        {
            return;
        }
        var (invitations, fares) = (GroundManager.instance.invitation, GroundManager.instance.telephoneFare);
        if (invitations?.CheckInvitationCreated() == true)
        {
            Chance.Pick(open).isInvitation = true;
        }
        else if (invitations is null && fares?.OnCreated() == true)
        {
            var group = Chance.Pick(open);
            (group.isTelephoneFare, group.money) = (true, fares.GetMoney());
            fares.Reset(false);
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
        Span<(float Distance, int Place)> order = stackalloc (float, int)[groups.Length];
        for (var place = 0; place < order.Length; place++)
        {
            order[place] = (Vector3.Distance(groups[place].StartPickupPosition, start), place);
        }
        order.Sort(groups.AsSpan());
    }
}
