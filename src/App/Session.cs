using System.Runtime.InteropServices;

namespace Tumbleway.App;

/// <summary>One start of the program: sets the services up, opens what was asked for and steps it to the end.</summary>
public sealed class Session(Options options)
{
    private const string WindowIcon = "Sprites/Heads/Pip";
    private const string TitlePicture = "Textures/Title";

    /// <summary>Sent when a file would grow beyond the system's limit. Unheard it ends the program; heard, only the write fails.</summary>
    private const PosixSignal FileSizeSignal = (PosixSignal)25;

    private readonly CostMeter meter = new();
    private readonly RunWatch run = new();
    private Autoplayer? player;
    private string? belongings;
    private int errors;

    /// <returns>The exit code: 1 if an error was logged.</returns>
    public int Run()
    {
        using var sizeLimit = OperatingSystem.IsWindows()
            ? null
            : PosixSignalRegistration.Create(FileSizeSignal, static signal => signal.Cancel = true);
        using var end = new OrderlyEnd();
        if (options is { DataFolder: not null } or { Show.Count: 0, Level: null, Country: null })
        {
            return Play();
        }

        var passing = Directory.CreateTempSubdirectory("tumbleway-");
        try
        {
            options = options with { DataFolder = passing.FullName };
            return Play();
        }
        finally
        {
            passing.Delete(recursive: true);
        }
    }

    private int Play()
    {
        // Without a window nobody sees that first times take long, unless they are counted.
        if (!options.Headless || options.Report)
        {
            GameSetup.WarmUpCode(options.Headless ? [] : [typeof(GameWindow).Assembly]);
        }
        Log.Written += Print;
        DescribeDevice();
        Clock.Calendar = () => DateTime.Now.AddDays(options.Later);

        if (!Directory.Exists(Content.Folder))
        {
            throw new DirectoryNotFoundException("The folder 'content' is missing. Unpack the whole archive, then start Tumbleway there.");
        }

        // Nothing can be shown without the theme, so a damaged one ends the program here, with one message.
        _ = Theme.Current;
        using var journal = SettingsJournal.Open(Device.DataFolder);
        Settings.Store = journal;
        if (options.Country is { } country)
        {
            RunSequences.OnlyCountry = country;
            TutorialManager.SkipLessons();
            if (options.Play is not "bot")
            {
                // It would look behind every door before it runs.
                Unfolding.ShowAll();
            }
        }
        if (options.Seed is { } seed)
        {
            Chance.Seed(seed);

            // How busy the machine is must not decide when a country is ready.
            ContentHold.ReadsAtOnce = options is { Headless: true } or { Shot: not null };
        }

        if (journal.IsHeldElsewhere)
        {
            return TellOfOtherCopy();
        }

        using var platform = OpenPlatform();
        if (!ChoosePlayer() || !OpenFirstScene())
        {
            return 1;
        }
        BriscoToolView.Show(isFolded: true);
        platform.Run(Step);
        Settle();
        if (options.Report)
        {
            Terminal.Tell(Report());
        }
        return errors == 0 ? 0 : 1;
    }

    /// <summary>Whatever ends the program, the run that it cuts off is paid.</summary>
    private void Settle()
    {
        Log.Guard(RunSettlement.SettleCutOff, "the end of the program");
        if (options.Tell)
        {
            TellBelongings();
        }
    }

    /// <summary>In a window for a player, on the console for whoever runs several games side by side.</summary>
    private int TellOfOtherCopy()
    {
        Terminal.Complain("With --data FOLDER this one gets a folder of its own.");
        if (options is { Headless: false, Shot: null, Play: null })
        {
            using var platform = OpenPlatform();
            GameSetup.TellOfOtherCopy();
            platform.Run(Step);
        }
        return 1;
    }

    private void DescribeDevice()
    {
        var applicationData = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        Device.DataFolder = Path.GetFullPath(options.DataFolder ?? Path.Combine(applicationData, "Tumbleway"));
        Device.Language = options.Language ?? SystemLanguage.Find();
        Device.HasDeveloperTools = LogHelper.openLog = options.Dev;
    }

    private IPlatform OpenPlatform() => options switch
    {
        { Headless: true } => new HeadlessPlatform(),
        { Shot: { } file } => new Photographer(file, options.Size, options.Quality) { Every = options.Every, From = options.From },
        _ => OpenWindow(Texture.Load(WindowIcon), Texture.Load(TitlePicture)),
    };

    private IPlatform OpenWindow(Texture? icon, Texture? title) =>
        GameSetup.ReadFirstSceneDuring(() => new WindowPlatform(options.Size, options.Quality, icon, title) { LastWords = Settle });

    private bool OpenFirstScene() => options switch
    {
        { Level: { } level } => GameSetup.StartLevel(level),
        { Show.Count: 0 } => Scenes.Load(GameSetup.FirstScene),
        _ => Showcase.Open(options.Show, options.Turn),
    };

    private bool ChoosePlayer()
    {
        try
        {
            player = options.Play switch
            {
                null => options.Country is null ? null : new ScriptedPlayer("press Start"),
                "bot" => new Bot(options.Bot),
                "monkey" => new Monkey(options.Seed ?? Environment.TickCount),
                var file when File.Exists(file) => new ScriptedPlayer(File.ReadAllText(file)),
                var script => new ScriptedPlayer(script),
            };
            return true;
        }
        catch (Exception mistake) when (mistake is FormatException or IOException)
        {
            Log.Error($"--play: {mistake.Message}");
            return false;
        }
    }

    private bool Step()
    {
        player?.Step();
        meter.StepWorld();
        run.Step();
        if (options.Tell)
        {
            TellBelongings();
        }
        var isScriptOver = player is { IsDone: true } && options is { Play: not null, After: null, UntilResult: false };
        return !(World.IsQuitting || isScriptOver || Clock.RealTime >= options.After || (options.UntilResult && run.ShowsAnyResult));
    }

    private void TellBelongings()
    {
        if (ItemManager.instance?.GetItemDataString() is { } owned && owned != belongings)
        {
            Terminal.Tell($"{Clock.StepCount} {belongings = owned}");
        }
    }

    private string Report() => Json.Write(new Dictionary<string, object?>(LevelReport())
    {
        ["distance"] = run.Distance,
        ["score"] = run.Score,
        ["coins"] = run.Coins,
        ["steps"] = Clock.StepCount,
        ["p99StepMs"] = Math.Round(meter.MsAt(0.99), 3),
        ["worstStepMs"] = Math.Round(meter.WorstMs, 3),
        ["allocatedPer1000Steps"] = meter.AllocatedPer1000,
        ["peakMemoryMb"] = CostMeter.PeakMemoryMb,
    });

    private Dictionary<string, object?> LevelReport() => options.Level is null || LevelEnding.Latest is not { } outcome
        ? []
        : new() { ["won"] = outcome.IsWon, ["stars"] = outcome.Stars, ["result"] = outcome.Result };

    private void Print(LogLevel level, string text)
    {
        errors += level == LogLevel.Error ? 1 : 0;
        if (level != LogLevel.Info || options.Dev)
        {
            Terminal.Complain($"{level}: {text}");
        }
    }
}
