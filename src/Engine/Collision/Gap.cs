namespace Tumbleway.Engine;

/// <summary>A distance, the point on the other shape where it ends, and that shape's normal there.</summary>
internal readonly record struct Gap(float Distance, Vector3 Point, Vector3 Normal);
