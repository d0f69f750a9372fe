namespace Tumbleway.Game;

/// <summary>Brings bosses onto the road. No scene holds one yet.</summary>
public sealed class BossManager : Component
{
    public static BossManager? instance;

    public void Init() { }
}
