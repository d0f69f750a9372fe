namespace Tumbleway.Game;

/// <summary>Drops an effect where something falls on the road.</summary>
public sealed class OnHitGround : Component
{
    private const float Reach = 10;

    public Template? particle;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner.Layer == Layer.Ground && Probe.Ray(Owner.Position, -Vector3.UnitY, out var ground, Reach, Layer.Ground))
        {
            PassingEffect.Show(particle, parent: null, ground.Point);
        }
    }
}
