namespace Tumbleway.Game;

/// <summary>Marks the objects of a cut scene.</summary>
public sealed class Cutscenes : Component;

/// <summary>Marks the object that directs a cut scene.</summary>
public sealed class CutscenesControl : Component;
