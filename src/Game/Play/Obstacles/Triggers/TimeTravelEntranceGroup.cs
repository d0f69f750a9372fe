namespace Tumbleway.Game;

/// <summary>A gate into another country, with the trap beside it. The road has none yet.</summary>
public sealed class TimeTravelEntranceGroup : Component;

public sealed class TimeTravelDeadZoneTrigger : Component;
