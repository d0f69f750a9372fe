using System.Runtime.InteropServices;

namespace Tumbleway.Game;

/// <summary>One corner of a road mesh.</summary>
public readonly record struct RoadVertex(Vector3 Position, Colour32 Colour = default, Vector2 Uv = default);

/// <summary>The shapes of a row of vertices across the road.</summary>
public enum RowKind
{
    /// <summary>Four vertices, three quads.</summary>
    DefaultTrack,

    /// <summary>The same with positions only.</summary>
    EmptyTrackCollider,

    /// <summary>Five vertices, four quads.</summary>
    SharedQuads4,

    /// <summary>Two separate curtains of two vertices each.</summary>
    SidewallWall,

    /// <summary>Two separate slopes of two vertices each.</summary>
    SidewallHill,

    /// <summary>Two vertices, one quad.</summary>
    SharedQuads1,

    /// <summary>Any number of vertices, all joined.</summary>
    Endless,
}

/// <summary>Collects a mesh row by row along a chunk, stitching each row to the one before.</summary>
public sealed class MeshBuilder
{
    public enum TriangleOrder { Clockwise, Counterclockwise }

    private const int TrackRow = 4;

    private readonly List<Vector3> vertices = [];
    private readonly List<Vector2> uvs = [];
    private readonly List<Colour> colors = [];
    private readonly List<int> triangles = [];
    private readonly List<Vector4> tangents = [];
    private readonly List<int> sidewallConnectors = [];
    private bool mergeSidewall;
    private int trackEndOffset;
    private Vector3 startNormal;
    private Vector3 endNormal;
    private Mesh? mesh;

    /// <summary>Four for each quad that stands alone. They are not handed over with the mesh.</summary>
    public IReadOnlyList<Vector4> Tangents => tangents;

    public static Vector4 GetTangent(Vector3 direction) => new(direction, 0);

    public bool IsEmpty() => vertices.Count == 0;

    public void CreateNewMesh() => ReuseMesh(null);

    /// <summary>Begins anew; the result goes into the given mesh, or into a new one.</summary>
    public void ReuseMesh(Mesh? target)
    {
        mesh = target;
        mesh?.Clear();
        EmptyLists();
        tangents.Clear();
        sidewallConnectors.Clear();
        trackEndOffset = 0;
        mergeSidewall = false;
    }

    /// <summary>Forgets the mesh that was to be reused.</summary>
    public void Clear() => mesh = null;

    public void SetTrackNormalEndpoints(Vector3 start, Vector3 end) =>
        (startNormal, endNormal) = (start.Normalized, end.Normalized);

    /// <summary>A row that starts a strip has no triangles; any other must follow a row of the same kind and width.</summary>
    public void AddRow(RowKind kind, bool starts, params ReadOnlySpan<RoadVertex> row)
    {
        int first = vertices.Count;
        int stride = kind is RowKind.SidewallWall or RowKind.SidewallHill ? 2 : 1;
        Append(row, kind == RowKind.EmptyTrackCollider);
        for (int column = 0; !starts && column < row.Length - 1; column += stride)
        {
            Stitch(first + column, row.Length);
        }

        if (kind is RowKind.DefaultTrack or RowKind.EmptyTrackCollider or RowKind.SharedQuads4 or RowKind.SidewallHill)
        {
            sidewallConnectors.Add(first + stride - 1);
            sidewallConnectors.Add(first + row.Length - stride);
        }

        trackEndOffset += kind is RowKind.DefaultTrack or RowKind.EmptyTrackCollider ? TrackRow : 0;
        mergeSidewall |= kind is RowKind.SharedQuads4 or RowKind.SidewallHill or RowKind.Endless;
    }

    /// <summary>A row made of several strips with nothing between them.</summary>
    public void AddSidewallEndless(bool starts, RoadVertex[][] strips)
    {
        int width = strips.Sum(strip => strip.Length);
        foreach (var strip in strips)
        {
            int first = vertices.Count;
            Append(strip, false);

            // A row that is wider than all before it has nothing to be stitched to.
            for (int column = 0; !starts && first >= width && column < strip.Length - 1; column++)
            {
                Stitch(first + column, width);
            }
        }
    }

    /// <summary>A quad that stands alone.</summary>
    public void AddQuadNCT(RoadVertex a, RoadVertex b, RoadVertex c, RoadVertex d, TriangleOrder order)
    {
        int first = vertices.Count;
        Append([a, b, c, d], false);
        tangents.AddRange([Along(a, b), Along(b, c), Along(c, d), Along(c, d)]);
        foreach (int corner in order == TriangleOrder.Clockwise ? [0, 1, 2, 2, 3, 0] : (ReadOnlySpan<int>)[2, 1, 0, 0, 3, 2])
        {
            triangles.Add(first + corner);
        }
    }

    /// <summary>Hands over what was collected. The builder must be begun anew before the next mesh.</summary>
    public Mesh GetMesh()
    {
        var result = mesh ?? new Mesh();
        result.SetPositions(CollectionsMarshal.AsSpan(vertices));
        result.SetTextureCoordinates(CollectionsMarshal.AsSpan(uvs));
        result.SetColours(CollectionsMarshal.AsSpan(colors));
        result.SetTriangles(CollectionsMarshal.AsSpan(triangles));
        result.RecalculateNormals();
        EmptyLists();
        mesh = null;
        return result;
    }

    /// <summary>Gives each seam vertex in the first half of the mesh just handed over the same normal as its twin.</summary>
    public void MergeSidewallNormals(Mesh built)
    {
        var normals = built.Normals;
        foreach (var (one, twin) in Seams())
        {
            normals[one] = normals[twin] = (normals[one] + normals[twin]).Normalized;
        }

        built.SetNormals(normals);
    }

    /// <summary>The same for the tangents, of the seam vertices that have one.</summary>
    public void SmoothSidewallTangents()
    {
        foreach (var (one, twin) in Seams().Where(seam => seam.Twin < tangents.Count))
        {
            tangents[one] = tangents[twin] = GetTangent((tangents[one] + tangents[twin]).AsVector3().Normalized);
        }
    }

    /// <summary>Gives the first and last row of the road just handed over the normals of their track points.</summary>
    public void SmoothTrackEndpoints(Mesh built)
    {
        var normals = built.Normals;
        normals.AsSpan(0, TrackRow).Fill(startNormal);
        if (trackEndOffset > TrackRow)
        {
            normals.AsSpan(trackEndOffset - TrackRow, TrackRow).Fill(endNormal);
        }

        built.SetNormals(normals);
    }

    private static Vector4 Along(RoadVertex from, RoadVertex to) => GetTangent((to.Position - from.Position).Normalized);

    private IEnumerable<(int One, int Twin)> Seams() =>
        mergeSidewall ? sidewallConnectors.Zip(sidewallConnectors.Skip(sidewallConnectors.Count / 2)) : [];

    private void Append(ReadOnlySpan<RoadVertex> row, bool positionsOnly)
    {
        foreach (var vertex in row)
        {
            vertices.Add(vertex.Position);
            if (!positionsOnly)
            {
                colors.Add(vertex.Colour.ToColour());
                uvs.Add(vertex.Uv);
            }
        }
    }

    private void Stitch(int vertex, int rowWidth)
    {
        int behind = vertex - rowWidth;
        triangles.AddRange([behind + 1, behind, vertex, vertex, vertex + 1, behind + 1]);
    }

    private void EmptyLists()
    {
        vertices.Clear();
        uvs.Clear();
        colors.Clear();
        triangles.Clear();
    }
}
