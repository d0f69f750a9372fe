namespace Tumbleway.Game;

/// <summary>Stand-in: draws the small missions of a run. There are none yet.</summary>
public sealed class RandomMissionManager : Component
{
    public static RandomMissionManager? instance;

    public void Initialize() { }
}
