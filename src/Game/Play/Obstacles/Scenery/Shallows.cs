namespace Tumbleway.Game;

/// <summary>Marks ground that lies under water, so that feet splash on it.</summary>
public sealed class Shallows : Component;
