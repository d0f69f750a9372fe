using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Paints what a window shows: off-screen cameras, the world, the interface, and what lies over that.</summary>
internal sealed class FramePainter : IDisposable
{
    /// <summary>In plain light, pictures with at most so many rows are drawn in every other frame, by turns.</summary>
    private const int SmallPictureRows = 360;

    private static readonly Comparison<Camera> ByDepth = static (a, b) => a.Depth.CompareTo(b.Depth);

    private readonly GL gl;
    private readonly ShaderLibrary shaders;
    private readonly GpuTextures textures;
    private readonly BatchPainter batches;
    private readonly CameraPainter cameraPainter;
    private readonly Finisher finisher;
    private readonly InterfacePass interfacePass;
    private readonly DrawingBoard world;
    private readonly DrawingBoard picture;
    private readonly List<Camera> cameras = [];
    private int turn;

    public FramePainter(GL gl)
    {
        this.gl = gl;
        shaders = new(gl);
        textures = new(gl);
        batches = new(gl);
        cameraPainter = new(gl, shaders, textures, batches);
        finisher = new(gl, shaders, batches);
        interfacePass = new(gl, shaders, textures);
        world = new(gl);
        picture = new(gl);
    }

    public FrameCost LastCost { get; private set; }

    /// <summary>Paints the picture into a part of a framebuffer that has a depth buffer.</summary>
    public void Paint(uint framebuffer, PixelArea area)
    {
        SortCameras();
        picture.Borrow(framebuffer, area);
        PaintOffScreenPictures();
        PaintWorld();
        RestoreFlatDrawing();
        var interfaceCalls = interfacePass.Draw(picture);
        foreach (var camera in cameras)
        {
            if (camera is { Target: null, OverInterface: true })
            {
                cameraPainter.Draw(camera, picture);
            }
        }

        if (cameras is [var any, ..] && Rehearsal.TakeMaterial() is { } material)
        {
            cameraPainter.Rehearse(material, any, world);
        }

        shaders.EndFrame();
        textures.EndFrame();
        var cost = batches.EndFrame();
        LastCost = cost with { DrawCalls = cost.DrawCalls + interfaceCalls };
    }

    /// <summary>Fills what a very high or very wide window shows beside the picture.</summary>
    public void PaintBorder(uint framebuffer, int width, int height, PixelArea area)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        RestoreFlatDrawing();
        if ((area.Width < width || area.Height < height) && shaders.Get("Border") is { } border)
        {
            border.Use();
            border.Set("windowExtent", new Vector2(width, height) / height / 2);
            border.Set("pictureExtent", new Vector2(area.Width, area.Height) / height / 2);
            gl.Enable(EnableCap.ScissorTest);
            Cover(new(0, 0, area.X, height));
            Cover(new(area.X + area.Width, 0, width - area.X - area.Width, height));
            Cover(new(area.X, 0, area.Width, area.Y));
            Cover(new(area.X, area.Y + area.Height, area.Width, height - area.Y - area.Height));
            gl.Disable(EnableCap.ScissorTest);
        }
    }

    public void Dispose()
    {
        cameraPainter.Dispose();
        finisher.Dispose();
        interfacePass.Dispose();
        batches.Dispose();
        textures.Dispose();
        shaders.Dispose();
        world.Dispose();
        picture.Dispose();
    }

    private void Cover(PixelArea strip)
    {
        gl.Scissor(strip.X, strip.Y, (uint)strip.Width, (uint)strip.Height);
        batches.CoverViewport();
    }

    private void SortCameras()
    {
        cameras.Clear();
        cameras.AddRange(Camera.All);
        cameras.Sort(ByDepth);
    }

    private void PaintOffScreenPictures()
    {
        turn++;
        for (var place = 0; place < cameras.Count; place++)
        {
            if (cameras[place].Target is { IsOffScreen: true } target && textures.BoardOf(target) is var board && IsDue(board, place))
            {
                cameraPainter.Draw(cameras[place], board);
                board.Finish();
            }
        }
    }

    /// <summary>A hero in a small picture has as many triangles as the one on the road.</summary>
    private bool IsDue(DrawingBoard board, int place) =>
        !Quality.Current.Plain || board.Height > SmallPictureRows || board.IsStale || (turn + place) % 2 == 0;

    private void PaintWorld()
    {
        var quality = Quality.Current;
        var height = Math.Min(picture.Height, quality.WorldRows);
        world.Fit(Math.Max(1, picture.Width * height / picture.Height), height, quality.EdgeSamples);
        world.Bind();
        gl.DepthMask(true);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        foreach (var camera in cameras)
        {
            if (camera is { Target: null, OverInterface: false })
            {
                cameraPainter.Draw(camera, world);
            }
        }

        world.Finish();
        finisher.Copy(world, picture);
    }

    /// <summary>The state that the window library takes for granted.</summary>
    private void RestoreFlatDrawing()
    {
        gl.BindVertexArray(0);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.FrontFace(FrontFaceDirection.Ccw);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
    }
}
