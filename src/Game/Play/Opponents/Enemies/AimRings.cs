namespace Tumbleway.Game;

/// <summary>Rings round what can be slashed. They ask for a blow, so they rest while the hero sits on the road, dizzy.</summary>
public sealed class AimRings : Component
{
    public SceneObject Rings = null!;

    protected override void Step() => Rings.Active = PlayerControl.Instance is not { IfDie: true };
}
