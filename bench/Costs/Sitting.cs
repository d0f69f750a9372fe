namespace Tumbleway.Bench;

/// <summary>The game as a new player starts it, with a data folder of its own, and a bot that hardly ever falls.</summary>
public sealed class Sitting : IDisposable
{
    private const int CoinCount = 300;
    private const int GamesOfMonths = 40;
    private const int Fortune = 500_000;
    private const float Crawl = 0.001f;
    private const int Lanes = 3;
    private const float FirstCoinAhead = 20;

    private static readonly DateTime Morning = new(2026, 3, 4, 10, 0, 0);

    private readonly DirectoryInfo dataFolder = Directory.CreateTempSubdirectory("tumbleway-bench");
    private readonly SettingsJournal journal;

    public Sitting()
    {
        Device.DataFolder = dataFolder.FullName;
        Settings.Store = journal = SettingsJournal.Open(Device.DataFolder);
        Chance.Seed(1);
    }

    public Bot Player { get; set; } = new(BotSettings.Expert);

    public static bool ShowsHub => UIMain.instance is { IsLive: true };

    /// <summary>Gives what a player may have after months, so that every door is open.</summary>
    public static void GetRich()
    {
        using var together = Settings.Together();
        PlayerUtils.Save("UnfoldingStep", GamesOfMonths);
        foreach (var item in ItemManager.instance.ItemDic.Values.Where(item => item.Count == 0))
        {
            ItemManager.instance.AddItem(item.itemId, 1);
        }
        ItemManager.instance.AddItem(ItemID.Coin, Fortune);
        ItemManager.instance.AddItem(ItemID.Diamond, Fortune);
    }

    /// <summary>Who plays often needs a new day each time, or there would soon be no video left for getting up.</summary>
    public static void BeginDay(int number) => Clock.Calendar = () => Morning.AddDays(number);

    /// <summary>The hero stands on the hub's stage, from where a run of any kind can begin.</summary>
    /// <param name="step">Takes the world a step further.</param>
    public static VessaUIGameInterface ShowHubStage(Action step)
    {
        var gameplay = new VessaUIGameInterface();
        Scenes.Load(LoadingGameUI.MainScene);
        while (gameplay.getLoadAssetPercent() < 1)
        {
            step();
        }
        gameplay.InitNormalGround();
        gameplay.ShowMainModelUI(RoleAni.Select);
        gameplay.ShowSelectScene(true, default);
        step();
        return gameplay;
    }

    /// <summary>What 300 more coins in view add to a piece of work, in milliseconds. The game all but stands still.</summary>
    public static double CostOfCoins(Action work)
    {
        var hero = PlayerControl.Instance!.Owner;
        Clock.Scale = Crawl;
        var without = MedianOf(work);
        for (var i = 0; i < CoinCount; i++)
        {
            var place = new Vector3(i % Lanes - 1, 1, FirstCoinAhead + i / Lanes);
            PickupSpawn.LayCoin(hero.PointToWorld(place), hero.Rotation);
        }
        return MedianOf(work) - without;
    }

    public static double MedianOf(Action work, int times = 300)
    {
        var meter = new CostMeter();
        for (var i = 0; i < times; i++)
        {
            meter.Measure(work);
        }
        return meter.MsAt(0.5);
    }

    public void Step(CostMeter? meter = null)
    {
        Player.Step();
        if (meter is null)
        {
            World.Step();
        }
        else
        {
            meter.StepWorld();
        }
    }

    /// <summary>Plays that long, and on until a run is under way.</summary>
    public CostMeter Play(float minutes, Action? afterStep = null)
    {
        var meter = new CostMeter();
        for (var end = Clock.RealTime + minutes * 60; Clock.RealTime < end || !Master.IsGameRun;)
        {
            Step(meter);

            // What is read ahead would come too late for a game that runs hundreds of times as fast as usual.
            ContentHold.FinishReading();
            afterStep?.Invoke();
        }
        return meter;
    }

    public void Dispose()
    {
        journal.Dispose();
        dataFolder.Delete(recursive: true);
    }
}
