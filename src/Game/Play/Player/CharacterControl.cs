namespace Tumbleway.Game;

/// <summary>What the player and the computer's runners have in common.</summary>
public class CharacterControl : Component;
