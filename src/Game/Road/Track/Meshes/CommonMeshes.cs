namespace Tumbleway.Game;

/// <summary>Most streets are as straight and as wide as others. Meshes that nobody changes any more are kept once for all of them.</summary>
public static class CommonMeshes
{
    private static readonly Dictionary<int, WeakReference<Mesh>> known = [];

    /// <returns>The mesh, or another that looks just like it.</returns>
    public static Mesh Share(Mesh mesh)
    {
        var hash = mesh.HashContent();
        if (known.TryGetValue(hash, out var entry) && entry.TryGetTarget(out var twin) && twin.IsLike(mesh))
        {
            return twin;
        }

        known[hash] = new(mesh);
        return mesh;
    }
}
