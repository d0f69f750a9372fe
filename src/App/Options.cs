namespace Tumbleway.App;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    public const string Usage = """
        Usage: play [options]
          --show PATH        open a template, scene or model alone, such as UI/UIMain; several, or a folder, stand in a grid
          --turn DEGREES     turn what is shown
          --shot FILE.png    write a picture and end
          --after SECONDS    end (and take the picture) after that much game time
          --every SECONDS    with --shot: a numbered picture that often, until the end
          --from SECONDS     with --every: the time of the first picture
          --size WxH         the size of the window or picture
          --quality LEVEL    low, medium or high
          --level N          play that mission level, as a new player who leaves no trace
          --play WHO         bot, monkey, a file with a script, or a script such as "press Start; wait 5; key Up"
          --skill SHARE      with bot: how much of the road it notices, 0 to 1
          --reaction SECONDS with bot: how long it needs between moves
          --until result     end when a run has ended
          --report           print one line of figures last
          --tell             print what the player owns whenever that changes
          --seed N           the same seed gives the same game
          --country N        a run in country N, 0 to 5, on a throw-away profile
          --language CODE    en, zh-CN, zh-TW, ja, ru, pt or id
          --headless         no window, as fast as it can
          --later DAYS       with the calendar so many days ahead, to see what greets a player who comes back
          --data FOLDER      keep the player's data there; --show otherwise starts with an empty, passing profile
          --dev              switch the developer tools on
          --check            read all templates, tables and texts and name each mistake
        """;

    private static readonly string[] Languages = ["en", "zh-CN", "zh-TW", "ja", "ru", "pt", "id"];

    public IReadOnlyList<string> Show { get; init; } = [];
    public string? Shot { get; init; }
    public float? After { get; init; }
    public float? Every { get; init; }
    public float From { get; init; }
    public float Turn { get; init; }
    public WindowSize? Size { get; init; }
    public QualityLevel? Quality { get; init; }
    public int? Level { get; init; }
    public string? Play { get; init; }
    public BotSettings Bot { get; init; } = new();
    public bool UntilResult { get; init; }
    public bool Report { get; init; }
    public bool Tell { get; init; }
    public int? Seed { get; init; }
    public int? Country { get; init; }
    public string? Language { get; init; }
    public int Later { get; init; }
    public bool Headless { get; init; }
    public string? DataFolder { get; init; }
    public bool Dev { get; init; }
    public bool Check { get; init; }
    public bool Help { get; init; }

    /// <exception cref="FormatException">An option is unknown, or its value missing or wrong.</exception>
    public static Options Parse(IEnumerable<string> arguments)
    {
        var rest = new Queue<string>(arguments);
        var options = new Options();
        while (rest.TryDequeue(out var name))
        {
            T Value<T>() =>
                TextValues.Parse<T>(
                    rest.TryDequeue(out var text) && text != "" ? text : throw new FormatException($"{name} needs a value"));

            options = name switch
            {
                "--show" => options with { Show = [.. options.Show, Value<string>()] },
                "--shot" => options with { Shot = Value<string>() },
                "--after" => options with { After = Value<float>() },
                "--every" => options with { Every = Value<float>() },
                "--from" => options with { From = Value<float>() },
                "--turn" => options with { Turn = Value<float>() },
                "--size" => options with { Size = Value<WindowSize>() },
                "--quality" => options with { Quality = Value<QualityLevel>() },
                "--level" => options with { Level = Value<int>() },
                "--play" => options with { Play = Value<string>() },
                "--skill" => options with { Bot = options.Bot with { Skill = Value<float>() } },
                "--reaction" => options with { Bot = options.Bot with { ReactionTime = Value<float>() } },
                "--until" when Value<string>() == "result" => options with { UntilResult = true },
                "--until" => throw new FormatException("--until only knows 'result'"),
                "--report" => options with { Report = true },
                "--tell" => options with { Tell = true },
                "--seed" => options with { Seed = Value<int>() },
                "--country" => options with { Country = Value<int>() },
                "--language" => options with { Language = Value<string>() },
                "--later" => options with { Later = Value<int>() },
                "--headless" => options with { Headless = true },
                "--data" => options with { DataFolder = Value<string>() },
                "--dev" => options with { Dev = true },
                "--check" => options with { Check = true },
                "--help" or "-h" => options with { Help = true },
                _ => throw new FormatException($"there is no option {name}"),
            };
        }
        if (options.Language is { } language && !Languages.Contains(language))
        {
            throw new FormatException($"--language knows {string.Join(", ", Languages)}");
        }
        if (options.Shot is { } picture && Path.GetDirectoryName(Path.GetFullPath(picture)) is { } folder && !Directory.Exists(folder))
        {
            throw new FormatException($"--shot: there is no folder {folder}");
        }
        if (options is { Shot: not null, After: null, Play: null, UntilResult: false })
        {
            options = options with { After = 1 };
        }
        return options is { Headless: true, Shot: not null } ? throw new FormatException("--shot needs a window") : options;
    }
}
