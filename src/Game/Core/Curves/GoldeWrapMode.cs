namespace Tumbleway.Game;

/// <summary>Whether a spline is meant to be run once or in a loop.</summary>
public enum GoldeWrapMode
{
    ONCE = 0,
    LOOP = 1,
}
