namespace Tumbleway.App;

/// <summary>One start of the program: sets the services up, opens what was asked for and steps it to the end.</summary>
public sealed class Session(Options options)
{
    private int errors;

    /// <returns>The exit code: 1 if an error was logged.</returns>
    public int Run()
    {
        Log.Written += Print;
        DescribeDevice();
        using var journal = SettingsJournal.Open(Device.DataFolder);
        Settings.Store = journal;
        if (options.Seed is { } seed)
        {
            Chance.Seed(seed);
        }

        using var platform = OpenPlatform();
        if (!OpenFirstScene())
        {
            return 1;
        }
        platform.Run(Step);
        return errors == 0 ? 0 : 1;
    }

    private void DescribeDevice()
    {
        var applicationData = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        Device.DataFolder = Path.GetFullPath(options.DataFolder ?? Path.Combine(applicationData, "Tumbleway"));
        Device.Language = options.Language ?? SystemLanguage.Find();
        Device.HasDeveloperTools = options.Dev;
    }

    private IPlatform OpenPlatform() => options switch
    {
        { Headless: true } => new HeadlessPlatform(),
        { Shot: { } file } => new Photographer(file, options.Size, options.Quality) { Every = options.Every, From = options.From },
        _ => new WindowPlatform(options.Size, options.Quality),
    };

    private bool OpenFirstScene() =>
        options.Show.Count == 0 ? Scenes.Load(GameSetup.FirstScene) : Showcase.Open(options.Show, options.Turn);

    private bool Step()
    {
        World.Step();
        return !World.IsQuitting && !(Clock.RealTime >= options.After);
    }

    private void Print(LogLevel level, string text)
    {
        errors += level == LogLevel.Error ? 1 : 0;
        if (level != LogLevel.Info || options.Dev)
        {
            Console.Error.WriteLine($"{level}: {text}");
        }
    }
}
