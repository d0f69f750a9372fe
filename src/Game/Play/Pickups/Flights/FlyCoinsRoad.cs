namespace Tumbleway.Game;

/// <summary>Rows of coins in the air, for a flight that lays its own way.</summary>
public sealed class FlyCoinsRoad : Component
{
    public SceneObject start = null!;
    public SceneObject end = null!;

    private readonly PlannedPickups pickups = new();
    private Action<FlyCoinsRoad>? onRecycle;

    public void Init(Action<FlyCoinsRoad>? recycled)
    {
        onRecycle = recycled;
        pickups.Begin([.. Owner.GetAllInChildren<PickupSpawnGroup>()], start.Position, onlyCoinsShow: true);
    }

    public void Recycle()
    {
        pickups.PutBack();
        onRecycle?.Invoke(this);

        // It is only gone after this step, and would lay its coins once more.
        Owner.Active = false;
        Owner.Destroy();
    }

    protected override void Step()
    {
        if (PlayerControl.Instance?.Owner is not { } hero)
        {
            return;
        }
        pickups.Step(hero);
        if (Vector3.Dot(hero.Position - end.Position, hero.Forward) >= ObstacleGroup.HideDistance)
        {
            Recycle();
        }
    }
}
