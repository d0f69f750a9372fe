namespace Tumbleway.Game;

/// <summary>The arc of a jump from its place, and how high the hero's head goes.</summary>
public sealed class JumpTipGizmos : Component
{
    private const float StepSeconds = 0.01f;

    /// <summary>Seconds.</summary>
    public float MaxJumpTime = 1;
    public float speed_Move = 25;
    public float speedY = 10;
    public float gravity = 20;

    /// <summary>Of the hero.</summary>
    public float height = 2.5f;

    public void Draw(MarkerPen pen)
    {
        pen.At(Owner);
        for (var time = 0f; time < MaxJumpTime; time += StepSeconds)
        {
            var (from, to) = (At(time), At(time + StepSeconds));
            pen.Line(from, to, new Colour(1, 0, 0));
            pen.Line(from + Vector3.UnitY * height, to + Vector3.UnitY * height, new Colour(1, 0.92f, 0.02f));
        }
    }

    private Vector3 At(float time) => new(0, time * speedY - time * time * gravity / 2, time * speed_Move);
}
