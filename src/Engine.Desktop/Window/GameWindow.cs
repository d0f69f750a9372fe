using System.Runtime.InteropServices;
using Raylib_cs;
using Silk.NET.OpenGL;

namespace Tumbleway.Engine.Desktop;

/// <summary>The one window of the program, and the drawing of the world into it or into a picture.</summary>
public sealed class GameWindow : IDisposable
{
    private const string Title = "Tumbleway";

    private readonly GL gl;
    private readonly FramePainter painter;

    /// <summary>Opens it unseen; <see cref="Show"/> brings it to the screen.</summary>
    /// <exception cref="PlatformNotSupportedException">There is no screen, no window library or no OpenGL 3.3.</exception>
    public GameWindow()
    {
        if (!ScreenCheck.FindsScreen())
        {
            throw new PlatformNotSupportedException("There is no screen to open a window on. --headless runs without one.");
        }

        if (!NativeLibrary.TryLoad(Raylib.NativeLibName, typeof(Raylib).Assembly, null, out _))
        {
            throw new PlatformNotSupportedException(
                $"The window library can't be loaded on {RuntimeInformation.RuntimeIdentifier}. --headless runs without it.");
        }

        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HiddenWindow | ConfigFlags.AlwaysRunWindow);
        DrawingThreads.LeaveACoreFree();
        Raylib.InitWindow(WindowSize.Smallest.Width, WindowSize.Smallest.Height, Title);
        if (!Raylib.IsWindowReady())
        {
            throw new PlatformNotSupportedException("The window can't be opened. The game needs OpenGL 3.3.");
        }

        Raylib.SetExitKey(KeyboardKey.Null);
        gl = OpenGl.Connect();
        painter = new(gl);
    }

    /// <summary>True where the processor does the graphics card's work.</summary>
    public bool DrawsInSoftware => gl.IsSoftware();

    public FrameCost LastCost => painter.LastCost;

    private static WindowSize Size => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>Told when a picture is done and the wait for the display begins.</summary>
    public Action? Painted { private get; set; }

    /// <summary>Shows the window: in the middle of the screen if it has a size, else as the player left it.</summary>
    /// <param name="still">Stands there until the first <see cref="Draw"/>, which compiles shaders and rasterises sprites.</param>
    public void Show(WindowSize? size, Texture? icon, Texture? still = null)
    {
        if (icon is not null)
        {
            SetIcon(icon);
        }

        var screens = Screens();
        var place = size is { } wanted
            ? WindowPlace.InMiddleOf(screens[0], wanted)
            : WindowPlace.Saved?.On(screens) ?? WindowPlace.First(screens[0], isWide: !DrawsInSoftware);
        var (x, y, width, height) = place.Area;
        Raylib.SetWindowMinSize(Math.Min(width, WindowSize.Smallest.Width), Math.Min(height, WindowSize.Smallest.Height));
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition(x, y);
        if (place.IsMaximised)
        {
            Raylib.MaximizeWindow();
        }

        // The window's buffers take its new size with the first swap, while nobody sees it.
        Raylib.SwapScreenBuffer();
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);

        // Only its events tell how large it has become. What is built before the first picture fits it.
        Raylib.PollInputEvents();
        Device.SightWidth = Size.SightWidth;
        if (still is not null)
        {
            // A Mac's fine screen has several pixels for one of the window.
            var density = OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One;
            StillPicture.Draw(gl, still, new((int)(Raylib.GetScreenWidth() * density.X), (int)(Raylib.GetScreenHeight() * density.Y)));
            Raylib.SwapScreenBuffer();
        }
    }

    /// <summary>Has the next <see cref="Show"/> without a size open the window as it is now.</summary>
    public void KeepPlace()
    {
        if (Raylib.IsWindowMaximized())
        {
            if (WindowPlace.Saved is { } place)
            {
                (place with { IsMaximised = true }).Save();
            }
        }
        else if (!Raylib.IsWindowMinimized())
        {
            var corner = Raylib.GetWindowPosition();
            new WindowPlace(new((int)corner.X, (int)corner.Y, Raylib.GetScreenWidth(), Raylib.GetScreenHeight())).Save();
        }
    }

    /// <summary>Draws a frame and waits for the display.</summary>
    public void Draw()
    {
        if (!Raylib.IsWindowMinimized())
        {
            Paint(0, Size);
            if (Painted is not null)
            {
                gl.Finish();
                Painted();
            }

            Raylib.SwapScreenBuffer();
        }
    }

    /// <summary>What a window of that size would show now.</summary>
    public Texture TakePicture(WindowSize size)
    {
        using var board = new DrawingBoard(gl);
        board.Fit(size.Width, size.Height, 0);
        Paint(board.Framebuffer, size);

        var picture = new Texture(size.Width, size.Height);
        var pixels = board.ReadPixels();
        var rowLength = size.Width * Texture.BytesPerPixel;
        for (var row = 0; row < size.Height; row++)
        {
            pixels.AsSpan(row * rowLength, rowLength).CopyTo(picture.Pixels[((size.Height - 1 - row) * rowLength)..]);
        }

        for (var alpha = Texture.BytesPerPixel - 1; alpha < pixels.Length; alpha += Texture.BytesPerPixel)
        {
            picture.Pixels[alpha] = byte.MaxValue;
        }

        return picture;
    }

    public void Dispose()
    {
        painter.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>The one with the window comes first.</summary>
    private static PixelArea[] Screens()
    {
        var own = Raylib.GetCurrentMonitor();
        return
        [
            .. Enumerable.Range(0, Raylib.GetMonitorCount())
                .OrderBy(monitor => monitor != own)
                .Select(monitor => (Corner: Raylib.GetMonitorPosition(monitor), Monitor: monitor))
                .Select(at => new PixelArea(
                    (int)at.Corner.X, (int)at.Corner.Y, Raylib.GetMonitorWidth(at.Monitor), Raylib.GetMonitorHeight(at.Monitor))),
        ];
    }

    private static unsafe void SetIcon(Texture icon)
    {
        fixed (byte* pixels = icon.Pixels)
        {
            const Raylib_cs.PixelFormat Rgba = Raylib_cs.PixelFormat.UncompressedR8G8B8A8;
            Raylib.SetWindowIcon(new() { Data = pixels, Width = icon.Width, Height = icon.Height, Mipmaps = 1, Format = Rgba });
        }
    }

    private void Paint(uint framebuffer, WindowSize size)
    {
        var sight = size.Sight;
        Device.SightWidth = size.SightWidth;
        painter.Paint(framebuffer, sight);
        painter.PaintBorder(framebuffer, size.Width, size.Height, sight);
    }
}
