namespace Tumbleway.Game;

/// <summary>The flight of one box: a parabola that is braked to the sides and ahead, with a spin that runs down.</summary>
[Inline]
public sealed class BoxHitFlyData
{
    public SceneObject? box;
    public float delay;
    public float duration = 2;
    public Vector3 velocity;

    /// <summary>Brakes on x and z; on y it is gravity.</summary>
    public Vector3 acceleration;

    /// <summary>The axis, as long as the speed in degrees a second.</summary>
    public Vector3 angular;

    public float angularDrag;

    private (Vector3 Position, Quaternion Rotation)? stacked;
    private float curDelay;
    private float curTime;

    public Vector3 startPos { get; private set; }
    public Quaternion startRot { get; private set; }
    public bool isRunning { get; private set; }

    public void Init() => (startPos, startRot, isRunning) = (box?.Position ?? default, box?.Rotation ?? Quaternion.Identity, false);

    public void OnStart()
    {
        if (!isRunning)
        {
            Init();
            (isRunning, curDelay, curTime) = (true, 0, 0);
        }
    }

    public void Reset()
    {
        if (isRunning)
        {
            box?.SetPose(startPos, startRot);
        }
        isRunning = false;
    }

    /// <summary>Puts the box back to its place in the pile.</summary>
    internal void Stack()
    {
        if (box is null)
        {
            return;
        }
        stacked ??= (box.LocalPosition, box.LocalRotation);
        (box.LocalPosition, box.LocalRotation) = stacked.Value;
        isRunning = false;
    }

    public void OnUpdate(float deltaTime)
    {
        if (box is null || !isRunning)
        {
            return;
        }
        if (curDelay < delay)
        {
            curDelay += deltaTime;
            if (curDelay < delay)
            {
                return;
            }
            deltaTime = curDelay - delay;
        }
        else if (curTime >= duration)
        {
            return;
        }
        curTime = Math.Clamp(curTime + deltaTime, 0, duration);
        UpdateParabola(curTime);
    }

    public void UpdateParabola(float time)
    {
        box!.Position = PlaceAt(time);
        if (angular.Length() is > 0 and var speed)
        {
            box.Rotation = startRot * Rotations.AroundAxis(angular / speed, Braked(speed, -angularDrag, time));
        }
    }

    public Vector3 PlaceAt(float time) => startPos + new Vector3(
        Braked(velocity.X, acceleration.X, time),
        velocity.Y * time + 0.5f * acceleration.Y * time * time,
        Braked(velocity.Z, acceleration.Z, time));

    /// <summary>The way until the brake has stopped it.</summary>
    private float Braked(float speed, float acceleration, float time)
    {
        var moving = MathF.Max(MathF.Min(acceleration != 0 ? -speed / acceleration : duration, time), 0);
        return speed * moving + 0.5f * acceleration * moving * moving;
    }
}
