using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>An off-screen picture, or a part of a window. <see cref="Finish"/> smooths its samples into the texture.</summary>
internal sealed unsafe class DrawingBoard(GL gl) : IDisposable
{
    /// <summary>A tenth of a second.</summary>
    private const int StepsUntilStale = Clock.StepsPerSecond / 10;

    private readonly uint finished = gl.GenFramebuffer();
    private readonly uint sampled = gl.GenFramebuffer();
    private readonly uint sampledColour = gl.GenRenderbuffer();
    private readonly uint depth = gl.GenRenderbuffer();
    private uint? borrowed;
    private int samples;
    private bool hasDepth;
    private long? finishedStep;

    public uint TextureId { get; } = gl.GenTexture();

    /// <summary>Where the picture begins in its framebuffer.</summary>
    public int X { get; private set; }

    public int Y { get; private set; }

    public int Width { get; private set; }

    public int Height { get; private set; }

    public PixelArea Area => new(X, Y, Width, Height);

    public uint Framebuffer => borrowed ?? (samples > 0 ? sampled : finished);

    /// <summary>Nothing was finished on it lately, or ever at this size.</summary>
    public bool IsStale => finishedStep is not { } step || Math.Abs(Clock.StepCount - step) > StepsUntilStale;

    /// <summary>Makes the board stand for a part of another framebuffer, which saves the copy.</summary>
    public void Borrow(uint framebuffer, PixelArea area) =>
        (borrowed, X, Y, Width, Height) = (framebuffer, area.X, area.Y, area.Width, area.Height);

    public void Fit(int width, int height, int wantedSamples, bool withDepth = true)
    {
        if ((width, height, wantedSamples, withDepth) == (Width, Height, samples, hasDepth))
        {
            return;
        }

        (Width, Height, samples, hasDepth) = (width, height, wantedSamples, withDepth);
        finishedStep = null;
        var before = (uint)gl.GetInteger(GetPName.DrawFramebufferBinding);
        gl.BindTexture(TextureTarget.Texture2D, TextureId);
        gl.TexImage2D(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, null);
        gl.SetSampling(GLEnum.Linear, GLEnum.ClampToEdge);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, finished);
        gl.FramebufferTexture(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureId, 0);
        gl.FramebufferRenderbuffer(GLEnum.Framebuffer, GLEnum.DepthAttachment, GLEnum.Renderbuffer, 0);
        gl.ClearBuffer(BufferKind.Color, 0, [0f, 0f, 0f, 0f]);

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        if (hasDepth)
        {
            Attach(depth, InternalFormat.DepthComponent24, GLEnum.DepthAttachment);
        }
        if (samples > 0)
        {
            Attach(sampledColour, InternalFormat.Rgba8, GLEnum.ColorAttachment0);
        }

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, before);
    }

    public void Bind()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Framebuffer);
        gl.Viewport(X, Y, (uint)Width, (uint)Height);
    }

    public void Finish()
    {
        finishedStep = Clock.StepCount;
        if (samples > 0)
        {
            Copy(sampled, finished, new(0, 0, Width, Height));
        }
    }

    /// <summary>Stretches the finished picture over a part of another framebuffer.</summary>
    public void CopyTo(uint framebuffer, PixelArea area) => Copy(borrowed ?? finished, framebuffer, area);

    /// <summary>The finished picture, bottom row first.</summary>
    public byte[] ReadPixels()
    {
        var pixels = new byte[Width * Height * Texture.BytesPerPixel];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, finished);
        gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.AsSpan());
        return pixels;
    }

    public void Dispose()
    {
        gl.DeleteFramebuffers([finished, sampled]);
        gl.DeleteRenderbuffers([sampledColour, depth]);
        gl.DeleteTexture(TextureId);
    }

    private void Attach(uint buffer, InternalFormat format, GLEnum place)
    {
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(GLEnum.Framebuffer, place, GLEnum.Renderbuffer, buffer);
    }

    private void Copy(uint from, uint to, PixelArea area)
    {
        var isStretched = area.Width != Width || area.Height != Height;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(
            X, Y, X + Width, Y + Height, area.X, area.Y, area.X + area.Width, area.Y + area.Height, ClearBufferMask.ColorBufferBit,
            isStretched ? BlitFramebufferFilter.Linear : BlitFramebufferFilter.Nearest);
    }
}
