namespace Tumbleway.Bench;

/// <summary>Plays mission levels as players of unequal skill do, and shows the stars and hearts that each of them has at the end: winning should ask for something, and more from country to country.</summary>
public sealed class Fairness(TextWriter output)
{
    private const int Seeds = 3;

    private static readonly (string Name, BotSettings Settings)[] Players =
    [
        ("good", new BotSettings(GetsUp: false)),
        ("clumsy", BotSettings.Clumsy with { GetsUp = false }),
        ("with one \"Get up!\"", BotSettings.Clumsy),
        ("swipes anywhere", new BotSettings(GetsUp: false, IsWild: true)),
    ];

    private int days;

    /// <param name="numbers">Of levels; without any, all but the duels.</param>
    public void Play(string[] numbers)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        var trial = new LevelTrial(World.Step);
        output.WriteLine($"{"level",-20}{"seconds",-10}{string.Concat(Players.Select(player => $"{player.Name,-20}"))}");
        foreach (var level in FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME))
        {
            if (numbers.Length == 0 ? level.levelID < 500 : numbers.Contains($"{level.levelID}"))
            {
                var seconds = 0f;
                var results = Players.Select(player => string.Join(" ", Enumerable.Range(1, Seeds).Select(seed => Stars(level, player.Settings, seed)))).ToArray();
                output.WriteLine($"{$"{level.levelID} {(LevelType)level.levelType}",-20}{seconds,-10:0}{string.Concat(results.Select(result => $"{result,-20}"))}");

                string Stars(ModelLevelMessage level, BotSettings player, int seed)
                {
                    if (player.IsWild && (LevelType)level.levelType is not (LevelType.Enemy or LevelType.Boss or LevelType.RunAfter))
                    {
                        return " ";
                    }
                    // Each plays on a day of their own, or there would soon be no video left for getting up.
                    var day = ++days;
                    Clock.Calendar = () => DateTime.Now.AddDays(day);
                    var start = Clock.Time;
                    var outcome = trial.Play(level.levelID, player, seed);
                    seconds = seconds == 0 ? Clock.Time - start : seconds;
                    return outcome switch { null => "stuck", { IsWon: true } => $"{outcome.Stars}/{PlayerControl.Instance?.character.healthy.HealthyValue}", _ => "-" };
                }
            }
        }
    }
}
