namespace Tumbleway.Game;

/// <summary>Vanishes when the hero touches it.</summary>
public sealed class PowerUp : Component
{
    protected override void ContactBegan(Shape other) => Owner.Active &= other.Owner.Tag != Tags.Player;
}
