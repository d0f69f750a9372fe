namespace Tumbleway.Game;

/// <summary>A piece of road.</summary>
public class Ground : Component;
