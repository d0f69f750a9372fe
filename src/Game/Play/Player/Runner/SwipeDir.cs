namespace Tumbleway.Game;

/// <summary>What a swipe or a key asks of a runner.</summary>
public enum SwipeDir
{
    Up,
    Down,
    Left,
    Right,

    /// <summary>Too short to count.</summary>
    Middle,
    None,
}

/// <summary>The side that the player asked for last.</summary>
public enum TurnDir
{
    None,
    Left,
    Right,
}
