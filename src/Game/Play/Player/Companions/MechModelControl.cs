namespace Tumbleway.Game;

/// <summary>Stand-in: the root of a mech's model. There are no mechs yet.</summary>
public sealed class MechModelControl : Component
{
    public void PlayMechaCarOpen(PlayerModelController pilot) { }
}
