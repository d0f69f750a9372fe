namespace Tumbleway.Game;

/// <summary>Turns with the game's clock, so that all objects that carry it turn in step.</summary>
public sealed class SimpleRotation : Component
{
    public float velocity = 1;

    /// <summary>Degrees a second at velocity 1.</summary>
    public Vector3 rotationVector;

    public bool mantainOriginalRotation;

    private Quaternion originalRotation;

    protected override void Started() => originalRotation = mantainOriginalRotation ? Owner.LocalRotation : Quaternion.Identity;

    protected override void Step() =>
        Owner.LocalRotation = originalRotation * Rotations.FromEuler(rotationVector * velocity * Clock.Time);
}
