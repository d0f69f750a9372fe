namespace Tumbleway.Game;

/// <summary>Turns its object steadily, by Euler angles or about one axis. Speeds are degrees a second.</summary>
public sealed class BriscoMonoRotation : Component
{
    public MotionSpace rotSpace;
    public Vector3 rotSpeed;

    /// <summary>Turns by <see cref="rotAngle"/> about <see cref="rotAxis"/> instead.</summary>
    public bool isAngle;

    public Vector3 rotAxis = Vector3.UnitY;
    public float rotAngle;

    protected override void Step()
    {
        var turn = isAngle ? Rotations.AroundAxis(rotAxis, rotAngle * Clock.Delta) : Rotations.FromEuler(rotSpeed * Clock.Delta);
        Owner.Rotation = rotSpace == MotionSpace.Own ? Owner.Rotation * turn : turn * Owner.Rotation;
    }
}
