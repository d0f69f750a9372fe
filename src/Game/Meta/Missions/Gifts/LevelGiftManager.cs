namespace Tumbleway.Game;

/// <summary>Stand-in: the gifts along the level map; there are none so far.</summary>
public static class LevelGiftManager
{
    public static void Initialize() { }
}
