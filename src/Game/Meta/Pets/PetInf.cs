namespace Tumbleway.Game;

/// <summary>Stand-in: what the pets ask of the game; nothing so far.</summary>
public interface PetInf;
