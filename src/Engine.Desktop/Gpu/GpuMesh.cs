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

    /// <summary>More copies than are ever drawn at once.</summary>
    private const uint AllCopies = int.MaxValue;

    private readonly GL gl;
    private readonly uint layout;
    private readonly uint indexBuffer;

    /// <summary>By input: what a mesh lacks takes no memory here either.</summary>
    private readonly uint[] buffers = new uint[BonesInput + 1];

    private int version = -1;

    public GpuMesh(GL gl)
    {
        this.gl = gl;
        layout = gl.GenVertexArray();
        indexBuffer = gl.GenBuffer();
        gl.GenBuffers(buffers);
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indexBuffer);
        for (var row = 0u; row < Affine.Rows; row++)
        {
            gl.VertexAttribDivisor(PlacementInput + row, 1);
        }
    }

    public int IndexCount { get; private set; }

    /// <summary>Two bytes for a model's or road's corner, four where there may be more corners than that can count.</summary>
    private int IndexSize { get; set; }

    private BufferUsageARB Usage => IndexCount == 0 ? BufferUsageARB.StaticDraw : BufferUsageARB.DynamicDraw;

    /// <summary>Brings the copy up to date with its mesh.</summary>
    public void Follow(Mesh mesh)
    {
        if (version == mesh.Version)
        {
            return;
        }

        version = mesh.Version;
        gl.BindVertexArray(layout);
        Fill(PositionInput, mesh.Positions);
        Describe(PositionInput, 3, sizeof(Vector3), 0);
        FillEach(NormalInput, mesh.PackedNormals, mesh.VertexCount, Vertex.Up);
        Describe(NormalInput, 4, sizeof(uint), 0, VertexAttribPointerType.Int2101010Rev);
        FillEach(TextureInput, mesh.TextureCoordinates, mesh.VertexCount, Vector2.Zero);
        Describe(TextureInput, 2, sizeof(Vector2), 0);
        FillEach(ColourInput, mesh.PackedColours, mesh.VertexCount, mesh.PackedColourAt(0));
        Describe(ColourInput, 4, sizeof(uint), 0, VertexAttribPointerType.UnsignedByte);
        if (!mesh.Weights.IsEmpty)
        {
            Fill(BonesInput, mesh.Weights);
            Describe(BonesInput, 4, sizeof(BoneWeights), 0, VertexAttribPointerType.UnsignedByte, isShare: false);
            Describe(SharesInput, 4, sizeof(BoneWeights), sizeof(uint), VertexAttribPointerType.UnsignedShort);
        }

        // A mesh that is half refilled may name corners it doesn't have; drivers crash on those.
        SetTriangles(mesh.IsWhole ? mesh.Triangles : []);
    }

    /// <summary>Takes on all particles and trails of a picture.</summary>
    public void Follow(QuadList quads)
    {
        gl.BindVertexArray(layout);
        Fill(PositionInput, quads.Vertices);
        Describe(PositionInput, 3, sizeof(Vertex), 0);
        Describe(NormalInput, 3, sizeof(Vertex), sizeof(Vector3));
        Describe(TextureInput, 2, sizeof(Vertex), 2 * sizeof(Vector3));
        Describe(ColourInput, 4, sizeof(Vertex), sizeof(Vertex) - sizeof(uint), VertexAttribPointerType.UnsignedByte);
        SetTriangles(quads.Triangles);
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
        gl.DeleteBuffers([indexBuffer, .. buffers]);
    }

    /// <summary>Unless there is a value for each corner, all have the same.</summary>
    private void FillEach<T>(uint input, ReadOnlySpan<T> values, int corners, T usual) where T : unmanaged
    {
        var areWhole = values.Length == corners;
        Fill(input, areWhole ? values : new(in usual));
        gl.VertexAttribDivisor(input, areWhole ? 0 : AllCopies);
    }

    private void Fill<T>(uint input, ReadOnlySpan<T> values) where T : unmanaged
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffers[input]);
        gl.BufferData(BufferTargetARB.ArrayBuffer, values, Usage);
    }

    private void SetTriangles<T>(ReadOnlySpan<T> triangles) where T : unmanaged
    {
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, triangles, Usage);
        (IndexCount, IndexSize) = (triangles.Length, sizeof(T));
    }

    /// <param name="isShare">Whole numbers become shares of 1; floats stay what they are.</param>
    private void Describe(
        uint input, int count, int stride, int offset, VertexAttribPointerType type = VertexAttribPointerType.Float, bool isShare = true)
    {
        gl.EnableVertexAttribArray(input);
        gl.VertexAttribPointer(input, count, type, isShare, (uint)stride, (void*)offset);
    }
}
