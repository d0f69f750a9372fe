namespace Tumbleway.Game;

/// <summary>A rival who is knocked off the road flies away in a high arc.</summary>
public sealed class PlebFlight(PlebControl rival)
{
    // Of the hero's pace, along the road and upwards.
    private const float hitFlyMulZ = 1.2f;
    private const float hitFlyMulY = 1.2f;

    private const float hitFlyGravity = -8;
    private const float hitFlyTime = 4;

    private Vector3 hitFlySpeed;
    private float hitFlyTimeCurr;

    public bool isHitFly { get; private set; }

    public void HitFly()
    {
        if (PlayerControl.Instance is { } hero)
        {
            var pace = hero.GetCurrentSpeed();
            hitFlySpeed = hero.Owner.Forward.Flat * pace * hitFlyMulZ + Vector3.UnitY * pace * hitFlyMulY;
            (hitFlyTimeCurr, isHitFly) = (0, true);
            rival.Pickups.CloseFace();
        }
    }

    public void MoveHitFly()
    {
        hitFlyTimeCurr += Clock.Delta;
        hitFlySpeed.Y += hitFlyGravity * Clock.Delta;
        rival.Owner.Position += hitFlySpeed * Clock.Delta;
        if (hitFlyTimeCurr >= hitFlyTime)
        {
            rival.OnRecycle();
        }
    }

    public void End() => isHitFly = false;
}
