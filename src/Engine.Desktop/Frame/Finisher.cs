using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Copies the world into the picture with as much glow, contrast and shade in the corners as its sky asks.</summary>
internal sealed class Finisher(GL gl, ShaderLibrary shaders, BatchPainter painter) : IDisposable
{
    private const int GlowSlot = 1;

    /// <summary>Each step's size is the canvas divided by this, so the glow is as wide in any window.</summary>
    private static readonly int[] Divisors = [4, 8, 16, 16];

    private readonly DrawingBoard[] steps = [.. Divisors.Select(_ => new DrawingBoard(gl))];

    public void Copy(DrawingBoard world, DrawingBoard picture)
    {
        if (Quality.Current.Plain || Camera.Main is not { Clear: ClearMode.Sky }
            || shaders.Get("Bright") is not { } bright || shaders.Get("Finish") is not { } finish)
        {
            world.CopyTo(picture.Framebuffer, picture.Area);
            return;
        }

        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.Blend);
        bright.Use();
        bright.SetProperties(Atmosphere.Sky, null);
        for (var i = 0; i < steps.Length; i++)
        {
            steps[i].Fit((int)Device.SightWidth / Divisors[i], (int)Canvas.Height / Divisors[i], 0, withDepth: false);
            bright.Set("picks", i == 0 ? 1f : 0f);
            bright.Set("texel", Vector2.One / new Vector2(steps[i].Width, steps[i].Height));
            Draw(i == 0 ? world : steps[i - 1], steps[i]);
        }

        finish.Use();
        finish.SetProperties(Atmosphere.Sky, null);
        finish.Set("glow", GlowSlot);
        gl.ActiveTexture(TextureUnit.Texture0 + GlowSlot);
        gl.BindTexture(TextureTarget.Texture2D, steps[^1].TextureId);
        gl.ActiveTexture(TextureUnit.Texture0);
        Draw(world, picture);
    }

    public void Dispose() => Array.ForEach(steps, step => step.Dispose());

    private void Draw(DrawingBoard from, DrawingBoard to)
    {
        to.Bind();
        gl.BindTexture(TextureTarget.Texture2D, from.TextureId);
        painter.CoverViewport();
    }
}
