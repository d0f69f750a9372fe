namespace Tumbleway.Game;

/// <summary>Where a spin has ended.</summary>
/// <param name="Result">The stars that the slot gives or takes.</param>
/// <param name="Stars">How many there are now.</param>
/// <param name="Prize">What a full row has won.</param>
public readonly record struct WheelLanding(int Result, int Stars, Item? Prize);
