namespace Tumbleway.Bench;

/// <summary>
/// Shows the places of unequal players in their first races, and how often they stumbled: the very first one is a gift, and later ones are won
/// by who plays well.
/// </summary>
public sealed class Races(TextWriter output)
{
    /// <summary>Has the bench run one child's races in a process of its own.</summary>
    public const string Command = "race";

    private const int InARow = 10;
    private const string Fallen = "-";

    private static readonly (string Name, BotSettings Settings)[] Players =
        [("clumsy", BotSettings.Child), ("middling", BotSettings.Clumsy), ("good", new BotSettings())];

    /// <summary>Runs ten races as one of the players, who comes to them new.</summary>
    public void RunAnew(string name, int child)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        var (player, trial) = (Players.First(player => player.Name == name), new RaceTrial(World.Step));
        for (var race = 1; race <= InARow; race++)
        {
            Sitting.BeginDay(race);
            output.Write($"{trial.Run(player.Settings, child * InARow + race)?.ToString() ?? Fallen}/{trial.Stumbles} ");
        }
    }

    public void Run(int children)
    {
        var series = Players.SelectMany(player => Enumerable.Range(1, children).Select(child => (player.Name, Child: child)));
        foreach (var line in series.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(one => $"{one.Name,-12}{BenchProcess.Run([Command, one.Name, $"{one.Child}"])}"))
        {
            output.WriteLine(line);
        }
    }
}
