namespace Tumbleway.Game;

/// <summary>Spins a part of a model: mode 1 like a propeller in front, mode 2 like a rotor on top.</summary>
public sealed class ShipMotor : Component
{
    private const float DegreesPerSecond = 500;

    public int Mode = 2;

    protected override void Step() => Owner.Turn(DegreesPerSecond * Clock.Delta * Mode switch
    {
        1 => -Vector3.UnitZ,
        2 => Vector3.UnitY,
        _ => Vector3.Zero,
    });
}
