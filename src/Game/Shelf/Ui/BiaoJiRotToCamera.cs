namespace Tumbleway.Game;

/// <summary>Keeps a marker between a centre and the camera, at its own distance from the centre.</summary>
public sealed class BiaoJiRotToCamera : Component
{
    public SceneObject rotCenter = null!;

    private Vector3 orilocalPosition;
    private float dis;

    protected override void Created()
    {
        (orilocalPosition, dis) = (Owner.LocalPosition, Vector3.Distance(Owner.Position, rotCenter.Position));
        Step();
    }

    protected override void Step()
    {
        if (Camera.Main is { } camera)
        {
            rotCenter.LookAt(camera.Owner.Position);
            Owner.Position = rotCenter.Position + rotCenter.Forward * dis;
        }
    }

    protected override void Deactivated() => Owner.LocalPosition = orilocalPosition;
}
