namespace Tumbleway.Game;

/// <summary>Moves a child back and forth between its holder and a second point, for as long as it is seen.</summary>
public sealed class ObstacleMotorCS : Component
{
    public SceneObject? child;

    /// <summary>The far end, relative to the holder.</summary>
    public Vector3 PointB = new(0, 0, -2);

    public float Speed = 3;

    /// <summary>How near to an end the child turns round.</summary>
    public float MinDis = 0.2f;

    public float RoationSmooth = 5;
    public bool Enabled = true;

    /// <summary>The child is on its way back to the holder.</summary>
    public bool A_B;

    protected override void Started() => child?.Position = Owner.Position;

    protected override void BecameVisible() => Enabled = true;

    protected override void BecameHidden() => Enabled = false;

    protected override void LateStep()
    {
        if (child is null || !Enabled)
        {
            child?.Position = Owner.Position;
            return;
        }
        var (near, far) = (Owner.Position, Owner.Position + Owner.Rotation * PointB);
        var target = A_B ? near : far;
        child.Position = Vectors.MoveTowards(child.Position, target, Speed * Clock.Delta);
        A_B ^= Vector3.Distance(child.Position, target) < MinDis;

        // Obstacles face along their negative z, so the end that it leaves is the one to look at.
        if (((A_B ? far : near) - child.Position).Normalized is var back && back != Vector3.Zero)
        {
            child.Rotation = Rotations.BlendLinear(child.Rotation, Rotations.Look(back), Clock.Delta * RoationSmooth);
        }
    }
}
