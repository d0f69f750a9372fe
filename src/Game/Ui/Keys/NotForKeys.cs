namespace Tumbleway.Game;

/// <summary>
/// On a button that the hand of the keys passes by: it only jokes with a finger, or nobody must press it by mistake and Escape does the
/// same.
/// </summary>
public sealed class NotForKeys : Component;
