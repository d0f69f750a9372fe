namespace Tumbleway.Game;

/// <summary>
/// A soft shadow that stays on the ground below a runner's feet, so that one sees where a jump will come down. In a loop that isn't straight
/// down.
/// </summary>
public sealed class BlobShadow : Component
{
    private const float Reach = 14;
    private const float Lift = 0.04f;

    public SceneObject Runner = null!;
    public Renderer Blob = null!;

    /// <summary>Metres across, by the runner's height above the ground.</summary>
    public Curve Width = Curve.Constant(1);

    protected override int StepOrder => 1;

    protected override void LateStep()
    {
        var (feet, up) = (Runner.Position, Runner.Up);
        Blob.IsOn = Probe.Ray(feet + up, -up, out var ground, Reach, Layer.Ground, triggersToo: false);
        if (Blob.IsOn)
        {
            Owner.SetPose(ground.Point + ground.Normal * Lift, Rotations.FromTo(Vector3.UnitY, ground.Normal));
            Owner.LocalScale = new Vector3(Width.Evaluate(Vector3.Dot(feet - ground.Point, up)));
        }
    }
}
