using System.Buffers;
using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>
/// Triangles whose front faces wind clockwise. Refilling a mesh allocates nothing once it has had its largest size.
/// Corners without a normal point up, those without a colour are white and matt. Hundreds of roads and toys wait in memory, so all
/// but the places of the corners is packed.
/// </summary>
public sealed class Mesh(string name = "")
{
    /// <summary>As many as its triangles can count.</summary>
    public const int MostCorners = ushort.MaxValue + 1;

    private List<Vector3> positions = [];
    private List<uint> normals = [];
    private List<Vector2> textureCoordinates = [];

    /// <summary>Only one if all corners have the same, as on most roads.</summary>
    private readonly List<uint> colours = [];

    private List<BoneWeights> weights = [];
    private List<ushort> triangles = [];

    /// <summary>All of it but the colours is another mesh's, too, until one of them changes.</summary>
    private bool hasSharedShape;

    public string Name { get; set; } = name;

    /// <summary>Grows with every change, so that whoever keeps a copy knows when it is stale.</summary>
    public int Version { get; private set; }

    public Bounds Bounds { get; private set; }

    public int VertexCount => positions.Count;

    public ReadOnlySpan<Vector3> Positions => CollectionsMarshal.AsSpan(positions);

    /// <summary>A copy, right to a tenth of a degree.</summary>
    public Vector3[] Normals => [.. normals.Select(Vertex.UnpackNormal)];

    /// <summary>(0, 0) is the top left corner of a texture.</summary>
    public ReadOnlySpan<Vector2> TextureCoordinates => CollectionsMarshal.AsSpan(textureCoordinates);

    /// <summary>A copy, of eight bits a channel. The toy look reads alpha as gloss.</summary>
    public Colour[] Colours => colours is [] ? [] : [.. Enumerable.Range(0, VertexCount).Select(ColourAt)];

    /// <summary>One of them, without copying all.</summary>
    public Colour ColourAt(int vertex) => Vertex.Unpack(PackedColourAt(vertex));

    public ReadOnlySpan<BoneWeights> Weights => CollectionsMarshal.AsSpan(weights);

    /// <summary>Three indexes into the positions for each triangle.</summary>
    public ReadOnlySpan<ushort> Triangles => CollectionsMarshal.AsSpan(triangles);

    /// <summary>False while it is half refilled, and its triangles may name corners that it doesn't have.</summary>
    internal bool IsWhole =>
        VertexCount > ushort.MaxValue || !Triangles.ContainsAnyInRange((ushort)VertexCount, ushort.MaxValue);

    internal ReadOnlySpan<uint> PackedNormals => CollectionsMarshal.AsSpan(normals);

    internal ReadOnlySpan<uint> PackedColours => CollectionsMarshal.AsSpan(colours);

    /// <summary>Equal meshes are drawn together; this is what brings them next to each other.</summary>
    internal int SortNumber { get; } = SortNumbers.Next();

    public void SetPositions(ReadOnlySpan<Vector3> values)
    {
        KeepShapeToItself();
        Fill(positions, values);
        Bounds = values.IsEmpty ? default : Bounds.Of(values);
    }

    public void SetNormals(ReadOnlySpan<Vector3> values)
    {
        KeepShapeToItself();
        CollectionsMarshal.SetCount(normals, values.Length);
        for (var i = 0; i < values.Length; i++)
        {
            normals[i] = Vertex.PackNormal(values[i]);
        }

        Version++;
    }

    public void SetTextureCoordinates(ReadOnlySpan<Vector2> values)
    {
        KeepShapeToItself();
        Fill(textureCoordinates, values);
    }

    public void SetColours(ReadOnlySpan<Colour> values)
    {
        var areEqual = values is [var first, ..] && !values.ContainsAnyExcept(first);
        CollectionsMarshal.SetCount(colours, areEqual ? 1 : values.Length);
        for (var i = 0; i < colours.Count; i++)
        {
            colours[i] = Vertex.Pack(values[i]);
        }

        Version++;
    }

    public void SetWeights(ReadOnlySpan<BoneWeights> values)
    {
        KeepShapeToItself();
        Fill(weights, values);
    }

    /// <exception cref="OverflowException">The number of a corner is beyond <see cref="MostCorners"/>.</exception>
    public void SetTriangles(ReadOnlySpan<int> values)
    {
        KeepShapeToItself();
        CollectionsMarshal.SetCount(triangles, values.Length);
        for (var i = 0; i < values.Length; i++)
        {
            triangles[i] = checked((ushort)values[i]);
        }

        Version++;
    }

    public void SetTriangles(ReadOnlySpan<ushort> values)
    {
        KeepShapeToItself();
        Fill(triangles, values);
    }

    /// <summary>Whether it has the same corners and triangles, whatever its name.</summary>
    public bool IsLike(Mesh other) => HasShapeOf(other) && PackedColours.SequenceEqual(other.PackedColours);

    /// <summary>The same for meshes that are alike, whatever their colours.</summary>
    public int HashContent()
    {
        var hash = new HashCode();
        hash.AddBytes(MemoryMarshal.AsBytes(Positions));
        hash.AddBytes(MemoryMarshal.AsBytes(TextureCoordinates));
        return hash.ToHashCode();
    }

    public Mesh Copy()
    {
        var copy = new Mesh(Name) { Bounds = Bounds };
        copy.Fill(copy.positions, Positions);
        copy.Fill(copy.normals, PackedNormals);
        copy.Fill(copy.textureCoordinates, TextureCoordinates);
        copy.Fill(copy.colours, PackedColours);
        copy.Fill(copy.weights, Weights);
        copy.Fill(copy.triangles, Triangles);
        return copy;
    }

    public void Clear()
    {
        SetPositions([]);
        SetNormals([]);
        SetTextureCoordinates([]);
        SetColours([]);
        SetWeights([]);
        SetTriangles(ReadOnlySpan<ushort>.Empty);
    }

    /// <summary>
    /// Gives each corner the mean direction of the triangles that meet there. The larger ones count more, and those that are wider there, so
    /// that it doesn't matter along which diagonal a square is cut.
    /// </summary>
    public void RecalculateNormals()
    {
        var shared = ArrayPool<Vector3>.Shared.Rent(positions.Count);
        var sums = shared.AsSpan(0, positions.Count);
        sums.Clear();
        for (var first = 0; first + 2 < triangles.Count; first += 3)
        {
            var (a, b, c) = (triangles[first], triangles[first + 1], triangles[first + 2]);
            var (ab, bc, ca) = (positions[b] - positions[a], positions[c] - positions[b], positions[a] - positions[c]);
            var facing = Vector3.Cross(ab, -ca);
            var size = facing.Length();
            sums[a] += facing * MathF.Atan2(size, -Vector3.Dot(ab, ca));
            sums[b] += facing * MathF.Atan2(size, -Vector3.Dot(bc, ab));
            sums[c] += facing * MathF.Atan2(size, -Vector3.Dot(ca, bc));
        }

        foreach (ref var sum in sums)
        {
            sum = sum.LengthSquared() > 0 ? Vector3.Normalize(sum) : Vector3.UnitY;
        }

        SetNormals(sums);
        ArrayPool<Vector3>.Shared.Return(shared);
    }

    /// <summary>Lets go of its own corners and triangles if the other has the same, as a model in another colour does.</summary>
    /// <returns>Whether it has.</returns>
    internal bool TryShareShapeOf(Mesh other)
    {
        if (!HasShapeOf(other))
        {
            return false;
        }

        (positions, normals, textureCoordinates) = (other.positions, other.normals, other.textureCoordinates);
        (weights, triangles) = (other.weights, other.triangles);
        return hasSharedShape = other.hasSharedShape = true;
    }

    internal uint PackedColourAt(int vertex) => colours.Count switch
    {
        1 => colours[0],
        var count when vertex < count => colours[vertex],
        _ => Vertex.MattWhite,
    };

    private bool HasShapeOf(Mesh other) =>
        Positions.SequenceEqual(other.Positions) && Triangles.SequenceEqual(other.Triangles) && PackedNormals.SequenceEqual(other.PackedNormals)
        && TextureCoordinates.SequenceEqual(other.TextureCoordinates) && Weights.SequenceEqual(other.Weights);

    private void KeepShapeToItself()
    {
        if (hasSharedShape)
        {
            (positions, normals, textureCoordinates) = ([.. positions], [.. normals], [.. textureCoordinates]);
            (weights, triangles, hasSharedShape) = ([.. weights], [.. triangles], false);
        }
    }

    private void Fill<T>(List<T> list, ReadOnlySpan<T> values)
    {
        CollectionsMarshal.SetCount(list, values.Length);
        values.CopyTo(CollectionsMarshal.AsSpan(list));
        Version++;
    }
}
