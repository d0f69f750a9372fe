namespace Tumbleway.Game;

/// <summary>
/// The ways in which a pickup comes to its place: dropped or thrown within a given time, or falling a given height.
/// </summary>
public sealed class PickupEntrance
{
    private Vector3 velocity;
    private Vector3 acceleration;
    private float timeLeft;
    private float fallSpeed;
    private float fallGravity;
    private float fallLeft;

    public void Reset() => timeLeft = fallLeft = 0;

    /// <summary>Moves the pickup away by an offset along its own axes, from where it comes back in that time.</summary>
    public void Begin(SceneObject pickup, SpawnGroupEffectType kind, float startSpeed, Vector3 offset, float time)
    {
        timeLeft = kind == SpawnGroupEffectType.原地生成 ? 0 : time;
        if (timeLeft <= 0)
        {
            return;
        }
        var isThrown = kind == SpawnGroupEffectType.抛物线;
        var aside = isThrown ? pickup.Rotation * offset.Flat : Vector3.Zero;
        var rise = isThrown ? startSpeed : -offset.Y / time;
        pickup.Position += aside + pickup.Up * offset.Y;
        velocity = pickup.Up * rise - aside / time;
        acceleration = pickup.Up * (2 * (-offset.Y - rise * time) / (time * time));
    }

    public void BeginFall(float startSpeed, float gravity, float height) =>
        (fallSpeed, fallGravity, fallLeft) = (startSpeed, gravity, height);

    /// <returns>False when no drop or throw is under way.</returns>
    public bool Step(SceneObject pickup)
    {
        if (timeLeft <= 0)
        {
            return false;
        }
        var seconds = MathF.Min(Clock.Delta, timeLeft);
        pickup.Position += (velocity + acceleration * seconds / 2) * seconds;
        velocity += acceleration * seconds;
        timeLeft -= seconds;
        return true;
    }

    /// <returns>False when no fall is under way.</returns>
    public bool StepFall(SceneObject pickup)
    {
        if (fallLeft <= 0)
        {
            return false;
        }
        var way = MathF.Min((fallSpeed + fallGravity * Clock.Delta / 2) * Clock.Delta, fallLeft);
        pickup.Position -= Vector3.UnitY * way;
        fallSpeed += fallGravity * Clock.Delta;
        fallLeft -= way;
        return true;
    }
}
