using System.Runtime.InteropServices;

namespace Tumbleway.Engine.Desktop;

/// <summary>Keeps Linux's sound library from filling the terminal with complaints on a machine without a sound card.</summary>
internal static unsafe class QuietAlsa
{
    public static void Install()
    {
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryLoad("libasound.so.2", out var library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var setHandler))
        {
            ((delegate* unmanaged<delegate* unmanaged<void>, int>)setHandler)(&Ignore);
        }
    }

    [UnmanagedCallersOnly]
    private static void Ignore()
    {
    }
}
