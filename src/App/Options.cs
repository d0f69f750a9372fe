namespace Tumbleway.App;

/// <summary>What the command line asks for.</summary>
public sealed record Options
{
    public const string Usage = """
        Usage: play [options]
          --show PATH        open a template, scene or model alone, such as UI/UIMain
          --shot FILE.png    write a picture and end
          --after SECONDS    end (and take the picture) after that much game time
          --play WHO         bot, monkey, or a file with a script
          --until result     end when a run has ended
          --report           print one line of figures last
          --seed N           the same seed gives the same game
          --language CODE    en, zh-CN, zh-TW, ja, ru, pt or id
          --headless         no window, as fast as it can
          --data FOLDER      keep the player's data there
          --dev              switch the developer tools on
          --check            load every template and name each mistake
        """;

    public IReadOnlyList<string> Show { get; init; } = [];
    public string? Shot { get; init; }
    public float? After { get; init; }
    public string? Play { get; init; }
    public bool UntilResult { get; init; }
    public bool Report { get; init; }
    public int? Seed { get; init; }
    public string? Language { get; init; }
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
            T Value<T>() => TextValues.Parse<T>(rest.TryDequeue(out var text) ? text : throw new FormatException($"{name} needs a value"));

            options = name switch
            {
                "--show" => options with { Show = [.. options.Show, Value<string>()] },
                "--shot" => options with { Shot = Value<string>() },
                "--after" => options with { After = Value<float>() },
                "--play" => options with { Play = Value<string>() },
                "--until" when Value<string>() == "result" => options with { UntilResult = true },
                "--until" => throw new FormatException("--until only knows 'result'"),
                "--report" => options with { Report = true },
                "--seed" => options with { Seed = Value<int>() },
                "--language" => options with { Language = Value<string>() },
                "--headless" => options with { Headless = true },
                "--data" => options with { DataFolder = Value<string>() },
                "--dev" => options with { Dev = true },
                "--check" => options with { Check = true },
                "--help" or "-h" => options with { Help = true },
                _ => throw new FormatException($"there is no option {name}"),
            };
        }
        return options is { Headless: true, Shot: not null } ? throw new FormatException("--shot needs a window") : options;
    }
}
