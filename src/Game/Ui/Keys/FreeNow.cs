namespace Tumbleway.Game;

/// <summary>
/// On a button, or on a sign there, that something can be taken at once and for nothing, or that a game goes on. The keys go there first,
/// however often there was something before.
/// </summary>
public sealed class FreeNow : Component;
