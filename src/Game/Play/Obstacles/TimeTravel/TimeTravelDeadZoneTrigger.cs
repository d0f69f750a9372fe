namespace Tumbleway.Game;

/// <summary>The trap beside a gate into another country. The road has none yet.</summary>
public sealed class TimeTravelDeadZoneTrigger : Component;
