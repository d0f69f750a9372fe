namespace Tumbleway.Game;

/// <summary>Marks an object as a point on a fish's path.</summary>
public sealed class FishSplineDistance : Component;
