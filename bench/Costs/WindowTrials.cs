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
    private const int SecondsToSettle = 2;
    private const int MinutesAtEachQuality = 1;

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

    /// <summary>How evenly the frames of a run come when the driver does draw them.</summary>
    public static Readings Spread(Sitting sitting)
    {
        var warmUp = GameSetup.WarmUpCode(typeof(GameWindow).Assembly);
        using var window = new GameWindow();
        Quality.Level = QualityLevel.Low;
        window.Show(WindowSize.Portrait, icon: null);
        Scenes.Load(GameSetup.FirstScene);
        while (!Sitting.ShowsHub)
        {
            sitting.Step();
            window.Draw();
        }

        warmUp.Wait();
        var readings = new Readings();
        foreach (var figures in Figure.AtEachQuality)
        {
            Quality.Level = figures.Level;
            double[] frames = [.. FramesOfARun(sitting, window).Order()];
            var median = frames[frames.Length / 2];
            readings[figures.Median] = median;
            readings[figures.Spread] = frames[frames.Length * 99 / 100] / median;
            readings[figures.Worst] = frames[^1];
        }
        return readings;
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

    /// <summary>How many milliseconds each took. The first few seconds at a level compile its shaders, and don't count.</summary>
    private static List<double> FramesOfARun(Sitting sitting, GameWindow window)
    {
        sitting.Play(SecondsToSettle / 60f, window.Draw);
        List<double> frames = [];
        sitting.Play(MinutesAtEachQuality, () =>
        {
            if (Clock.StepCount % StepsBetweenFrames == 0)
            {
                var start = Stopwatch.GetTimestamp();
                window.Draw();
                if (Master.IsGameRun)
                {
                    frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                }
            }
        });
        return frames;
    }
}
