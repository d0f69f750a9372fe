namespace Tumbleway.Game;

/// <summary>The piece to lay next.</summary>
/// <param name="Key">The saved flag that its story triggers set.</param>
/// <param name="IsJoinedAtStart">It is joined by its alternative start point instead of its first node.</param>
public readonly record struct PieceChoice(MapConfig Record, string Key = "", bool IsJoinedAtStart = false);
