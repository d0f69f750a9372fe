namespace Tumbleway.Game;

/// <summary>What an opponent throws. It is in the opponent's hand first, so that one sees what is coming, and can be blown back.</summary>
public sealed class DuelMissile : Component
{
    /// <summary>In the hand it counts as there for the hero only when it has at least this share of its size.</summary>
    public const float LeastWarned = 0.7f;

    /// <summary>How high it rises on its way.</summary>
    public float Arc = 1.5f;

    /// <summary>Degrees a second in flight.</summary>
    public float Spin = 540;

    /// <summary>Whoever was hit by it is shown it once more.</summary>
    public Sprite? Picture;

    /// <summary>Calls attention to it before it flies.</summary>
    public SceneObject? Warning;

    private Vector3 from;
    private Vector3 to;
    private float time;
    private float seconds;

    public bool HasArrived => time >= seconds;

    /// <param name="share">Of its full size.</param>
    public void Hold(Vector3 hand, float share)
    {
        (time, seconds, Owner.Position, Owner.LocalRotation, Owner.LocalScale) = (0, 0, hand, Quaternion.Identity, new Vector3(MathF.Max(0.01f, share)));
        Owner.Active = share > 0.02f;
        Warning?.Active = share > LeastWarned;
    }

    /// <summary>Stays there until it is told what comes next.</summary>
    public void FlyTo(Vector3 point, float duration)
    {
        (from, to, time, seconds, Owner.LocalScale) = (Owner.Position, point, 0, duration, Vector3.One);
        Owner.Active = true;
        Warning?.Active = false;
    }

    public void Vanish()
    {
        (time, seconds) = (0, 0);
        Owner.Active = false;
    }

    protected override void Step()
    {
        if (HasArrived || !Master.IsGameRun)
        {
            return;
        }
        time += Clock.Delta;
        var share = Maths.Clamp01(time / seconds);
        Owner.Position = Vector3.Lerp(from, to, share) + Vector3.UnitY * (Arc * 4 * share * (1 - share));
        Owner.Turn(new Vector3(Spin * Clock.Delta, 0, 0));
    }
}
