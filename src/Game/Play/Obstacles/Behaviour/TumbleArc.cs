namespace Tumbleway.Game;

/// <summary>The way of an obstacle that a hero has run into: up, ahead and off the road, turning head over heels.</summary>
public sealed class TumbleArc : IKnockArc
{
    private const float Seconds = 1.3f;
    private const float Rise = 15;
    private const float Gravity = 34;
    private const float Aside = 9;

    /// <summary>Metres a second that it gains on the runner, so that it never hides it.</summary>
    private const float Lead = 15;

    private const float Spin = 420;

    private SceneObject thing = null!;
    private (Vector3 Position, Quaternion Rotation) start;
    private Vector3 middle;
    private Vector3 axis;
    private Vector3 velocity;
    private float time;

    public void Begin(SceneObject thing, Vector3 centre, CharacterControl runner)
    {
        var (forward, right) = (runner.Owner.Forward, runner.Owner.Right);

        // It leaves on its own side of the runner; what was met head on goes left and right by turns of the road.
        var side = Vector3.Dot(centre - runner.Owner.Position, right) is var offset && MathF.Abs(offset) > 0.2f
            ? MathF.Sign(offset)
            : (int)runner.Owner.Position.Z % 2 == 0 ? 1 : -1;
        (this.thing, middle, time) = (thing, thing.PointToLocal(centre), 0);
        start = (thing.Position, thing.Rotation);
        velocity = forward * (runner.GetCurrentSpeed() + Lead) + right * side * Aside + Vector3.UnitY * Rise;
        axis = (right - forward * side * 0.6f).Normalized;
    }

    public bool Advance(float seconds)
    {
        thing.Position += velocity * seconds;
        velocity -= Vector3.UnitY * Gravity * seconds;
        thing.Orbit(thing.PointToWorld(middle), axis, Spin * seconds);
        if ((time += seconds) < Seconds)
        {
            return true;
        }

        // Its plan gives back to the pools what lies behind the hero.
        thing.SetPose(start.Position, start.Rotation);
        return false;
    }
}
