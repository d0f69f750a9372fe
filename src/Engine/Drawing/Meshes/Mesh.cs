using System.Buffers;
using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>
/// Triangles whose front faces wind clockwise. Refilling a mesh allocates nothing once it has had its largest size.
/// Corners without a normal point up, those without a colour are white and matt.
/// </summary>
public sealed class Mesh(string name = "")
{
    private readonly List<Vector3> positions = [];
    private readonly List<uint> normals = [];
    private readonly List<Vector2> textureCoordinates = [];
    private readonly List<uint> colours = [];
    private readonly List<BoneWeights> weights = [];
    private readonly List<int> triangles = [];

    public string Name { get; set; } = name;

    /// <summary>Grows with every change, so that whoever keeps a copy knows when it is stale.</summary>
    public int Version { get; private set; }

    public Bounds Bounds { get; private set; }

    public int VertexCount => positions.Count;

    public ReadOnlySpan<Vector3> Positions => CollectionsMarshal.AsSpan(positions);

    /// <summary>A copy, right to a tenth of a degree: thousands of meshes wait in the pools.</summary>
    public Vector3[] Normals => [.. normals.Select(Vertex.UnpackNormal)];

    /// <summary>(0, 0) is the top left corner of a texture.</summary>
    public ReadOnlySpan<Vector2> TextureCoordinates => CollectionsMarshal.AsSpan(textureCoordinates);

    /// <summary>A copy, of eight bits a channel. The toy look reads alpha as gloss.</summary>
    public Colour[] Colours => [.. colours.Select(Vertex.Unpack)];

    /// <summary>One of them, without copying all.</summary>
    public Colour ColourAt(int vertex) => vertex < colours.Count ? Vertex.Unpack(colours[vertex]) : Colour.White;

    public ReadOnlySpan<BoneWeights> Weights => CollectionsMarshal.AsSpan(weights);

    /// <summary>Three indexes into the positions for each triangle.</summary>
    public ReadOnlySpan<int> Triangles => CollectionsMarshal.AsSpan(triangles);

    internal ReadOnlySpan<uint> PackedNormals => CollectionsMarshal.AsSpan(normals);

    internal ReadOnlySpan<uint> PackedColours => CollectionsMarshal.AsSpan(colours);

    /// <summary>Equal meshes are drawn together; this is what brings them next to each other.</summary>
    internal int SortNumber { get; } = SortNumbers.Next();

    public void SetPositions(ReadOnlySpan<Vector3> values)
    {
        Fill(positions, values);
        Bounds = values.IsEmpty ? default : Bounds.Of(values);
    }

    public void SetNormals(ReadOnlySpan<Vector3> values)
    {
        CollectionsMarshal.SetCount(normals, values.Length);
        for (var i = 0; i < values.Length; i++)
        {
            normals[i] = Vertex.PackNormal(values[i]);
        }

        Version++;
    }

    public void SetTextureCoordinates(ReadOnlySpan<Vector2> values) => Fill(textureCoordinates, values);

    public void SetColours(ReadOnlySpan<Colour> values)
    {
        CollectionsMarshal.SetCount(colours, values.Length);
        for (var i = 0; i < values.Length; i++)
        {
            colours[i] = Vertex.Pack(values[i]);
        }

        Version++;
    }

    public void SetWeights(ReadOnlySpan<BoneWeights> values) => Fill(weights, values);

    public void SetTriangles(ReadOnlySpan<int> values) => Fill(triangles, values);

    public void Clear()
    {
        SetPositions([]);
        SetNormals([]);
        SetTextureCoordinates([]);
        SetColours([]);
        SetWeights([]);
        SetTriangles([]);
    }

    /// <summary>Gives each corner the mean direction of the triangles that meet there, the larger ones counting more.</summary>
    public void RecalculateNormals()
    {
        var shared = ArrayPool<Vector3>.Shared.Rent(positions.Count);
        var sums = shared.AsSpan(0, positions.Count);
        sums.Clear();
        for (var first = 0; first + 2 < triangles.Count; first += 3)
        {
            var (a, b, c) = (triangles[first], triangles[first + 1], triangles[first + 2]);
            var facing = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            sums[a] += facing;
            sums[b] += facing;
            sums[c] += facing;
        }

        foreach (ref var sum in sums)
        {
            sum = sum.LengthSquared() > 0 ? Vector3.Normalize(sum) : Vector3.UnitY;
        }

        SetNormals(sums);
        ArrayPool<Vector3>.Shared.Return(shared);
    }

    private void Fill<T>(List<T> list, ReadOnlySpan<T> values)
    {
        CollectionsMarshal.SetCount(list, values.Length);
        values.CopyTo(CollectionsMarshal.AsSpan(list));
        Version++;
    }
}
