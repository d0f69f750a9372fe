using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Gathers quads and draws them together, for as long as they share a texture and a clipping area.</summary>
internal sealed unsafe class QuadBatch : IDisposable
{
    /// <summary>The numbers in each input of "Shaders/Interface.vert".</summary>
    private static readonly int[] InputSizes = [2, 2, 4, 1, 1];

    private readonly GL gl;
    private readonly uint layout;
    private readonly uint buffer;
    private readonly List<Corner> corners = [];
    private (uint Texture, PixelArea Clip) shared;
    private ShaderProgram? textured;
    private ShaderProgram? plain;

    public QuadBatch(GL gl)
    {
        this.gl = gl;
        layout = gl.GenVertexArray();
        buffer = gl.GenBuffer();
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        var offset = 0;
        foreach (var (input, size) in InputSizes.Index())
        {
            gl.EnableVertexAttribArray((uint)input);
            gl.VertexAttribPointer((uint)input, size, VertexAttribPointerType.Float, false, (uint)sizeof(Corner), (void*)offset);
            offset += size * sizeof(float);
        }
        gl.BindVertexArray(0);
    }

    /// <summary>What the picture shows, in canvas units.</summary>
    private static Vector2 Sight => Canvas.Size with { X = Device.SightWidth };

    /// <summary>Draw calls since <see cref="Begin"/>.</summary>
    public int Calls { get; private set; }

    /// <param name="plain">For quads without a texture, which has the number 0.</param>
    public void Begin(ShaderProgram textured, ShaderProgram plain) => (this.textured, this.plain, Calls) = (textured, plain, 0);

    public void Add(in Quad quad, uint texture, Matrix3x2 toTexture, PixelArea clip)
    {
        if (shared != (texture, clip))
        {
            Flush();
            shared = (texture, clip);
        }
        var side = WideQuads.SideOf(quad);
        foreach (var corner in (ReadOnlySpan<QuadCorner>)[quad.A, quad.B, quad.C, quad.A, quad.C, quad.D])
        {
            var source = Vector2.Transform(quad.Source == QuadSource.Blur ? corner.Position : corner.Source, toTexture);
            corners.Add(new Corner(
                corner.Position * 2 / Sight, source, corner.Colour, quad.Grey ? 1 : 0, corner.Position.X / side));
        }
    }

    public void Flush()
    {
        if (corners.Count == 0)
        {
            return;
        }
        var (texture, clip) = shared;
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(clip.X, clip.Y, (uint)clip.Width, (uint)clip.Height);
        (texture == 0 ? plain : textured)!.Use();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData<Corner>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(corners), BufferUsageARB.StreamDraw);
        gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)corners.Count);
        gl.Disable(EnableCap.ScissorTest);
        corners.Clear();
        Calls++;
    }

    public void Dispose()
    {
        gl.DeleteBuffer(buffer);
        gl.DeleteVertexArray(layout);
    }

    private readonly record struct Corner(Vector2 Position, Vector2 Source, Colour Colour, float Grey, float Aside);
}
