namespace Tumbleway.Game;

/// <summary>Remembers which baked light belongs to the meshes on and below its object, as a copy of them would not.</summary>
public sealed class LightmapData : Component
{
    public Data[] data = [];

    public void SaveLightmapData() => data =
    [
        .. Owner.GetAllInChildren<MeshRenderer>(includeInactive: true).Select(mesh => new Data
        {
            lightmapIndex = mesh.LightmapIndex,
            lightmapScaleOffset = mesh.LightmapScaleOffset,
        }),
    ];

    public void LoadLightmapData()
    {
        var meshes = Owner.GetAllInChildren<MeshRenderer>();
        if (meshes.Count == data.Length)
        {
            foreach (var (mesh, light) in meshes.Zip(data))
            {
                (mesh.LightmapIndex, mesh.LightmapScaleOffset) = (light.lightmapIndex, light.lightmapScaleOffset);
            }
        }
    }

    protected override void Created() => LoadLightmapData();

    [Inline]
    public sealed class Data
    {
        public int lightmapIndex;

        /// <summary>The share of the picture, then where it begins.</summary>
        public Vector4 lightmapScaleOffset;
    }
}
