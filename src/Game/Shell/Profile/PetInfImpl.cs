namespace Tumbleway.Game;

/// <summary>Stand-in: the game's answers to the pets; nobody asks so far.</summary>
public sealed class PetInfImpl : PetInf;
