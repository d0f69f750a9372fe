namespace Tumbleway.Game;

/// <summary>How the wheel turns from slot to slot: it speeds up for two turns, slows for one, and coasts to its goal.</summary>
public sealed class WheelMotion
{
    public const int SlotCount = 8;

    private const float SlotDegrees = 360f / SlotCount;
    private const float FirstAcceleration = 0.6f;
    private const float SlowingShare = 0.99f;

    /// <summary>Without it a slow wheel would stand still before it has aimed.</summary>
    private const float LeastSpeed = 6;

    private const float FastDegrees = 720;
    private const float SlowDegrees = 360;
    private const float GoalTurns = 1440;

    /// <summary>Degrees clockwise.</summary>
    public float Angle { get; private set; }

    /// <summary>Where the wheel rests when the pointer is on a slot.</summary>
    public static float RestOn(int slot) => 360 - SlotDegrees / 2 - SlotDegrees * slot;

    /// <summary>A step for each entry.</summary>
    /// <param name="share">Degrees a step for each unit of speed.</param>
    /// <param name="aim">Asked for the slot when the wheel begins to coast.</param>
    public IEnumerable<float> Turn(float maxSpeed, float share, Func<int> aim)
    {
        var (speed, acceleration, fast) = (0f, FirstAcceleration, Angle + FastDegrees);
        while (Angle < fast)
        {
            speed += speed < maxSpeed ? acceleration : 0;
            yield return Angle += speed * share;
        }
        while (Angle < fast + SlowDegrees)
        {
            acceleration *= SlowingShare;
            speed = MathF.Max(LeastSpeed, speed - acceleration);
            yield return Angle += speed * share;
        }

        var slot = aim();
        var goal = RestOn(slot) + GoalTurns;
        var steps = 2 * (goal - Angle) / (speed * share);
        acceleration = speed / (steps - 1);
        while (Angle < goal && speed > 0)
        {
            Angle = MathF.Min(goal, Angle + speed * share);
            speed -= acceleration;
            yield return Angle;
        }
        yield return Angle = RestOn(slot);
    }
}
