namespace Tumbleway.Game;

/// <summary>What rivals and skills leave on a road piece during the run. Whatever is still there goes back with the plan.</summary>
public sealed class PlanDrops
{
    private readonly List<PickupSpawn> dropItemList = [];
    private readonly List<ObstacleComponent> dropObsList = [];

    /// <summary>Things that won't report when they leave, each with the parent it had.</summary>
    private readonly List<(SceneObject Thing, SceneObject? Parent)> unreported = [];

    public void Add(PickupSpawn pickup)
    {
        dropItemList.Add(pickup);
        pickup.Init(true, ClearTelephoneFare);
    }

    public void Add(ObstacleComponent obstacle)
    {
        dropObsList.Add(obstacle);
        obstacle.SetClearFare(ClearDropObs);
    }

    public void AddMade(SceneObject pickup) => unreported.Add((pickup, pickup.Parent));

    // Each drop is taken off its list first, because going back makes it report itself gone.
    public void PutBack()
    {
        while (dropItemList is [.., var pickup])
        {
            dropItemList.Remove(pickup);
            pickup.OrNull()?.DestroySelf();
        }
        while (dropObsList is [.., var obstacle])
        {
            dropObsList.Remove(obstacle);
            obstacle.OrNull()?.ReturnToPool();
        }

        // One that has another parent by now went back by itself, and may lie on another piece.
        foreach (var (thing, parent) in unreported)
        {
            if (thing.Exists && thing.Parent == parent)
            {
                SpawnManager.Instance?.PutbackSpawnObject(thing);
            }
        }
        unreported.Clear();
    }

    private void ClearTelephoneFare(PickupSpawn pickup) => dropItemList.Remove(pickup);

    // An obstacle also reports when it is merely switched off, as after a crash, and is then still to be given back.
    private void ClearDropObs(ObstacleComponent obstacle)
    {
        if (dropObsList.Remove(obstacle) && SpawnManager.Instance?.Pools.IsLent(obstacle.Owner) == true)
        {
            unreported.Add((obstacle.Owner, obstacle.Owner.Parent));
        }
    }
}
