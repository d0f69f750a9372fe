namespace Tumbleway.Game;

/// <summary>A pile of boxes for a helper to knock over.</summary>
public sealed class BoxGroupHitFly : Component;
