namespace Tumbleway.Game;

/// <summary>Stand-in: a gate into another country. The road has none yet.</summary>
public sealed class TimeTravelEntranceGroup : Component;
