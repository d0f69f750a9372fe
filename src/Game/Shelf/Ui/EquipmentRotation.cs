namespace Tumbleway.Game;

/// <summary>Turns a piece of gear on its stand.</summary>
public sealed class EquipmentRotation : Component
{
    private const float DegreesPerSecond = 100;

    protected override void Step() =>
        Owner.LocalRotation = Rotations.FromEuler(0, DegreesPerSecond * Clock.Delta, 0) * Owner.LocalRotation;
}
