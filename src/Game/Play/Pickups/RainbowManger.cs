namespace Tumbleway.Game;

/// <summary>The rainbow road. No scene holds one yet.</summary>
public sealed class RainbowManger : Component
{
    public static RainbowManger? instance;

    public MapConfig? GetGoldLevelMapConfig(int sceneID) => null;
}
