using System.Runtime.InteropServices;

namespace Tumbleway.Engine.Desktop;

/// <summary>Asks whether a window can be opened at all: the window library crashes where it can't.</summary>
public static class ScreenCheck
{
    private const string XLibrary = "libX11.so.6";

    public static bool FindsScreen()
    {
        if (!OperatingSystem.IsLinux())
        {
            return true;
        }

        // The connection stays open, since a virtual screen starts anew when its last client leaves.
        return NativeLibrary.TryLoad(XLibrary, out _) && XOpenDisplay(0) != 0;
    }

    [DllImport(XLibrary)]
    private static extern nint XOpenDisplay(nint name);
}
