namespace Tumbleway.Game;

/// <summary>The store that a build is made for.</summary>
public enum GameChannel
{
    NORMAL = 0,
}
