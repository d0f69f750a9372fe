namespace Tumbleway.Game;

/// <summary>What came out of the eggs. The player has it already.</summary>
/// <param name="IsComplete">The fragments were enough, and have become what they are for.</param>
public sealed record EggDraw(OpenEggParam Request, EggType Type, List<Item> Rewards, bool IsComplete);
