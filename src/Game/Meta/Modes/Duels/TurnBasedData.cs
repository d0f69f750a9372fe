namespace Tumbleway.Game;

/// <summary>Stand-in: the player's standing in the duels. So far it only describes a rival for the arena.</summary>
public static class TurnBasedData
{
    /// <summary>The rival's hero, points and blow.</summary>
    public static int s_itemIDVS { get; set; } = 102;
    public static int s_enmeyHP { get; set; } = 3000;
    public static float s_attack { get; set; } = 3;

    public static void initFile() { }
}
