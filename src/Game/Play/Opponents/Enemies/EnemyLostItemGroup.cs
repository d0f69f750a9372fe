namespace Tumbleway.Game;

/// <summary>A figure of coins that bursts out of a beaten opponent: each child is a coin's place in it.</summary>
public sealed class EnemyLostItemGroup : Component
{
    public CoinSpreadType moveType;

    /// <summary>Seconds in which the coins spread, and rest before they fly to the hero.</summary>
    public float totalTime = 0.2f;
    public float delay = 0.1f;
    public float speed = 1;

    public void CreateItems(Vector3 position, Quaternion rotation)
    {
        foreach (var point in Owner.Children)
        {
            PickupSpawn.LayCoin(position, rotation * point.LocalRotation)?.coinShapeEffect
                .ShowCoinShapeEffect(moveType, delay, speed, totalTime, position, rotation, point.LocalPosition);
        }
    }
}

/// <summary>The figures of coins that opponents can drop.</summary>
public sealed class EnemyLostItemManager : Component
{
    public static EnemyLostItemManager? instance;

    public EnemyLostItemGroup[] lostItemGroups = [];

    public void CreateCoin(int index, Vector3 position, Quaternion rotation) =>
        lostItemGroups.ElementAtOrDefault(index)?.CreateItems(position, rotation);

    protected override void Created() => instance = this;

    protected override void Destroyed() => instance = instance == this ? null : instance;
}
