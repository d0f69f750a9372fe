namespace Tumbleway.Game;

/// <summary>On a button that stands along a winding road: up and down lead from one to the next.</summary>
public sealed class KeyTrail : Component
{
    /// <summary>How far along the road it stands.</summary>
    public float Way;
}
