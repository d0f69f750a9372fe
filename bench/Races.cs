using System.Diagnostics;

namespace Tumbleway.Bench;

/// <summary>
/// Shows the places of unequal players in their first races: the first ones are friendly, and later ones are won by who plays well.
/// </summary>
public sealed class Races(TextWriter output)
{
    /// <summary>Has the bench run one child's races in a process of its own.</summary>
    public const string Command = "race";

    private const int InARow = 10;
    private const string Fallen = "-";

    private static readonly DateTime Morning = new(2026, 3, 4, 10, 0, 0);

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
            // Each on a day of its own, or there would soon be no video left for getting up.
            var day = race;
            Clock.Calendar = () => Morning.AddDays(day);
            output.Write($"{trial.Run(player.Settings, child * InARow + race)?.ToString() ?? Fallen} ");
        }
    }

    public void Run(int children)
    {
        var series = Players.SelectMany(player => Enumerable.Range(1, children).Select(child => (player.Name, Child: child)));
        foreach (var (name, places) in series.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(one => (one.Name, RunElsewhere(one.Name, one.Child))))
        {
            output.WriteLine($"{name,-12}{places}");
        }
    }

    private static string RunElsewhere(string player, int child)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Command, player, $"{child}"]) { RedirectStandardOutput = true })!;
        var places = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return places;
    }
}
