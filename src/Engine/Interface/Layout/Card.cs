namespace Tumbleway.Engine;

/// <summary>The wall of a card. The panel that it stands on grows with the window: see <see cref="CardLayer"/>.</summary>
public sealed class Card : Component;
