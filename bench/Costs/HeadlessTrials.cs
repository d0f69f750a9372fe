namespace Tumbleway.Bench;

/// <summary>What can be measured without a screen.</summary>
public static class HeadlessTrials
{
    /// <summary>Long enough for every stretch of the road, the sky road and the rainbow road.</summary>
    private const int Minutes = 10;

    private const int WarmStretches = 5;
    private const int MinutesToLearn = 3;
    private const int Repeats = 31;

    /// <summary>Collecting, slashing, a race for boxes, a chase, a boss, the captain, a duel and the arena.</summary>
    private static readonly int[] LevelsOfAllKinds = [1, 2, 3, 6, 8, 24, 503, 520];

    public static Readings Steps(Sitting sitting)
    {
        OpenHub(sitting);
        var stretches = Enumerable.Range(0, 1 + WarmStretches).Select(_ => sitting.Play(Minutes)).ToArray();
        return new()
        {
            [Figure.Step] = stretches.Max(stretch => stretch.MsAt(0.99)),
            [Figure.WorstStep] = stretches.Max(stretch => stretch.WorstMs),
            [Figure.Speed] = Clock.StepLength * 1000 / stretches[0].MeanMs,

            // A gate to another country may lie in any stretch, and its scenery is made anew. What comes with every step shows in each.
            [Figure.Allocation] = stretches[1..].Min(warm => warm.AllocatedBytes),
            [Figure.FirstUses] = stretches.Sum(stretch => stretch.AllocatedBytes) / 1024.0,
            [Figure.HeadlessMemory] = CostMeter.PeakMemoryMb,
            [Figure.CoinSteps] = Sitting.CostOfCoins(World.Step),
        };
    }

    /// <summary>
    /// The busiest play: who owns everything wears it in a long run with its bosses, and in levels of all kinds. Then every
    /// screen is opened once.
    /// </summary>
    public static Readings Riches(Sitting sitting)
    {
        OpenHub(sitting);
        Sitting.GetRich();
        sitting.Play(MinutesToLearn);
        var runs = sitting.Play(Minutes);
        var trial = new LevelTrial(runs.StepWorld);
        foreach (var level in LevelsOfAllKinds)
        {
            trial.Play(level, BotSettings.Expert, seed: 1);
        }
        foreach (var path in UIManager.PanelPaths)
        {
            var panel = GameSetup.PreviewPanel(path);
            for (var step = 0; step < Clock.StepsPerSecond; step++)
            {
                World.Step();
            }
            panel.Destroy();
        }
        return new()
        {
            [Figure.RichStep] = runs.MsAt(0.99),
            [Figure.RichWorstStep] = runs.WorstMs,
            [Figure.RichMemory] = CostMeter.PeakMemoryMb,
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

    private static void OpenHub(Sitting sitting)
    {
        var warmUp = GameSetup.WarmUpCode();
        Scenes.Load(GameSetup.FirstScene);
        while (!Sitting.ShowsHub)
        {
            sitting.Step();
        }

        // In real time it ends behind the loading bar.
        warmUp.Wait();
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
