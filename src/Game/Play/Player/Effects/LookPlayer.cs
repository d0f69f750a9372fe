namespace Tumbleway.Game;

/// <summary>Keeps an object's back turned to the hero.</summary>
public sealed class LookPlayer : Component
{
    protected override void Step()
    {
        if (PlayerControl.Instance is { } hero && (Owner.Position - hero.Owner.Position).Normalized is var away
            && away != Vector3.Zero)
        {
            Owner.Forward = away;
        }
    }
}
