using System.Diagnostics;
using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>Runs the world in a window, in real time.</summary>
public sealed class WindowPlatform : IPlatform
{
    private readonly GameWindow window = new();
    private readonly WindowInput input = new();
    private readonly StepPacer pacer = new();
    private readonly QualityGovernor? governor;

    /// <summary>Without a quality level, the machine gets the best one that it can keep up with.</summary>
    public WindowPlatform(WindowSize? size, QualityLevel? quality)
    {
        Quality.Level = quality ?? (window.DrawsInSoftware ? QualityLevel.Low : QualityLevel.High);
        governor = quality is null ? new() : null;
        window.Show(size);
    }

    public void Run(Func<bool> step)
    {
        var frame = Stopwatch.StartNew();
        for (var steps = 1; !Raylib.WindowShouldClose();)
        {
            World.SetFocus(Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized());
            input.Feed();
            for (var i = 0; i < steps; i++)
            {
                if (!step())
                {
                    return;
                }
            }

            window.Draw();
            var seconds = frame.Elapsed.TotalSeconds;
            frame.Restart();
            steps = pacer.StepsFor(seconds);
            if (World.HasFocus)
            {
                governor?.NoteFrame(seconds);
            }
        }
    }

    public void Dispose() => window.Dispose();
}
