namespace Tumbleway.Game;

/// <summary>Stand-in: the trap beside a gate into another country. The road has none yet.</summary>
public sealed class TimeTravelDeadZoneTrigger : Component;
