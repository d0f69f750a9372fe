namespace Tumbleway.Game;

/// <summary>A flight that carries the hero.</summary>
public class FlyBase : Component;
