namespace Tumbleway.Game;

/// <summary>Stand-in: the table of offers that come up after a level; it is empty so far.</summary>
public static class PushManager
{
    public static void Initialize() { }
}
