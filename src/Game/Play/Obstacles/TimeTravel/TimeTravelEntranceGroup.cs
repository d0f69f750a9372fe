namespace Tumbleway.Game;

/// <summary>A gate into another country. The road has none yet.</summary>
public sealed class TimeTravelEntranceGroup : Component;
