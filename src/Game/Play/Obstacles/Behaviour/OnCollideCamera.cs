namespace Tumbleway.Game;

/// <summary>A part of an obstacle that flies at the screen when it is dodged. No obstacle has one yet.</summary>
public sealed class OnCollideCamera : Component
{
    public void StartFly() { }
}
