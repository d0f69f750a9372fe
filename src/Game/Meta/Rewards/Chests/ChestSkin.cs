namespace Tumbleway.Game;

/// <summary>The three looks of a chest that is opened.</summary>
public enum ChestSkin
{
    /// <summary>From the road, or free.</summary>
    Found = 0,

    Coins = 1,
    Diamonds = 2,
}
