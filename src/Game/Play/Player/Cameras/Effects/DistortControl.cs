namespace Tumbleway.Game;

/// <summary>Hands the road's distortion to the materials of an effect that know of it.</summary>
public sealed class DistortControl : Component
{
    private const string Property = "_Distort";

    public List<Renderer> distortRenderers = [];

    public void SetDistortValue(Vector3 value)
    {
        foreach (var renderer in distortRenderers)
        {
            if (renderer.Material.Has(Property))
            {
                renderer.OwnMaterial.SetVector(Property, new Vector4(value, 0));
            }
        }
    }

    protected override void Activated()
    {
        SpawnManager.AddDistortControl(this);
        if (GroundManager.instance is { useDistortImmediate: true } road)
        {
            SetDistortValue(road.distort);
        }
    }

    protected override void Deactivated() => SpawnManager.RemoveDisortControl(this);
}
