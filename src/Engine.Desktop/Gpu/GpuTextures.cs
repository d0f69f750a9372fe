using Raylib_cs;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Tumbleway.Engine.Desktop;

/// <summary>The textures on the graphics card: top row first and with premultiplied alpha, off-screen pictures too.</summary>
internal sealed class GpuTextures(GL gl) : IDisposable
{
    /// <summary>
    /// Short, so that the ground of the last country is gone when the next one's is in view. What is still on the road is kept anyway.
    /// </summary>
    private const float SecondsUploadsAreKept = 2;

    /// <summary>An off-screen picture is large, and is drawn anew in each frame anyway.</summary>
    private const float SecondsBoardsAreKept = 0.1f;

    private readonly GpuCache<Texture, Upload> uploads = new(_ => new(gl), SecondsUploadsAreKept);
    private readonly GpuCache<Texture, DrawingBoard> boards = new(_ => new(gl), SecondsBoardsAreKept);

    public Texture2D Get(Texture texture) => new()
    {
        Id = texture.IsOffScreen ? BoardOf(texture).TextureId : uploads.Get(texture).Follow(texture),
        Width = texture.Width,
        Height = texture.Height,
        Mipmaps = 1,
        Format = Raylib_cs.PixelFormat.UncompressedR8G8B8A8,
    };

    /// <summary>
    /// Has a picture unpacked on another thread, since it will soon be seen, and keeps it for as long as that may be.
    /// </summary>
    public void Expect(Texture texture)
    {
        if (texture.IsPacked)
        {
            uploads.Get(texture).Expect(texture);
        }
    }

    /// <summary>Where cameras draw an off-screen picture; never with more rows than the world has.</summary>
    public DrawingBoard BoardOf(Texture picture)
    {
        var board = boards.Get(picture);
        var height = Math.Min(picture.Height, Quality.Current.MaxWorldHeight);
        board.Fit(Math.Max(1, picture.Width * height / picture.Height), height, Quality.Current.EdgeSamples);
        return board;
    }

    public void EndFrame()
    {
        uploads.EndFrame();
        boards.EndFrame();
    }

    public void Dispose()
    {
        uploads.Dispose();
        boards.Dispose();
    }

    private sealed class Upload(GL gl) : IDisposable
    {
        private readonly uint id = gl.GenTexture();
        private int version = -1;
        private bool isHalf;
        private Task<SKBitmap[]>? unpacking;

        public void Expect(Texture texture)
        {
            if (version != texture.Version)
            {
                unpacking ??= Task.Run(() => Unpack(texture));
            }
        }

        public uint Follow(Texture texture)
        {
            if (version == texture.Version && isHalf == IsTooWide(texture))
            {
                return id;
            }

            version = texture.Version;
            var sizes = unpacking?.Result ?? Unpack(texture);
            (unpacking, isHalf) = (null, sizes[0].Width < texture.Width);
            gl.BindTexture(TextureTarget.Texture2D, id);

            // Told of the smaller levels beforehand, the driver makes room for them at once instead of copying the picture.
            gl.SetSampling(GLEnum.LinearMipmapLinear, texture.Repeats ? GLEnum.Repeat : GLEnum.ClampToEdge);
            foreach (var (level, size) in sizes.Index())
            {
                gl.TexImage2D<byte>(
                    TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)size.Width, (uint)size.Height, 0,
                    Silk.NET.OpenGL.PixelFormat.Rgba, PixelType.UnsignedByte, size.GetPixelSpan());
                size.Dispose();
            }

            return id;
        }

        public void Dispose()
        {
            Array.ForEach(unpacking?.Result ?? [], size => size.Dispose());
            gl.DeleteTexture(id);
        }

        /// <summary>A world of few rows only ever shows the next smaller size of such a picture.</summary>
        private static bool IsTooWide(Texture texture) => texture.Width > 2 * Quality.Current.MaxWorldHeight;

        /// <summary>The picture, then each half as wide and high as the last, down to a single pixel.</summary>
        private static SKBitmap[] Unpack(Texture texture)
        {
            List<SKBitmap> sizes = [texture.ToBitmap(SKAlphaType.Premul)];
            for (var (width, height) = (texture.Width, texture.Height); width > 1 || height > 1;)
            {
                (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
                var smaller = new SKBitmap(sizes[0].Info.WithSize(width, height));
                sizes[^1].ScalePixels(smaller, new SKSamplingOptions(SKFilterMode.Linear));
                sizes.Add(smaller);
            }

            if (IsTooWide(texture))
            {
                sizes[0].Dispose();
                sizes.RemoveAt(0);
            }

            return [.. sizes];
        }
    }
}
