namespace Tumbleway.Bench;

/// <summary>Plays mission levels as an expert, a small child and nobody do, and shows their results beside the stars' thresholds.</summary>
public sealed class Levels(TextWriter output)
{
    private const int Seeds = 3;

    /// <param name="numbers">Without any, all levels of the table.</param>
    public void Play(string[] numbers)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        var trial = new LevelTrial(World.Step);
        output.WriteLine($"{"level",-22}{"stars",-18}{"expert",-26}{"child",-26}nobody");
        foreach (var level in MissionLevels.Named(numbers))
        {
            var expert = Results(level.levelID, BotSettings.Expert with { GetsUp = false });
            var child = Results(level.levelID, BotSettings.Child);
            var nobody = Describe(trial.Play(level.levelID, null, seed: 1));
            var name = $"{level.levelID} {(LevelType)level.levelType}";
            output.WriteLine($"{name,-22}{level.Star_Condition_Str,-18}{expert,-26}{child,-26}{nobody}");
        }

        string Results(int level, BotSettings player) =>
            string.Join("  ", Enumerable.Range(1, Seeds).Select(seed => Describe(trial.Play(level, player, seed))));
    }

    private static string Describe(LevelOutcome? outcome) =>
        outcome is null ? "stuck" : $"{outcome.Result}{new string('*', outcome.Stars)}{(outcome.IsWon ? "" : " lost")}";
}
