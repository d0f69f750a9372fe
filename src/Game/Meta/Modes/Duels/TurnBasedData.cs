namespace Tumbleway.Game;

/// <summary>Stand-in: the player's standing in the duels; nothing is kept so far.</summary>
public static class TurnBasedData
{
    public static void initFile() { }
}
