namespace Tumbleway.Game;

/// <summary>A camera for previews, which shows one racer at a time.</summary>
public sealed class NPCLayerChoose : Component
{
    public Camera cam = null!;
    public SceneObject playerPrefab = null!;

    /// <summary>Never shown with a racer.</summary>
    public SceneObject[] NotChange = [];

    public void SetNPCLayer(int index)
    {
        var layer = index % 2 != 0 ? Layer.NPC : Layer.NPC2;
        cam.Layers = layer;
        playerPrefab.SetLayerOfTree(layer);
        Array.ForEach(NotChange, thing => thing.SetLayerOfTree(Layer.Default));
    }
}
