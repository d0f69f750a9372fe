namespace Tumbleway.Game;

/// <summary>The power-ups; from Double on, each value is also the item that starts one.</summary>
public enum TypeProp
{
    Fly = 2,
    Double = 3,
    Shield = 4,
    Clear = 5,
    DoubleCoin = 6,
    Magnet = 7,
}
