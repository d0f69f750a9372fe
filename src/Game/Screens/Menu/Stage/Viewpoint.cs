namespace Tumbleway.Game;

/// <summary>Where a camera stands, where it looks and how much it sees.</summary>
public readonly record struct Viewpoint(Vector3 Position, Quaternion Rotation, float FieldOfView)
{
    public static Viewpoint Of(Camera camera) => new(camera.Owner.Position, camera.Owner.Rotation, camera.FieldOfView);

    public Viewpoint Towards(Viewpoint goal, float share) => new(
        Vectors.Blend(Position, goal.Position, share),
        Rotations.Blend(Rotation, goal.Rotation, share),
        Maths.Blend(FieldOfView, goal.FieldOfView, share));

    /// <summary>As the camera's local pose, so that a rig above it can add a swing of its own.</summary>
    public void ApplyTo(Camera camera)
    {
        camera.Owner.SetLocalPose(Position, Rotation, Vector3.One);
        camera.FieldOfView = FieldOfView;
    }
}
