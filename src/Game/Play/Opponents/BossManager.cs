namespace Tumbleway.Game;

/// <summary>Brings bosses onto the road. No scene holds one yet.</summary>
public sealed class BossManager : Component
{
    public static BossManager? instance;

    /// <summary>Stand-in: a boss is on the road, and lets the hero go on when it is beaten.</summary>
    public static bool IsBossInPlay => false;

    public void Init() { }
}
