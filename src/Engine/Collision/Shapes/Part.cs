namespace Tumbleway.Engine;

/// <summary>A convex piece of a shape.</summary>
internal readonly record struct Part(Shape Shape, Convex Convex);
