namespace Tumbleway.Bench;

/// <summary>What can be measured without a screen.</summary>
public static class HeadlessTrials
{
    /// <summary>Long enough for every stretch of the road, the sky road and the rainbow road.</summary>
    private const int Minutes = 10;

    private const int WarmStretches = 5;
    private const int Repeats = 31;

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
        var stretches = Enumerable.Range(0, 1 + WarmStretches).Select(_ => sitting.Play(Minutes)).ToArray();
        return new()
        {
            [Figure.Step] = stretches.Max(stretch => stretch.MsAt(0.99)),
            [Figure.WorstStep] = stretches.Max(stretch => stretch.WorstMs),
            [Figure.Speed] = Clock.StepLength * 1000 / stretches[0].MeanMs,
            [Figure.Allocation] = stretches[1..].Select(warm => warm.AllocatedBytes).Order().ElementAt(WarmStretches / 2),
            [Figure.FirstUses] = stretches.Sum(stretch => stretch.AllocatedBytes) / 1024.0,
            [Figure.HeadlessMemory] = CostMeter.PeakMemoryMb,
            [Figure.CoinSteps] = Sitting.CostOfCoins(World.Step),
        };
    }

    public static Readings Loading()
    {
        var tables = new CostMeter();
        tables.Measure(ReadTables);
        GameSetup.StartServices();
        Scenes.Load(LoadingGameUI.MainScene);
        var segments = Content.List("Segments", SegmentFile.Extension).Select(Path.GetFileName).OfType<string>().ToArray();
        var files = new DirectoryInfo(Content.Folder).EnumerateFiles("*", SearchOption.AllDirectories);
        return new()
        {
            [Figure.Tables] = tables.WorstMs,
            [Figure.SegmentBuilding] = Dearest(name => AssetManager.GetRoadSystemObj(name)!.DestroyNow()),
            [Figure.SegmentReading] = Dearest(name => AssetManager.LoadRoadSystemSegment(name)),
            [Figure.ContentSize] = files.Sum(file => file.Length) / (double)(1 << 20),
        };

        double Dearest(Action<string> work) => segments.Max(name => Sitting.MedianOf(() => work(name), Repeats));
    }

    private static void ReadTables()
    {
        FileUtil.LoadRows<Item>("items");
        FileUtil.LoadRows<LangVersionItem>("languageConfig");
        FileUtil.LoadRows<PayConfigItem>("pay_config");
        FileUtil.LoadRows<RoleAttr>("roleAttrs");
        FileUtil.LoadRows<HelpRoleAttr>("helpRoleAttrs");
        FileUtil.LoadRows<RolePropAttr>("rolePropAttrs");
        FileUtil.LoadRows<SkillV2>("skillConfig");
        FileUtil.LoadRows<AdditionItem>("additionCfg");
        FileUtil.LoadRows<SpeakItem>("speaksItemsAttrs");
        FileUtil.LoadRows<SpeakModelLevel>("speakModelLevels");
    }
}
