namespace Tumbleway.Game;

/// <summary>Throws a coin up in a random arc, from whose end it flies to the hero.</summary>
[Inline]
public sealed class CoinFlyEffect
{
    public float shiftOffset = 5;

    /// <summary>How far back the arc ends; negative is ahead.</summary>
    public float distanceOffset = -5;

    public float minHeightOffset = 5;
    public float maxHeightOffset = 10;
    public float time = 0.5f;

    private PickupSpawn pickupSpawn = null!;
    private Vector3 startPosition;
    private float shift;
    private float heightOffset;
    private float curTime;

    public bool ShowEffect { get; private set; }

    private float Share => curTime / time;

    public void SetCoinFlyEffect(PickupSpawn pickup) => pickupSpawn = pickup;

    public void Reset() => ShowEffect = false;

    public void ShowCoinEffect(Vector3 position)
    {
        (startPosition, curTime, ShowEffect) = (position, 0, true);
        shift = Chance.Range(-shiftOffset, shiftOffset);
        heightOffset = Chance.Range(minHeightOffset, maxHeightOffset);
    }

    public float MoveShift() => shift * Share;

    public float MoveHeight() => 4 * heightOffset * Share * (1 - Share);

    public float MoveDistance() => distanceOffset * Share;

    /// <returns>Whether the throw moves the coin.</returns>
    public bool Logic()
    {
        if (!ShowEffect || PlayerControl.Instance?.Owner is not { } hero)
        {
            return ShowEffect;
        }
        var isInArc = curTime < time;
        curTime += Clock.Delta;
        if (isInArc)
        {
            pickupSpawn.Owner.Position = startPosition + hero.Rotation * new Vector3(MoveShift(), MoveHeight(), -MoveDistance());
        }
        else
        {
            pickupSpawn.HomeOn(hero.Position + hero.Up, curTime - time);
        }
        return true;
    }
}
