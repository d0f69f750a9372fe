namespace Tumbleway.Game;

/// <summary>An authoring tool that lays the collectibles of the group on its object along a spline.</summary>
public sealed class SpawnCreater : Component
{
    private const string CoinName = "Gold";

    public SpawnSplineController splineController = new();

    public int goldNum = 10;

    /// <summary>The spline's points relative to this object, while they aren't shown as objects.</summary>
    public Vector3[] splinePointsPos = [];

    [NotAuthored] public SceneObject[] golds = [];

    private PickupSpawnGroup? Group => Owner.Get<PickupSpawnGroup>();

    /// <summary>Takes over the group's spline and its number of collectibles.</summary>
    public void CreateSpawnCreater()
    {
        if (Group is { } group)
        {
            (splinePointsPos, goldNum) = ([.. group.splinePointsPos ?? []], group.position.Length);
        }
    }

    /// <summary>Turns the stored points into objects that can be moved.</summary>
    public void ShowSpineController()
    {
        ClearSplineController();
        splineController.SetupSplineController(
            [.. splinePointsPos.Select((position, index) => new SceneObject($"point_{index}", Owner) { LocalPosition = position })]);
    }

    /// <summary>Stores where the points stand, and removes their objects.</summary>
    public void HideSplineController()
    {
        if (GetSplinePoints() is [_, ..] points)
        {
            splinePointsPos = Array.ConvertAll(points, point => point.LocalPosition);
            Group?.splinePointsPos = [.. splinePointsPos];
        }
        ClearSplineController();
    }

    public SceneObject[] GetSplinePoints() => splineController.mTransforms;

    public SceneObject[] GetGolds() => golds;

    /// <summary>False when there is nothing to lay.</summary>
    public bool CreateSpawn()
    {
        var count = QualityManager.isLow ? goldNum / 2 : goldNum;
        var spawnID = Group?.spawnID ?? (int)PickupId.Coin;
        if (count <= 0 || SpawnManager.instance?.TemplateOf(SpawnType.收集物, spawnID) is not { } template)
        {
            return false;
        }
        ClearSpawns();
        var followsSpline = count > 1 && GetSplinePoints().Length > 1;
        if (followsSpline)
        {
            splineController.Setup(isRot: true);
        }
        golds = new SceneObject[count];
        for (var i = 0; i < count; i++)
        {
            golds[i] = followsSpline
                ? template.Copy(splineController.getPoint(i / (count - 1f)), splineController.getQuaternion(i / (count - 1f)), Owner)
                : template.Copy(Owner.Position, Owner.Rotation, Owner);
            golds[i].Name = CoinName + (i + 1);
        }
        return true;
    }

    /// <summary>Told by the group that is written down.</summary>
    public void CreateGolds() => CreateSpawn();

    public void ClearSpawns()
    {
        Array.ForEach(golds, coin => coin.DestroyNow());
        golds = [];
    }

    public void ClearSplineController()
    {
        Array.ForEach(GetSplinePoints(), point => point.DestroyNow());
        splineController.Clear();
    }

    public void Clear()
    {
        ClearSpawns();
        ClearSplineController();
        splinePointsPos = [];
    }
}
