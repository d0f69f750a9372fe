using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// OpenGL itself, in the context of the open window. The window library lacks 32-bit indexes, shadow samplers and
/// smoothed off-screen pictures, so the world is drawn through this.
/// </summary>
internal static unsafe class OpenGl
{
    private static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "Basic Render", "Software"];

    public static GL Connect()
    {
        var (libraryName, finderName) =
            OperatingSystem.IsWindows() ? ("opengl32.dll", "wglGetProcAddress")
            : OperatingSystem.IsMacOS() ? ("/System/Library/Frameworks/OpenGL.framework/OpenGL", null)
            : ("libGL.so.1", "glXGetProcAddressARB");
        var library = NativeLibrary.Load(libraryName);
        var finder = finderName is null ? 0 : NativeLibrary.GetExport(library, finderName);
        return GL.GetApi(name => NativeLibrary.TryGetExport(library, name, out var address) ? address : Ask(finder, name));
    }

    public static bool IsSoftware(this GL gl) => SoftwareRenderers.Any(gl.GetStringS(StringName.Renderer).Contains);

    public static void Switch(this GL gl, EnableCap feature, bool on)
    {
        if (on)
        {
            gl.Enable(feature);
        }
        else
        {
            gl.Disable(feature);
        }
    }

    /// <summary>Sets how the bound texture is read.</summary>
    public static void SetSampling(this GL gl, GLEnum shrinking, GLEnum edge)
    {
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)shrinking);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)edge);
    }

    private static nint Ask(nint finder, string name)
    {
        if (finder == 0)
        {
            return 0;
        }

        var text = Marshal.StringToHGlobalAnsi(name);
        var address = ((delegate* unmanaged<nint, nint>)finder)(text);
        Marshal.FreeHGlobal(text);
        return address;
    }
}
