namespace Tumbleway.Game;

/// <summary>Keeps a piece of sky centred on the hero, so that it never comes nearer.</summary>
public sealed class SkyboxCtrl : Component
{
    protected override void LateStep() => Owner.Position = PlayerControl.Instance?.Owner.Position ?? Owner.Position;
}
