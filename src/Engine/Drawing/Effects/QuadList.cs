using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>The squares of all particles and trails that one camera sees, in world space.</summary>
internal sealed class QuadList
{
    private readonly List<Vertex> vertices = [];
    private readonly List<int> triangles = [];

    public ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(vertices);

    public ReadOnlySpan<int> Triangles => CollectionsMarshal.AsSpan(triangles);

    public void Clear()
    {
        vertices.Clear();
        triangles.Clear();
    }

    public void AddSquare(Vector3 centre, Vector3 right, Vector3 up, Colour colour, ParticleShape shape, float glow)
    {
        AddEdge(centre - right, up, 0, colour, shape, glow);
        AddEdge(centre + right, up, 1, colour, shape, glow);
        JoinLastEdges();
    }

    /// <summary>Two corners, above and below a point. The shader finds shape and glow in their normals.</summary>
    public void AddEdge(Vector3 middle, Vector3 up, float along, Colour colour, ParticleShape shape, float glow)
    {
        var look = new Vector3((int)shape, glow, 0);
        var packed = Vertex.Pack(colour);
        vertices.Add(new(middle + up, look, new(along, 0), packed));
        vertices.Add(new(middle - up, look, new(along, 1), packed));
    }

    public void JoinLastEdges()
    {
        var first = vertices.Count - 4;
        triangles.AddRange(first, first + 2, first + 3, first, first + 3, first + 1);
    }
}
