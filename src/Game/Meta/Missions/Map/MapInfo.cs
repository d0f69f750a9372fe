namespace Tumbleway.Game;

/// <summary>One map of the journey.</summary>
/// <param name="Name">Its panel.</param>
/// <param name="fromLevel">The levels before it.</param>
/// <param name="index">Its place among the maps.</param>
public sealed record MapInfo(string Name, int fromLevel, int index);
