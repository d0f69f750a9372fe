namespace Tumbleway.Game;

/// <summary>What rivals and skills leave on a road piece during the run. Whatever is still there goes back with the plan.</summary>
public sealed class PlanDrops
{
    private readonly List<PickupSpawn> dropItemList = [];
    private readonly List<ObstacleComponent> dropObsList = [];
    private readonly List<(SceneObject Pickup, SceneObject? Parent)> addPickupSpawnList = [];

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

    public void AddMade(SceneObject pickup) => addPickupSpawnList.Add((pickup, pickup.Parent));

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

        // These report nothing. One that has another parent by now was collected, and may lie on another piece.
        foreach (var (pickup, parent) in addPickupSpawnList)
        {
            if (pickup.Exists && pickup.Parent == parent)
            {
                pickup.Get<PickupSpawn>()?.DestroySelf();
            }
        }
        addPickupSpawnList.Clear();
    }

    private void ClearTelephoneFare(PickupSpawn pickup) => dropItemList.Remove(pickup);

    private void ClearDropObs(ObstacleComponent obstacle) => dropObsList.Remove(obstacle);
}
