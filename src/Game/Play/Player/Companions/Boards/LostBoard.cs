namespace Tumbleway.Game;

/// <summary>A skateboard that a hit has knocked from under its rider: it spins up and away, and is gone.</summary>
public sealed class LostBoard : Component
{
    private const float Seconds = 0.9f;
    private const float Gravity = 26;

    private static readonly Vector3 Speed = new(5, 10, 3);
    private static readonly Vector3 DegreesPerSecond = new(260, 700, 420);

    private SceneObject? home;
    private float time;

    public void FlyFrom(SceneObject runner)
    {
        home ??= Owner.Parent;
        Owner.SetParent(runner, keepWorldPose: false);
        Owner.ResetLocalPose();
        Owner.Active = true;
        time = 0;
    }

    protected override void Step()
    {
        time += Clock.Delta;
        Owner.LocalPosition = Speed * time - Vector3.UnitY * (Gravity * time * time / 2);
        Owner.LocalRotation = Rotations.FromEuler(DegreesPerSecond * time);
        if (time >= Seconds)
        {
            Owner.Active = false;
            if (home.OrNull() is { } board)
            {
                Owner.SetParent(board, keepWorldPose: false);
            }
            else
            {
                Owner.Destroy();
            }
        }
    }
}
