namespace Tumbleway.Game;

/// <summary>Turns its object without end, or until it has reached an angle.</summary>
public sealed class LTRotateGUI : Component
{
    /// <summary>Degrees a second; below 0 it turns the other way.</summary>
    public float Speed = 100;

    public Vector3 Axis = Vector3.UnitZ;

    private const float FullTurn = 360;

    private float angle;
    private float origSpeed;
    private float toAngle;
    private float rotatedAngle;
    private float maxAngle = FullTurn;
    private bool freeRot = true;

    /// <summary>The goal lies behind, so that the first pass goes by.</summary>
    private bool greater;

    public void RotateFree() => (freeRot, Speed, maxAngle) = (true, origSpeed, FullTurn);

    public void RotateTo(float angle)
    {
        greater |= (Speed > 0 && angle < this.angle) || (Speed < 0 && angle > this.angle);
        Aim(angle, FullTurn);
    }

    public void RotateTo(float angle, float newSpeed)
    {
        Speed = newSpeed;
        RotateTo(angle);
    }

    /// <returns>The goal, which lies a turn further for the first half of the circle.</returns>
    public float RotateToAtLeastRound(float angle, float newSpeed)
    {
        (Speed, greater) = (newSpeed, false);
        var isNear = angle < FullTurn / 2;
        Aim(isNear ? angle + FullTurn : angle, isNear ? 2 * FullTurn : maxAngle);
        return toAngle;
    }

    protected override void Created() => origSpeed = Speed;

    protected override void Activated() => (angle, toAngle, freeRot, Speed) = (0, 0, true, origSpeed);

    protected override void Step()
    {
        var speed = Speed;
        var next = angle + speed * Clock.Delta;
        angle = next < 0 ? FullTurn : next > maxAngle ? 0 : next;
        if (!freeRot)
        {
            var isThere = speed > 0 ? rotatedAngle >= toAngle : speed < 0 && rotatedAngle <= toAngle;
            if (greater)
            {
                greater = isThere || speed == 0;
            }
            else if (isThere)
            {
                (Speed, angle) = (0, toAngle);
            }
            rotatedAngle += speed * Clock.Delta;
        }
        Owner.LocalRotation = Rotations.AroundAxis(Axis, angle);
    }

    private void Aim(float goal, float wrapsAt) => (freeRot, toAngle, rotatedAngle, maxAngle) = (false, goal, 0, wrapsAt);
}
