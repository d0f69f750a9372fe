namespace Tumbleway.Game;

/// <summary>The looks of what is opened.</summary>
public enum ChestSkin
{
    /// <summary>From the road, or free.</summary>
    Found = 0,

    Coins = 1,
    Diamonds = 2,

    /// <summary>A wrapped present.</summary>
    Gift = 3,
}
