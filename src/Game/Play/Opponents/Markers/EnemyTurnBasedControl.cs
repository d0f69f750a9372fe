namespace Tumbleway.Game;

/// <summary>Where the opponent of a duel will stand.</summary>
public sealed class EnemyTurnBasedControl : PlanMarker<EnemyTurnBasedControlData>;
