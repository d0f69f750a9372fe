namespace Tumbleway.Game;

/// <summary>Makes one mesh of many.</summary>
internal static class MeshMerger
{
    /// <summary>The parts' meshes where they stand, as seen from <paramref name="holder"/>.</summary>
    public static Mesh Merge(IEnumerable<MeshRenderer> parts, SceneObject holder)
    {
        List<Vector3> positions = [];
        List<Vector2> textureCoordinates = [];
        List<Colour> colours = [];
        List<int> triangles = [];
        foreach (var part in parts)
        {
            var (mesh, scale) = (part.Mesh!, part.Owner.LocalScale);

            // Mirrored faces would point inwards, unless their corners go round the other way.
            var isMirrored = scale.X * scale.Y * scale.Z < 0;
            for (var i = 0; i < mesh.Triangles.Length; i++)
            {
                triangles.Add(positions.Count + mesh.Triangles[isMirrored ? ^(i + 1) : i]);
            }
            var ownColours = mesh.Colours;
            for (var i = 0; i < mesh.VertexCount; i++)
            {
                positions.Add(holder.PointToLocal(part.Owner.PointToWorld(mesh.Positions[i])));
                textureCoordinates.Add(i < mesh.TextureCoordinates.Length ? mesh.TextureCoordinates[i] : default);
                colours.Add(i < ownColours.Length ? ownColours[i] : Colour.White);
            }
        }

        var whole = new Mesh(holder.Name);
        whole.SetPositions([.. positions]);
        whole.SetTextureCoordinates([.. textureCoordinates]);
        whole.SetColours([.. colours]);
        whole.SetTriangles([.. triangles]);
        whole.RecalculateNormals();
        return whole;
    }
}
