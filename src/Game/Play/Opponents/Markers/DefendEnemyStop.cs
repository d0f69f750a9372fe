namespace Tumbleway.Game;

/// <summary>Where the hero will stop and hold out against waves of enemies.</summary>
public sealed class DefendEnemyStop : PlanMarker<DefendEnemyStopData>;
