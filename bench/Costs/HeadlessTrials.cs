namespace Tumbleway.Bench;

/// <summary>What can be measured without a screen.</summary>
public static class HeadlessTrials
{
    /// <summary>Long enough for every stretch of the road, the sky road and the rainbow road.</summary>
    private const int Minutes = 10;

    private const int Repeats = 15;

    public static Readings Steps(Sitting sitting)
    {
        var warmUp = GameSetup.WarmUpCode();
        Scenes.Load(GameSetup.FirstScene);
        while (!Sitting.ShowsHub)
        {
            sitting.Step();
        }

        // In real time it ends behind the loading bar.
        warmUp.Wait();
        var (cold, warm) = (sitting.Play(Minutes), sitting.Play(Minutes));
        return new()
        {
            [Figure.Step] = Math.Max(cold.MsAt(0.99), warm.MsAt(0.99)),
            [Figure.WorstStep] = Math.Max(cold.WorstMs, warm.WorstMs),
            [Figure.Speed] = Clock.StepLength * 1000 / cold.MeanMs,
            [Figure.Allocation] = warm.AllocatedPer1000 / 1000.0,
            [Figure.HeadlessMemory] = CostMeter.PeakMemoryMb,
            [Figure.CoinSteps] = Sitting.CostOfCoins(World.Step),
        };
    }

    public static Readings Loading()
    {
        var services = new CostMeter();
        services.Measure(GameSetup.StartServices);
        Scenes.Load(LoadingGameUI.MainScene);
        var segments = Content.List("Segments", SegmentFile.Extension).Select(Path.GetFileName).OfType<string>().ToArray();
        var files = new DirectoryInfo(Content.Folder).EnumerateFiles("*", SearchOption.AllDirectories);
        return new()
        {
            [Figure.Tables] = services.WorstMs,
            [Figure.SegmentBuilding] = segments.Max(name => Sitting.MedianOf(() => AssetManager.GetRoadSystemObj(name)!.DestroyNow(), Repeats)),
            [Figure.SegmentReading] = segments.Max(name => Sitting.MedianOf(() => AssetManager.LoadRoadSystemSegment(name), Repeats)),
            [Figure.ContentSize] = files.Sum(file => file.Length) / (double)(1 << 20),
        };
    }
}
