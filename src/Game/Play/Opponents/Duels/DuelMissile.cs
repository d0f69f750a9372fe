namespace Tumbleway.Game;

/// <summary>What an opponent throws. It grows over the opponent's head, so that one sees what is coming, and can be blown back.</summary>
public sealed class DuelMissile : Component
{
    /// <summary>How high it rises on its way.</summary>
    public float Arc = 1.5f;

    /// <summary>Degrees a second in flight.</summary>
    public float Spin = 540;

    /// <summary>Calls attention to it before it flies.</summary>
    public SceneObject? Warning;

    private Vector3? hand;
    private Vector3 from;
    private Vector3 to;
    private float time;
    private float seconds;

    public bool IsFlying => seconds > 0;

    /// <param name="share">Of its full size.</param>
    public void Grow(float share)
    {
        (seconds, Owner.LocalPosition, Owner.LocalScale) = (0, hand ??= Owner.LocalPosition, new Vector3(MathF.Max(0.01f, Maths.SmoothStep(0, 1, share))));
        Owner.Active = true;
        Warning?.Active = true;
    }

    public void FlyTo(Vector3 point, float duration)
    {
        (from, to, time, seconds, Owner.LocalScale) = (Owner.Position, point, 0, duration, Vector3.One);
        Warning?.Active = false;
    }

    public void Vanish()
    {
        seconds = 0;
        Owner.Active = false;
    }

    protected override void Step()
    {
        if (!IsFlying || !Master.IsGameRun)
        {
            return;
        }
        time += Clock.Delta;
        var share = Maths.Clamp01(time / seconds);
        Owner.Position = Vector3.Lerp(from, to, share) + Vector3.UnitY * (Arc * 4 * share * (1 - share));
        Owner.Turn(new Vector3(Spin * Clock.Delta, 0, 0));
        if (share >= 1)
        {
            Vanish();
        }
    }
}
