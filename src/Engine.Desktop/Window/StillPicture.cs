using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>Puts a picture into the window without any shader, so that it is there as soon as the window is.</summary>
internal static class StillPicture
{
    public static void Draw(GL gl, Texture picture, WindowSize window)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        var border = picture[0, 0];
        gl.ClearColor(border.R, border.G, border.B, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);

        var texture = gl.GenTexture();
        var source = gl.GenFramebuffer();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D<byte>(
            TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)picture.Width, (uint)picture.Height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, picture.Pixels);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source);
        gl.FramebufferTexture2D(
            FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, texture, 0);

        // The picture's first row is its top, the window's its bottom.
        var area = window.Picture;
        gl.BlitFramebuffer(
            0, 0, picture.Width, picture.Height, area.X, area.Y + area.Height, area.X + area.Width, area.Y,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.DeleteFramebuffer(source);
        gl.DeleteTexture(texture);
    }
}
