namespace Tumbleway.Game;

/// <summary>On a button that Space doesn't press, as it can't be taken back and the player may still be jumping.</summary>
public sealed class NeedsEnter : Component;
