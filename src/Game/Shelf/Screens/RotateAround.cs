namespace Tumbleway.Game;

/// <summary>Spins about its own middle.</summary>
public sealed class RotateAround : Component
{
    /// <summary>The axis belongs to the world, not to the thing itself.</summary>
    public bool IsWorldAxis;

    public RotateType rotateType;

    /// <summary>Degrees a second.</summary>
    public float rotateSpeed = 20;

    /// <summary>Each time that it is shown it begins from its first pose.</summary>
    public bool isResetRotate = true;

    private Quaternion startRotate;

    protected override void Created() => startRotate = Owner.LocalRotation;

    protected override void Activated()
    {
        if (isResetRotate)
        {
            Owner.LocalRotation = startRotate;
        }
    }

    protected override void Step()
    {
        var axis = rotateType switch
        {
            RotateType.X轴 => Vector3.UnitX,
            RotateType.Y轴 => Vector3.UnitY,
            _ => Vector3.UnitZ,
        };
        var turn = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(rotateSpeed * Clock.StepLength));
        Owner.Rotation = IsWorldAxis ? turn * Owner.Rotation : Owner.Rotation * turn;
    }
}
