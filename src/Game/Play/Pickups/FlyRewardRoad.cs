namespace Tumbleway.Game;

/// <summary>The road in the sky. No scene holds one yet.</summary>
public sealed class FlyRewardRoad : Component
{
    public MapRandom? mapRandom;

    public void RemoveAllRoad() { }
}
