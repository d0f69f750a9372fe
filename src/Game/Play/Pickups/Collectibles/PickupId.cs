namespace Tumbleway.Game;

/// <summary>The collectibles by their place in the pool's table.</summary>
public enum PickupId
{
    Coin = 1,
    Apple,
    IceCream,
    Shield,
    Magnet,
    Diamond,
    Biscuit,
    Letter,
    Chest,
    Rainbow,
    RaceEnergy,
    BigCoin,
    BoardEnergy,
    BoardPiece,
    BoardMaterial,
}
