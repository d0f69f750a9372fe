namespace Tumbleway.Game;

/// <summary>
/// On a button whose press takes coins, tickets or a film, or on the sign there that says so, where no label shows it. The keys only go
/// there when they are moved.
/// </summary>
public sealed class Costs : Component;
