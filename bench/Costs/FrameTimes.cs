using System.Diagnostics;
using Tumbleway.Engine.Desktop;

namespace Tumbleway.Bench;

/// <summary>How long whole frames take by the clock on the wall, and how evenly they come, at each level of quality.</summary>
public static class FrameTimes
{
    private const int StepsBetweenFrames = 6;
    private const float SecondsToSettle = 2;
    private const float Minutes = 1;

    public static Readings Compare()
    {
        var readings = new Readings();
        foreach (var figures in Figure.AtEachQuality)
        {
            double[] frames = [.. Read(CostReport.Run($"{figures.Level}")).Order()];
            var median = frames[frames.Length / 2];
            readings[figures.Median] = median;
            readings[figures.Spread] = frames[frames.Length * 99 / 100] / median;
            readings[figures.Worst] = frames[^1];
        }
        return readings;
    }

    /// <summary>The frames of a new player's first minute, in milliseconds.</summary>
    public static IReadOnlyList<double> Of(QualityLevel quality)
    {
        using var sitting = new Sitting();
        var warmUp = GameSetup.WarmUpCode(typeof(GameWindow).Assembly);
        using var window = new GameWindow();
        Quality.Level = quality;
        window.Show(WindowSize.Portrait, icon: null);
        Scenes.Load(GameSetup.FirstScene);
        while (!Sitting.ShowsHub)
        {
            sitting.Step();
            window.Draw();
        }

        warmUp.Wait();
        sitting.Play(SecondsToSettle / 60, window.Draw);
        List<double> frames = [];
        sitting.Play(Minutes, () =>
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

    private static IEnumerable<double> Read(string lines) => lines.Split('\n')[..^1].Select(double.Parse);
}
