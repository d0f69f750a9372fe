using Tumbleway.Bench;

Log.Written += (level, text) =>
{
    if (level == LogLevel.Error)
    {
        Console.Error.WriteLine(text);
        Environment.ExitCode = 1;
    }
};
GameSetup.Install();

switch (args)
{
    case [] or ["--save"]:
        Environment.ExitCode = new CostReport(Console.Out).Print(save: args is not []) ? 0 : 1;
        break;
    case ["trial", "spread"]:
        Console.Write(FrameTimes.Compare());
        break;
    case ["trial", var trial and ("steps" or "riches" or "loading" or "frames" or "shapes" or "minute" or "window")]:
        Console.Write(Measure(trial));
        break;
    case ["trial", var level] when Enum.TryParse<QualityLevel>(level, out var quality):
        FrameTimes.Of(quality).ToList().ForEach(Console.WriteLine);
        break;
    case ["balance", .. var rest]:
        var days = rest switch
        {
            [] => 7,
            ["all", ..] => Promises.DaysForEverything,
            [var number, ..] => int.Parse(number),
        };
        Environment.ExitCode |= new Afternoons(Console.Out).Play(days, seed: rest is [_, var seed] ? int.Parse(seed) : 1) ? 0 : 1;
        break;
    case ["levels", .. var numbers]:
        new Levels(Console.Out).Play(numbers);
        break;
    case ["road", .. var rest]:
        new Roads(Console.Out).Play(runs: rest is [var runs, ..] ? int.Parse(runs) : 3, isRich: rest is [_, "rich"]);
        break;
    case ["streets", .. var rest]:
        Environment.ExitCode |= new Streets(Console.Out).Play(
            visits: rest is [var visits, ..] ? int.Parse(visits) : Streets.UsualVisits, names: [.. rest.Skip(1)]) ? 0 : 1;
        break;
    case [Streets.Command, var street, var times]:
        new Streets(Console.Out).PlayHere(street, int.Parse(times));
        break;
    case ["variety", .. var rest]:
        new Variety(Console.Out).Look(runs: rest is [var many, ..] ? int.Parse(many) : Variety.UsualRuns);
        break;
    case ["fights", .. var numbers]:
        new Fights(Console.Out).Play(numbers);
        break;
    case ["duels", .. var numbers]:
        new Duels(Console.Out).Play(numbers);
        break;
    case ["bumps", .. var words]:
        new Bumps(Console.Out).Play(words);
        break;
    case ["fair", .. var words]:
        new Fairness(Console.Out).Play(words);
        break;
    case ["stars", .. var words]:
        Environment.ExitCode |= new Stars(Console.Out).Play(words) ? 0 : 1;
        break;
    case ["hammering", .. var words]:
        Environment.ExitCode |= new Hammering(Console.Out).Play(words) ? 0 : 1;
        break;
    case [LevelPlayer.Command, var level, var player, var times]:
        LevelPlayer.PlayHere(int.Parse(level), player, int.Parse(times), Console.Out);
        break;
    case ["races", .. var rest]:
        new Races(Console.Out).Run(children: rest is [var children, ..] ? int.Parse(children) : 3);
        break;
    case [Races.Command, var player, var child]:
        new Races(Console.Out).RunAnew(player, int.Parse(child));
        break;
    case ["sounds", var folder, .. var names]:
        new Sounds(folder).Write(names);
        break;
    default:
        Console.Error.WriteLine("""
            Usage: dotnet run --project bench -- [--save | trial NAME | balance [DAYS|all [SEED]] | levels [NUMBERS] | road [RUNS [rich]]
                | streets [VISITS [NAMES]] | variety [RUNS] | fights [NUMBERS] | duels [NUMBERS] | fair [space] [seeds=N] [NUMBERS]
                | stars [seeds=N] [NUMBERS] | hammering [seeds=N] [NUMBERS]
                | bumps [good] [NUMBERS] | races [CHILDREN] | sounds FOLDER [NAMES]]
            """);
        Environment.ExitCode = 2;
        break;
}

static Readings Measure(string trial)
{
    using var sitting = new Sitting();
    return trial switch
    {
        "steps" => HeadlessTrials.Steps(sitting),
        "riches" => HeadlessTrials.Riches(sitting),
        "loading" => HeadlessTrials.Loading(),
        "frames" => WindowTrials.Frames(sitting),
        "shapes" => WindowTrials.Shapes(sitting),
        "minute" => WindowTrials.Minute(sitting),
        _ => WindowTrials.Window(sitting),
    };
}
