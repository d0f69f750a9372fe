using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Sends the geometry of a draw list to the graphics card and draws it, batch by batch.</summary>
internal sealed class BatchPainter(GL gl) : IDisposable
{
    /// <summary>
    /// A software driver keeps half a kilobyte of each triangle until it is told to draw, while its threads wait. A graphics card
    /// would rather have the whole frame at once.
    /// </summary>
    private const int MostTrianglesKept = 20_000;

    private readonly GpuCache<Mesh, GpuMesh> meshes = new(_ => new(gl));
    private readonly GpuMesh quads = new(gl);
    private readonly uint placements = gl.GenBuffer();
    private readonly uint noCorners = gl.GenVertexArray();
    private readonly bool drawsInSoftware = gl.IsSoftware();
    private readonly Affine[] bones = new Affine[SkinnedMeshRenderer.MaxBones];
    private int calls;
    private int triangles;
    private int keptTriangles;

    public void Load(DrawList list)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, placements);
        gl.BufferData(BufferTargetARB.ArrayBuffer, list.Placements, BufferUsageARB.StreamDraw);
        if (!list.Quads.Triangles.IsEmpty)
        {
            quads.Follow(list.Quads);
        }
    }

    public void Draw(Batch batch, ShaderProgram program, bool upsideDown)
    {
        calls++;
        gl.FrontFace(batch.IsMirrored == upsideDown ? FrontFaceDirection.CW : FrontFaceDirection.Ccw);
        if (batch.Mesh is null)
        {
            quads.Draw(batch.First, batch.Count, placements, 0, 1);
            triangles += batch.Count / 3;
            return;
        }

        if (batch.Skin is { } skin)
        {
            for (var bone = 0; bone < skin.Bones.Count; bone++)
            {
                bones[bone] = new(skin.PoseOf(bone));
            }

            program.Set("bones", bones.AsSpan(0, skin.Bones.Count));
        }

        var mesh = meshes.Get(batch.Mesh);
        mesh.Follow(batch.Mesh);
        mesh.Draw(0, mesh.IndexCount, placements, batch.First, batch.Count);
        var drawn = mesh.IndexCount / 3 * batch.Count;
        triangles += drawn;
        keptTriangles += drawn;
        if (drawsInSoftware && keptTriangles > MostTrianglesKept)
        {
            gl.Flush();
            keptTriangles = 0;
        }
    }

    /// <summary>Runs the shader in use over the whole viewport.</summary>
    public void CoverViewport()
    {
        calls++;
        gl.Disable(EnableCap.CullFace);
        gl.BindVertexArray(noCorners);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    public FrameCost EndFrame()
    {
        meshes.EndFrame();
        var cost = new FrameCost(calls, triangles, meshes.Count);
        (calls, triangles, keptTriangles) = (0, 0, 0);
        return cost;
    }

    public void Dispose()
    {
        meshes.Dispose();
        quads.Dispose();
        gl.DeleteBuffer(placements);
        gl.DeleteVertexArray(noCorners);
    }
}
