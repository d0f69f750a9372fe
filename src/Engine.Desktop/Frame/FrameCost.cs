namespace Tumbleway.Engine.Desktop;

/// <summary>What the cameras' part of a frame took, shadows included.</summary>
public readonly record struct FrameCost(int DrawCalls, int Triangles, int MeshesHeld);
