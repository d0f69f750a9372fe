using System.Diagnostics;
using Tumbleway.Engine.Desktop;

namespace Tumbleway.Bench;

/// <summary>What needs a screen.</summary>
public static class WindowTrials
{
    private const int Minutes = 6;
    private const int MinutesWithMenus = 20;
    private const int StepsBetweenFrames = 6;
    private const int SecondsInRealTime = 15;

    /// <summary>How many steps are taken for one while the rest of the road is hurried through.</summary>
    private const int Haste = 20;

    /// <summary>The frames of a long run at the best quality.</summary>
    public static Readings Frames(Sitting sitting)
    {
        using var window = new GameWindow();
        window.Show(WindowSize.Portrait, icon: null);
        Scenes.Load(GameSetup.FirstScene);
        var (frames, calls, triangles) = (new CostMeter(), 0, 0);
        sitting.Play(Minutes, () =>
        {
            if (!Master.IsGameRun)
            {
                window.Draw();
            }
            else if (Clock.StepCount % StepsBetweenFrames == 0)
            {
                frames.Measure(window.Draw);
                (calls, triangles) = (Math.Max(calls, window.LastCost.DrawCalls), Math.Max(triangles, window.LastCost.Triangles));
            }
        });
        return new()
        {
            [Figure.Frame] = frames.MsAt(0.99),
            [Figure.DrawCalls] = calls,
            [Figure.Triangles] = triangles,
            [Figure.CoinFrames] = Sitting.CostOfCoins(window.Draw),
        };
    }

    /// <summary>The game as a player has it: by the clock on the wall, at the quality that it picks for this machine.</summary>
    public static Readings Window(Sitting sitting)
    {
        GameSetup.WarmUpCode(typeof(GameWindow).Assembly);
        using var platform =
            GameSetup.ReadFirstSceneDuring(() => new WindowPlatform(WindowSize.Portrait, quality: null, icon: null));
        Scenes.Load(GameSetup.FirstScene);
        var loading = World.First<LoadingGameUI>()!;
        PlayUntil(() => Sitting.ShowsHub);
        var start = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

        PlayUntil(() => Master.IsGameRun);
        var (watch, framesBefore) = (Stopwatch.StartNew(), Clock.FrameCount);
        PlayUntil(() => watch.Elapsed.TotalSeconds >= SecondsInRealTime);
        var frameRate = (Clock.FrameCount - framesBefore) / watch.Elapsed.TotalSeconds;

        PlayUntil(() => Clock.RealTime >= Minutes * 60, Haste);

        // Panels take memory too, and it takes a player who falls and shops to see them.
        sitting.Player = new Bot(BotSettings.Child);
        PlayUntil(() => Clock.RealTime >= (Minutes + MinutesWithMenus) * 60, Haste);
        return new()
        {
            [Figure.Start] = start - loading.secondsBeforeProfile - loading.secondsAfterProfile,
            [Figure.FrameRate] = frameRate,
            [platform.HasSound ? Figure.WindowMemory : Figure.SilentWindowMemory] = CostMeter.PeakMemoryMb,
        };

        void PlayUntil(Func<bool> isOver, int haste = 1) => platform.Run(() =>
        {
            for (var i = 0; i < haste; i++)
            {
                sitting.Step();
            }
            return !isOver();
        });
    }

    /// <summary>The same moments of a run in a portrait and in a wide window with as many pixels, drawn without a graphics card.</summary>
    public static Readings Shapes(Sitting sitting)
    {
        const int StepsBetweenLooks = 300;
        const int LooksAtATime = 6;
        using var window = new GameWindow { Painted = static () => { } };
        Quality.Level = QualityLevel.Low;
        Scenes.Load(GameSetup.FirstScene);
        var wide = new WindowSize(WindowSize.Portrait.Height, WindowSize.Portrait.Width);
        var (portraitWork, wideWork, looks) = (TimeSpan.Zero, TimeSpan.Zero, 0);
        sitting.Play(Minutes, () =>
        {
            if (Master.IsGameRun && Clock.StepCount % StepsBetweenLooks == 0)
            {
                portraitWork += WorkOf(WindowSize.Portrait);
                wideWork += WorkOf(wide);
                looks += LooksAtATime;
            }
        });
        return new()
        {
            [Figure.PortraitWork] = portraitWork.TotalMilliseconds / looks,
            [Figure.WideShare] = wideWork / portraitWork,
        };

        TimeSpan WorkOf(WindowSize size)
        {
            // The first frame makes room for those of that shape.
            window.Show(size, icon: null);
            window.Draw();
            var start = Process.GetCurrentProcess().TotalProcessorTime;
            for (var i = 0; i < LooksAtATime; i++)
            {
                window.Draw();
            }
            return Process.GetCurrentProcess().TotalProcessorTime - start;
        }
    }

    /// <summary>A minute of ordinary play in real time, as a machine without a graphics card shows it.</summary>
    public static Readings Minute(Sitting sitting)
    {
        GameSetup.WarmUpCode(typeof(GameWindow).Assembly);
        using var platform = new WindowPlatform(WindowSize.Portrait, QualityLevel.Low, icon: null);
        Scenes.Load(GameSetup.FirstScene);
        var (frames, watch, work) = (new List<double>(), new Stopwatch(), TimeSpan.Zero);
        var (lastFrame, started) = (0L, TimeSpan.Zero);
        platform.Run(() =>
        {
            if (!watch.IsRunning && Master.IsGameRun && Clock.FrameCount != lastFrame)
            {
                watch.Start();
                work = Process.GetCurrentProcess().TotalProcessorTime;
            }
            else if (watch.IsRunning && Clock.FrameCount != lastFrame)
            {
                frames.Add((watch.Elapsed - started).TotalMilliseconds);
                started = watch.Elapsed;
            }

            lastFrame = Clock.FrameCount;
            sitting.Step();
            return watch.Elapsed.TotalMinutes < 1;
        });
        work = Process.GetCurrentProcess().TotalProcessorTime - work;
        double[] sorted = [.. frames.Order()];
        var slowInHundred = sorted[sorted.Length * 99 / 100];
        return new()
        {
            [Figure.LowFrameRate] = frames.Count / started.TotalSeconds,
            [Figure.LowFrames] = slowInHundred,
            [Figure.LowEvenness] = slowInHundred / sorted[sorted.Length / 2],
            [Figure.LowWork] = work.TotalMilliseconds / frames.Count,
        };
    }
}
