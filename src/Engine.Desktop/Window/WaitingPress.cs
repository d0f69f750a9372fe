using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// Looks into the system's queue for a press of the left button. The window library keeps only the last state of the mouse,
/// so it loses every tap that is over within a frame, which is how touch screens and touch pads send them.
/// </summary>
internal static unsafe class WaitingPress
{
    private const int X11ButtonPress = 4;
    private const uint WindowsLeftButtonDown = 0x0201;
    private const uint MacLeftMouseDown = 1;

    private static uint? macPresses;
    private static bool hasMacPressed;

    /// <summary>Where in the window the button went down, if it did since the events were last collected.</summary>
    public static Vector2? Find() =>
        OperatingSystem.IsWindows() ? FindOnWindows() : OperatingSystem.IsMacOS() ? FindOnMac() : FindOnX11();

    private static Vector2? FindOnWindows() =>
        PeekMessageW(out var message, 0, WindowsLeftButtonDown, WindowsLeftButtonDown, remove: 0) != 0
            ? new Vector2((short)message.Point, (short)(message.Point >> 16))
            : null;

    /// <summary>
    /// There is only a counter, which can rise before the press has reached the window. So a press has a frame's time to arrive as usual.
    /// </summary>
    private static Vector2? FindOnMac()
    {
        var (before, isLost) = (macPresses, hasMacPressed && !Raylib.IsMouseButtonDown(MouseButton.Left));
        macPresses = CGEventSourceCounterForEventType(0, MacLeftMouseDown);
        hasMacPressed = before is not null && before != macPresses && Raylib.IsWindowFocused() && Raylib.IsCursorOnScreen();
        return isLost ? Raylib.GetMousePosition() : null;
    }

    private static Vector2? FindOnX11()
    {
        Vector2? found = null;
        var unused = default(X11Event);
        if (glXGetCurrentDisplay() is not 0 and var display)
        {
            _ = XCheckIfEvent(display, &unused, &NoteAndKeep, &found);
        }

        return found;
    }

    /// <summary>Answers no for every event, so that all stay in the queue.</summary>
    [UnmanagedCallersOnly]
    private static int NoteAndKeep(nint display, X11Event* waiting, Vector2?* found)
    {
        if (waiting->Type == X11ButtonPress && waiting->Button == 1)
        {
            *found ??= new Vector2(waiting->X, waiting->Y);
        }

        return 0;
    }

    [DllImport("user32.dll")]
    private static extern int PeekMessageW(out WindowsMessage message, nint window, uint first, uint last, uint remove);

    [DllImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static extern uint CGEventSourceCounterForEventType(int source, uint type);

    [DllImport("libGL.so.1")]
    private static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    private static extern int XCheckIfEvent(
        nint display, X11Event* taken, delegate* unmanaged<nint, X11Event*, Vector2?*, int> test, Vector2?* argument);

    [StructLayout(LayoutKind.Sequential, Size = 48)]
    private readonly record struct WindowsMessage(nint Window, uint Kind, nint Buttons, nint Point);

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private readonly struct X11Event
    {
        [FieldOffset(0)] public readonly int Type;
        [FieldOffset(64)] public readonly int X;
        [FieldOffset(68)] public readonly int Y;
        [FieldOffset(84)] public readonly uint Button;
    }
}
