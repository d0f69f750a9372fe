using System.Buffers;
using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Corners and triangles on the graphics card. The input numbers are those of "Shaders/Parts/Corner.glsl".</summary>
internal sealed unsafe class GpuMesh : IDisposable
{
    private const uint PositionInput = 0;
    private const uint NormalInput = 1;
    private const uint TextureInput = 2;
    private const uint ColourInput = 3;
    private const uint BonesInput = 4;
    private const uint SharesInput = 5;
    private const uint PlacementInput = 6;

    private readonly GL gl;
    private readonly uint layout;
    private readonly uint vertexBuffer;
    private readonly uint indexBuffer;
    private uint weightBuffer;
    private int version = -1;

    public GpuMesh(GL gl)
    {
        this.gl = gl;
        layout = gl.GenVertexArray();
        vertexBuffer = gl.GenBuffer();
        indexBuffer = gl.GenBuffer();
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        Describe(PositionInput, 3, sizeof(Vertex), 0);
        Describe(NormalInput, 3, sizeof(Vertex), sizeof(Vector3));
        Describe(TextureInput, 2, sizeof(Vertex), 2 * sizeof(Vector3));
        Describe(ColourInput, 4, sizeof(Vertex), sizeof(Vertex) - sizeof(uint), VertexAttribPointerType.UnsignedByte);
        for (var row = 0u; row < Affine.Rows; row++)
        {
            gl.VertexAttribDivisor(PlacementInput + row, 1);
        }
    }

    public int IndexCount { get; private set; }

    /// <summary>Two bytes for a model's or road's corner, four where there may be more corners than that can count.</summary>
    private int IndexSize { get; set; }

    /// <summary>Brings the copy up to date with its mesh.</summary>
    public void Follow(Mesh mesh)
    {
        if (version == mesh.Version)
        {
            return;
        }

        version = mesh.Version;
        var vertices = ArrayPool<Vertex>.Shared.Rent(mesh.VertexCount);
        for (var i = 0; i < mesh.VertexCount; i++)
        {
            vertices[i] = new(
                mesh.Positions[i],
                i < mesh.PackedNormals.Length ? Vertex.UnpackNormal(mesh.PackedNormals[i]) : Vector3.UnitY,
                i < mesh.TextureCoordinates.Length ? mesh.TextureCoordinates[i] : default,
                mesh.PackedColourAt(i));
        }

        // A mesh that is half refilled may name corners it doesn't have; drivers crash on those.
        Fill<ushort>(vertices.AsSpan(0, mesh.VertexCount), mesh.IsWhole ? mesh.Triangles : []);
        ArrayPool<Vertex>.Shared.Return(vertices);
        if (!mesh.Weights.IsEmpty)
        {
            FillWeights(mesh.Weights);
        }
    }

    public void Fill<TIndex>(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<TIndex> triangles) where TIndex : unmanaged
    {
        var usage = IndexCount == 0 ? BufferUsageARB.StaticDraw : BufferUsageARB.DynamicDraw;
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, usage);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, triangles, usage);
        (IndexCount, IndexSize) = (triangles.Length, sizeof(TIndex));
    }

    /// <summary>Draws a stretch of the triangles once for each of a stretch of the placements in a buffer.</summary>
    public void Draw(int firstIndex, int indexCount, uint placements, int firstPlacement, int placementCount)
    {
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, placements);
        for (var row = 0; row < Affine.Rows; row++)
        {
            Describe(PlacementInput + (uint)row, 4, sizeof(Affine), firstPlacement * sizeof(Affine) + row * sizeof(Vector4));
        }

        var start = (void*)(firstIndex * IndexSize);
        var type = IndexSize == sizeof(ushort) ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt;
        gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)indexCount, type, start, (uint)placementCount);
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(layout);
        gl.DeleteBuffers([vertexBuffer, indexBuffer, weightBuffer]);
    }

    private void FillWeights(ReadOnlySpan<BoneWeights> weights)
    {
        weightBuffer = weightBuffer == 0 ? gl.GenBuffer() : weightBuffer;
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, weightBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, weights, BufferUsageARB.StaticDraw);
        Describe(BonesInput, 4, sizeof(BoneWeights), 0, VertexAttribPointerType.UnsignedByte, isShare: false);
        Describe(SharesInput, 4, sizeof(BoneWeights), sizeof(uint), VertexAttribPointerType.UnsignedShort);
    }

    /// <param name="isShare">Whole numbers become shares of 1; floats stay what they are.</param>
    private void Describe(
        uint input, int count, int stride, int offset, VertexAttribPointerType type = VertexAttribPointerType.Float, bool isShare = true)
    {
        gl.EnableVertexAttribArray(input);
        gl.VertexAttribPointer(input, count, type, isShare, (uint)stride, (void*)offset);
    }
}
