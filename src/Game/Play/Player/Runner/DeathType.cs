namespace Tumbleway.Game;

/// <summary>How a runner's run ended.</summary>
public enum DeathType
{
    Land = 0,
    Fall = 1,
}
