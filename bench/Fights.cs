namespace Tumbleway.Bench;

/// <summary>Plays the levels in which one deals with somebody, and races, and tells when nobody is near and large enough to be enjoyed.</summary>
public sealed class Fights(TextWriter output)
{
    private const int Seeds = 3;

    private static readonly LevelType[] Kinds =
        [LevelType.Enemy, LevelType.Boss, LevelType.RunAfter, LevelType.BossWar, LevelType.BuffPropMatch, LevelType.TurnBased];

    /// <param name="numbers">Of levels, or "race" for the race mode. Without any, all levels of these kinds and the race mode.</param>
    public void Play(string[] numbers)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        foreach (var level in MissionLevels.Named(numbers, static level => Kinds.Contains((LevelType)level.levelType)))
        {
            Tell($"{level.levelID,-5}{(LevelType)level.levelType}", (seed, step) =>
                new LevelTrial(step).Play(level.levelID, BotSettings.Expert, seed) switch
                {
                    null => "stuck",
                    { IsWon: true } => "won",
                    _ => "lost",
                });
        }
        if (numbers.Length == 0 || numbers.Contains("race"))
        {
            Tell("race mode", (seed, step) => new RaceTrial(step).Run(BotSettings.Expert, seed) is { } place ? $"no. {place}" : "stuck");
        }
    }

    private void Tell(string name, Func<int, Action, string> play)
    {
        for (var seed = 1; seed <= Seeds; seed++)
        {
            var watch = new FightWatch();
            var end = play(seed, () =>
            {
                World.Step();
                watch.Step();
            });
            watch.End();
            output.WriteLine($"{(seed == 1 ? name : ""),-20}{end,-7}{string.Join("  ", watch.Lonely)}");
        }
    }
}
