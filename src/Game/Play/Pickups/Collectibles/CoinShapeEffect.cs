namespace Tumbleway.Game;

/// <summary>How a coin of a burst moves to its place in the figure.</summary>
public enum CoinSpreadType
{
    匀速, // evenly
    加速, // ever faster
    减速, // ever slower
}

/// <summary>A coin's part in a burst of loot: it spreads to its place in a figure, waits, and flies to the hero.</summary>
public sealed class CoinShapeEffect
{
    private PickupSpawn pickupSpawn = null!;
    private CoinSpreadType moveType;
    private Vector3 origin;
    private Vector3 way;
    private float delay;
    private float flySpeed;
    private float totalTime;
    private float curTime;

    public bool ShowEffect { get; private set; }

    public void Bind(PickupSpawn pickup) => pickupSpawn = pickup;

    public void Reset() => ShowEffect = false;

    /// <param name="localPos">The coin's place, in the frame that position and rotation give.</param>
    public void ShowCoinShapeEffect(
        CoinSpreadType spread, float wait, float speed, float spreadTime, Vector3 position, Quaternion rotation, Vector3 localPos)
    {
        (moveType, delay, flySpeed, totalTime) = (spread, wait, speed, spreadTime);
        (origin, way, curTime, ShowEffect) = (position, rotation * localPos, 0, true);
    }

    /// <returns>Whether the burst moves the coin.</returns>
    public bool Logic()
    {
        if (!ShowEffect)
        {
            return false;
        }
        var isSpreading = curTime <= totalTime;
        curTime += Clock.Delta;
        if (isSpreading)
        {
            pickupSpawn.Owner.Position = origin + way * Eased(totalTime > 0 ? Maths.Clamp01(curTime / totalTime) : 1);
        }
        else if (curTime - totalTime - delay is > 0 and var homing && PlayerControl.Instance?.Owner is { } hero)
        {
            pickupSpawn.HomeOn(hero.Position + hero.Up, homing * flySpeed);
        }
        return true;
    }

    private float Eased(float share) => moveType switch
    {
        CoinSpreadType.加速 => share * share,
        CoinSpreadType.减速 => share * (2 - share),
        _ => share,
    };
}
