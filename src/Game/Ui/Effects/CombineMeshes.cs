namespace Tumbleway.Game;

/// <summary>Merges the meshes below it into one of its own when it is created, and destroys the objects that held them.</summary>
public sealed class CombineMeshes : Component
{
    private readonly List<Vector3> positions = [];
    private readonly List<Vector2> textureCoordinates = [];
    private readonly List<Colour> colours = [];
    private readonly List<int> triangles = [];

    public void disableThis() => IsOn = false;

    public void ableThis() => IsOn = true;

    /// <summary>Gives its own renderer the material of the first one below it.</summary>
    public void GetChildMaterial()
    {
        if (Owner.GetAllInChildren<MeshRenderer>() is [_, var second, ..])
        {
            Owner.Get<MeshRenderer>()?.Material = second.Material;
        }
    }

    /// <summary>Merges now. The component removes itself afterwards.</summary>
    public void CombineWithLightMap()
    {
        var parts = Owner.GetAllInChildren<MeshRenderer>().FindAll(part => part.Owner != Owner && part.Mesh is not null);
        if (parts.Count == 0)
        {
            return;
        }

        parts.ForEach(part => Append(part.Mesh!, part.Owner));
        var whole = Owner.GetOrAdd<MeshRenderer>();
        (whole.Mesh, whole.Material) = (Merged(), parts[0].Material);

        // With a shape of its own the object is only there to be touched.
        whole.IsOn = Owner.Get<Shape>() is not (BoxShape or MeshShape);
        parts.ForEach(part => part.Owner.DestroyNow());
        RemoveLater();
    }

    protected override void Created()
    {
        if (IsOn)
        {
            CombineWithLightMap();
        }
    }

    private void Append(Mesh mesh, SceneObject holder)
    {
        foreach (var corner in mesh.Triangles)
        {
            triangles.Add(positions.Count + corner);
        }
        for (var i = 0; i < mesh.VertexCount; i++)
        {
            positions.Add(Owner.PointToLocal(holder.PointToWorld(mesh.Positions[i])));
            textureCoordinates.Add(i < mesh.TextureCoordinates.Length ? mesh.TextureCoordinates[i] : default);
            colours.Add(i < mesh.Colours.Length ? mesh.Colours[i] : Colour.White);
        }
    }

    private Mesh Merged()
    {
        var mesh = new Mesh(Owner.Name);
        mesh.SetPositions([.. positions]);
        mesh.SetTextureCoordinates([.. textureCoordinates]);
        mesh.SetColours([.. colours]);
        mesh.SetTriangles([.. triangles]);
        mesh.RecalculateNormals();
        return mesh;
    }
}
