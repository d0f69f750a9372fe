using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>The depth picture that the sun takes of the ground ahead of a camera.</summary>
internal sealed unsafe class ShadowMap(GL gl, ShaderLibrary shaders, BatchPainter painter) : IDisposable
{
    private const int TextureSlot = 7;

    /// <summary>Metres beyond the shadowed ground from which tall things still cast onto it.</summary>
    private const float CasterReach = 40;

    /// <summary>Surfaces are lifted by this many texels, so that they don't shadow themselves.</summary>
    private const float LiftInTexels = 1.6f;

    private readonly uint framebuffer = gl.GenFramebuffer();
    private readonly uint texture = gl.GenTexture();
    private readonly DrawList casters = new();
    private readonly Material anySolid = new("Depth");
    private int size;
    private CameraView sun;
    private CameraView viewer;
    private Vector3 canvasRight;

    /// <summary>Sets the sun up for a camera. Offer the casters next.</summary>
    public void Aim(in CameraView view, float distance, Vector3 towardsSun, Vector3 canvasRight)
    {
        Fit(Quality.Current.ShadowSize);
        (viewer, this.canvasRight) = (view, canvasRight);
        var radius = distance * 0.55f;
        var rotation = Rotations.Look(-towardsSun, MathF.Abs(towardsSun.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitY);

        // Moving in whole texels keeps the edges of shadows from crawling.
        var texel = 2 * radius / size;
        var centre = Vector3.Transform(view.Eye + view.Forward * distance / 2, Quaternion.Conjugate(rotation));
        centre = Vector3.Transform(Vector3.Round(centre / texel) * texel, rotation);
        sun = new(centre, rotation, new(new(radius), -radius - CasterReach, radius + CasterReach, IsFlat: true), default);
    }

    public void Offer(Renderer renderer, Vector3 centre, float radius)
    {
        if ((!Quality.Current.Plain || renderer is SkinnedMeshRenderer) && sun.SeesStraight(centre, radius)
            && !HasShrunkAway(renderer, centre))
        {
            casters.Add(renderer, Moves(renderer.Material) ? renderer.Material : anySolid, 0);
        }
    }

    public void Draw()
    {
        casters.Arrange(sun);
        painter.Load(casters);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)size, (uint)size);
        gl.DepthMask(true);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        gl.Enable(EnableCap.CullFace);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(1.5f, 1);
        for (var i = 0; i < casters.Count; i++)
        {
            if (shaders.Get(anySolid.Shader, skinned: casters[i].Skin is not null) is { } program)
            {
                program.Use();
                program.Set("viewProjection", sun.ViewProjection);
                program.Set("eye", sun.Eye);
                program.Set("viewer", viewer.Eye);
                program.Set("time", Clock.Time);
                program.SetProperties(casters[i].Material, sky: null);
                painter.Draw(casters[i], program, upsideDown: false);
            }
        }

        gl.Disable(EnableCap.PolygonOffsetFill);
    }

    public void LendTo(ShaderProgram program)
    {
        program.Set("shadowMap", TextureSlot);
        program.Set("shadowProjection", sun.ViewProjection);
        program.Set("shadowEye", sun.Eye);
        program.Set("shadowTexel", 1f / size);
        program.Set("shadowLift", LiftInTexels * 2 * sun.Lens.Spread.X / size);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(framebuffer);
        gl.DeleteTexture(texture);
    }

    /// <summary>Whether the shader moves parts of the model. See "Shaders/Parts/Onlooker.glsl".</summary>
    private static bool Moves(Material material) => material.TryGet("_Dance", out var dance) && dance.Z > 0;

    /// <summary>What its material has shrunk to less than half, for being too near the eye, casts no shadow.</summary>
    private bool HasShrunkAway(Renderer renderer, Vector3 centre)
    {
        if (!renderer.Material.TryGet("_NearShrink", out var range))
        {
            return false;
        }

        // As in "Shaders/Parts/Canvas.glsl".
        var way = centre - viewer.Eye;
        var beside = MathF.Abs(Vector3.Dot(way, canvasRight)) / MathF.Max(Vector3.Dot(way, viewer.Forward), 0.1f) - 1;
        return (way * new Vector3(1, 1 - range.Z, 1)).Length() * (1 + 3 * MathF.Max(beside, 0)) < (range.X + range.Y) / 2;
    }

    /// <summary>The texture stays bound to its slot for good; nothing else uses that one.</summary>
    public void Fit(int wanted)
    {
        if (size == wanted)
        {
            return;
        }

        size = wanted;
        gl.ActiveTexture(TextureUnit.Texture0 + TextureSlot);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size, (uint)size, 0, PixelFormat.DepthComponent,
            PixelType.UnsignedInt, null);
        gl.SetSampling(GLEnum.Linear, GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)GLEnum.CompareRefToTexture);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.FramebufferTexture(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }
}
