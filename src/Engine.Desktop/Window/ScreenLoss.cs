using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// Hears the last word of the system that shows the window. At a log-off Windows only sends the window a message, and X11 just hangs up;
/// both then end the program without asking it. On macOS the window is closed like any other.
/// </summary>
internal static unsafe class ScreenLoss
{
    private const uint WindowsEndSession = 0x0016;
    private const int WindowsProcedure = -4;

    private static Action? lastWords;
    private static nint usualProcedure;

    /// <param name="heard">Runs on the thread of the game, between two steps.</param>
    public static void Listen(Action heard)
    {
        var isFirst = lastWords is null;
        lastWords = heard;
        if (isFirst && OperatingSystem.IsWindows())
        {
            delegate* unmanaged<nint, uint, nint, nint, nint> procedure = &HearWindows;
            usualProcedure = SetWindowLongPtrW((nint)Raylib.GetWindowHandle(), WindowsProcedure, (nint)procedure);
        }
        else if (isFirst && OperatingSystem.IsLinux())
        {
            XSetIOErrorHandler(&HearX11);
        }
    }

    [UnmanagedCallersOnly]
    private static nint HearWindows(nint window, uint message, nint isEnding, nint reason)
    {
        if (message == WindowsEndSession && isEnding != 0)
        {
            lastWords?.Invoke();
        }

        return CallWindowProcW(usualProcedure, window, message, isEnding, reason);
    }

    /// <summary>The library ends the program when this returns.</summary>
    [UnmanagedCallersOnly]
    private static int HearX11(nint display)
    {
        lastWords?.Invoke();
        return 0;
    }

    [DllImport("user32.dll")]
    private static extern nint SetWindowLongPtrW(nint window, int what, nint value);

    [DllImport("user32.dll")]
    private static extern nint CallWindowProcW(nint procedure, nint window, uint message, nint first, nint second);

    [DllImport("libX11.so.6")]
    private static extern nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);
}
