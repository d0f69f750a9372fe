using System.Diagnostics;
using Raylib_cs;

namespace Tumbleway.Engine.Desktop;

/// <summary>Runs the world in a window, in real time.</summary>
public sealed class WindowPlatform : IPlatform
{
    private static readonly TimeSpan ShortestWait = TimeSpan.FromMilliseconds(1);

    /// <summary>A frame may start so much late without moving those after it.</summary>
    private static readonly TimeSpan Lateness = TimeSpan.FromMilliseconds(2);

    /// <summary>Between two looks at where the player has moved the window.</summary>
    private const int FramesAtAPlace = 60;

    private readonly NativeHeap heap = new();
    private readonly GameWindow window = new();
    private readonly Speakers? speakers = Speakers.Open();
    private readonly WindowInput input = new();
    private readonly StepPacer pacer = new();
    private readonly QualityGovernor? governor;
    private readonly SharpnessGovernor sharpness = new();
    private readonly Stopwatch watch = new();
    private readonly bool keepsPlace;
    private TimeSpan frameStart;
    private TimeSpan beat;

    /// <summary>Without a quality level, the machine gets the best one that it can keep up with.</summary>
    /// <param name="still">What the window shows while the game gets ready.</param>
    public WindowPlatform(WindowSize? size, QualityLevel? quality, Texture? icon, Texture? still = null)
    {
        window.Show(size, icon, still);
        keepsPlace = size is null;
        Quality.Level = quality ?? (window.DrawsInSoftware ? QualityLevel.Low : QualityLevel.High);
        governor = quality is null ? new() : null;
        if (window.DrawsInSoftware)
        {
            window.Painted = OnPainted;
        }
    }

    public bool HasSound => speakers is not null;

    /// <summary>Runs when the screen goes away and takes the program with it, as at a log-off.</summary>
    public Action? LastWords { private get; init; }

    public void Run(Func<bool> step)
    {
        if (!step())
        {
            return;
        }
        ScreenLoss.Listen(() => LastWords?.Invoke());

        watch.Restart();
        frameStart = TimeSpan.Zero;
        while (!Raylib.WindowShouldClose())
        {
            var now = watch.Elapsed;
            var steps = pacer.StepsFor((now - frameStart).TotalSeconds, Clock.CatchesUp);
            frameStart = now;
            if (steps == 0)
            {
                // The picture would be the same as the last.
                Thread.Sleep(1);
                continue;
            }

            if (!Advance(step, steps))
            {
                break;
            }

            speakers?.Update();
            window.Draw();
            heap.EndFrame();
            Clock.FrameCount++;
            if (keepsPlace && Clock.FrameCount % FramesAtAPlace == 0)
            {
                window.KeepPlace();
            }

            governor?.NoteFrame(World.HasFocus ? (watch.Elapsed - now).TotalSeconds : 0);

            if (!window.DrawsInSoftware || Raylib.IsWindowMinimized())
            {
                AwaitBeat();
            }
        }

        var rate = Clock.FrameCount / watch.Elapsed.TotalSeconds;
        Log.Info($"{rate:0.0} frames a second at {Quality.Level} quality; last {window.LastCost}");
    }

    public void Dispose()
    {
        speakers?.Dispose();
        window.Dispose();
    }

    /// <summary>No display makes the software driver wait. A picture that waits here comes evenly, however long it took to draw.</summary>
    private void OnPainted()
    {
        if (governor is not null)
        {
            sharpness.NoteFrame((watch.Elapsed - frameStart).TotalSeconds);
        }

        AwaitBeat();
    }

    /// <summary>Without a display to wait for, a frame that starts early gains on the steps, until one has to be left out.</summary>
    private void AwaitBeat()
    {
        var spare = beat - watch.Elapsed;
        if (spare > ShortestWait)
        {
            Thread.Sleep(spare);
        }

        beat = TimeSpan.FromSeconds(Math.Max(beat.TotalSeconds, (watch.Elapsed - Lateness).TotalSeconds) + 1.0 / Quality.MostFrames);
    }

    private bool Advance(Func<bool> step, int steps)
    {
        input.Feed();
        World.SetFocus(Raylib.IsWindowFocused() && !Raylib.IsWindowMinimized());
        var goesOn = true;
        for (var i = 0; i < steps && goesOn; i++)
        {
            goesOn = step();
        }

        return goesOn;
    }
}
