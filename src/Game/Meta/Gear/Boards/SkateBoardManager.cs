namespace Tumbleway.Game;

/// <summary>Stand-in: there are no skateboards so far.</summary>
public static class SkateBoardManager
{
    /// <summary>The one that the profile keeps, ready for use.</summary>
    public static ISkateBoardManager? Create() => null;
}
