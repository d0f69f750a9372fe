using System.Diagnostics;
using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Draws all canvases over the picture of the world.</summary>
internal sealed class InterfacePass : IDisposable
{
    /// <summary>In small windows artworks get spare pixels, so that they stay crisp between the screen's own.</summary>
    private const float Oversampling = 1.25f;

    /// <summary>How long each frame may spend on panels that are not shown yet.</summary>
    private static readonly TimeSpan RehearsalTime = TimeSpan.FromMilliseconds(10);

    private readonly GL gl;
    private readonly ShaderLibrary shaders;
    private readonly GpuTextures textures;
    private readonly Painter painter = new();
    private readonly ArtworkAtlas atlas;
    private readonly QuadBatch batch;
    private readonly ScreenBlur blur;

    public InterfacePass(GL gl, ShaderLibrary shaders, GpuTextures textures)
    {
        (this.gl, this.shaders, this.textures) = (gl, shaders, textures);
        (batch, blur) = (new(gl), new(gl));
        atlas = new(gl, beforeChange: batch.Flush);
    }

    /// <returns>The number of draw calls.</returns>
    public int Draw(DrawingBoard picture)
    {
        painter.PaintAll();
        atlas.BeginFrame(SharpnessOf(picture));
        if (painter.Quads.IsEmpty || shaders.Get("Interface", textured: true) is not { } textured
            || shaders.Get("Interface") is not { } plain)
        {
            return 0;
        }

        picture.Bind();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        batch.Begin(textured, plain);
        foreach (ref readonly Quad quad in painter.Quads)
        {
            var (texture, toTexture) = SourceOf(quad, picture);
            batch.Add(WideQuads.AcrossWindow(quad), texture, toTexture, PixelsOf(quad.Clip.AcrossWindow(), picture));
        }
        batch.Flush();
        Rehearse(picture);
        return batch.Calls;
    }

    public void Dispose()
    {
        atlas.Dispose();
        batch.Dispose();
        blur.Dispose();
    }

    private static PixelArea PixelsOf(Rect clip, DrawingBoard picture)
    {
        var sight = Canvas.Size with { X = Device.SightWidth };
        var scale = new Vector2(picture.Width, picture.Height) / sight;
        var corner = Vector2.Round((clip.Min + sight / 2) * scale);
        var size = Vector2.Round((clip.Max + sight / 2) * scale) - corner;
        return new PixelArea(picture.X + (int)corner.X, picture.Y + (int)corner.Y, (int)size.X, (int)size.Y);
    }

    /// <summary>Pixels a unit for an artwork at its usual size.</summary>
    private static float SharpnessOf(DrawingBoard picture)
    {
        var scale = picture.Height / Canvas.Height;
        return MathF.Max(scale, MathF.Min(scale, 1) * Oversampling);
    }

    private void Rehearse(DrawingBoard picture)
    {
        var start = Stopwatch.GetTimestamp();
        while (atlas.HasSpareRoom && Stopwatch.GetElapsedTime(start) < RehearsalTime && Rehearsal.TryTake(out var quad))
        {
            if (quad.Source == QuadSource.Artwork)
            {
                PlaceOf(quad, picture);
            }
        }
    }

    private AtlasPlace PlaceOf(in Quad quad, DrawingBoard picture) =>
        atlas.Get(quad.Artwork!, SharpnessOf(picture) * quad.Magnification);

    private (uint Texture, Matrix3x2 ToTexture) SourceOf(in Quad quad, DrawingBoard picture)
    {
        switch (quad.Source)
        {
            case QuadSource.Artwork:
                var place = PlaceOf(quad, picture);
                return (place.Page.Texture.Id, place.ToTexture);
            case QuadSource.Blur:
                batch.Flush();
                var toBlur = Matrix3x2.CreateScale(1 / Device.SightWidth, 1 / Canvas.Height) * Matrix3x2.CreateTranslation(0.5f, 0.5f);
                return (blur.Of(picture), toBlur);
            default:
                return (quad.Texture is { } texture ? textures.Get(texture).Id : 0, Matrix3x2.Identity);
        }
    }
}
