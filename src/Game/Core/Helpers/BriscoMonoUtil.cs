namespace Tumbleway.Game;

/// <summary>What the scene helpers share.</summary>
public static class BriscoMonoUtil
{
    /// <summary>Puts an object and all below it on a layer.</summary>
    public static void SetLayer(SceneObject? root, Layer layer) => root?.SetLayerOfTree(layer);
}
