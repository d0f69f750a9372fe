namespace Tumbleway.Game;

/// <summary>Shows something at the start of a chase, until the hero has left it far behind.</summary>
public sealed class OnlyInChases : Component
{
    private const float Sight = 250;

    public SceneObject body = null!;

    protected override void Step() =>
        body.Active = HeroDistances.IsRunAfterLevel && PlayerControl.Instance?.Owner.LeadOf(Owner.Position) > -Sight;
}
