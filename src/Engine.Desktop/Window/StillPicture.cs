using Silk.NET.OpenGL;
using SkiaSharp;

namespace Tumbleway.Engine.Desktop;

/// <summary>Puts a picture into the window without any shader, so that it is there as soon as the window is.</summary>
internal static class StillPicture
{
    public static void Draw(GL gl, Texture picture, WindowSize window)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);

        using var pixels = picture.ToBitmap(SKAlphaType.Unpremul);
        var texture = gl.GenTexture();
        var source = gl.GenFramebuffer();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D<byte>(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)picture.Width, (uint)picture.Height, 0,
            Silk.NET.OpenGL.PixelFormat.Rgba, PixelType.UnsignedByte, pixels.GetPixelSpan());
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source);
        gl.FramebufferTexture2D(
            FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);

        // The picture's first row is its top, the window's its bottom.
        var area = window.Sight;
        void Put(int from, int width, int left, int right) => gl.BlitFramebuffer(
            from, 0, from + width, picture.Height, left, area.Y + area.Height, right, area.Y,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);

        // A narrow window shows its middle, and a very wide one its outermost columns also beyond it.
        var width = Math.Min(area.Width, area.Height * picture.Width / picture.Height);
        var (shown, left) = (picture.Height * width / area.Height, (window.Width - width) / 2);
        Put(0, 1, 0, left);
        Put(picture.Width - 1, 1, left + width, window.Width);
        Put((picture.Width - shown) / 2, shown, left, left + width);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.DeleteFramebuffer(source);
        gl.DeleteTexture(texture);
    }
}
