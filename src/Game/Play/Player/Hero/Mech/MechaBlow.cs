namespace Tumbleway.Game;

/// <summary>The arc of an obstacle that the mech knocks away.</summary>
[Inline]
public sealed class MechaBlow
{
    public float hitRelativeSpeed = 20;
    public float hitFlyAngle = 5;
    public float hitSpeed = 70;
    public float hitAccerate = 30;
    public float hitMinSpeed;
    public float hitHeight = 10;
    public float hitGravity = 30;
    public float hitTotalTime = 1;
    public float hitRotateSpeed = 180;
}
