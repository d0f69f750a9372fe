namespace Tumbleway.Bench;

/// <summary>
/// A player of mission levels who is new to the game in each of them. Each level has a process of its own for this, or a fight would
/// depend on what was played before it.
/// </summary>
internal sealed record LevelPlayer(string Name, BotSettings Settings)
{
    /// <summary>Has the bench play one level in such a process.</summary>
    public const string Command = "try";

    public static readonly LevelPlayer Good = new("good", new BotSettings(GetsUp: false));
    public static readonly LevelPlayer Clumsy = new("clumsy", BotSettings.Clumsy with { GetsUp = false });
    public static readonly LevelPlayer GetsUp = new("with one \"Get up!\"", BotSettings.Clumsy);
    public static readonly LevelPlayer Wild = new("swipes anywhere", new BotSettings(GetsUp: false, Slashes: SlashHabit.SwipesAnywhere));
    public static readonly LevelPlayer GoodKeys = new("good with keys", new BotSettings(GetsUp: false, Slashes: SlashHabit.UsesKeys));
    public static readonly LevelPlayer Keys = new("clumsy with keys", BotSettings.Clumsy with { GetsUp = false, Slashes = SlashHabit.UsesKeys });
    public static readonly LevelPlayer KeysAndGetsUp = new("keys, one \"Get up!\"", BotSettings.Clumsy with { Slashes = SlashHabit.UsesKeys });
    public static readonly LevelPlayer Hasty = new("hammers space", new BotSettings(GetsUp: false, Slashes: SlashHabit.HammersKeys));
    public static readonly IReadOnlyList<LevelPlayer> Usual = [Good, Clumsy, GetsUp, Wild, GoodKeys, Keys, KeysAndGetsUp, Hasty];

    /// <summary>Who presses space at an even pace, wherever it hits, and who presses nothing.</summary>
    public static readonly IReadOnlyList<LevelPlayer> Drummers =
    [
        .. new[] { 0.15f, 0.2f, 0.28f, 0.36f, 0.45f, 0.6f, 0.75f, 0.9f }.Select(static pause =>
            new LevelPlayer($"every {pause} s", new BotSettings(ReactionTime: pause, GetsUp: false, Slashes: SlashHabit.HammersKeys))),
        new("nothing", new BotSettings(Skill: 0, GetsUp: false, Slashes: SlashHabit.UsesKeys)),
    ];

    public IReadOnlyList<LevelTry> Play(int level, int times) =>
        [.. BenchProcess.Run([Command, $"{level}", Name, $"{times}"]).Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(LevelTry.Parse)];

    /// <summary>The same in this process, which must have played nothing else. Each try is written as a line.</summary>
    public static void PlayHere(int level, string name, int times, TextWriter output)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        var (player, trial) = (Usual.Concat(Drummers).First(player => player.Name == name), new LevelTrial(World.Step));
        for (var seed = 1; seed <= times; seed++)
        {
            Sitting.BeginDay(seed);
            var outcome = trial.Play(level, player.Settings, seed);
            var hearts = (int)(PlayerControl.Instance?.character.healthy.HealthyValue ?? 0);
            output.WriteLine(new LevelTry(outcome?.IsWon == true, outcome?.Stars ?? 0, hearts, outcome?.Result ?? 0, IsStuck: outcome is null).ToLine());
        }
    }
}

/// <summary>How a player's try at a level ended.</summary>
/// <param name="Result">What the stars were counted from.</param>
internal sealed record LevelTry(bool IsWon, int Stars, int Hearts, int Result, bool IsStuck)
{
    public static LevelTry Parse(string line) => line.Trim().Split(' ') is [var won, var stars, var hearts, var result, var stuck]
        ? new(bool.Parse(won), int.Parse(stars), int.Parse(hearts), int.Parse(result), bool.Parse(stuck))
        : throw new FormatException($"\"{line}\" tells of no try.");

    public static double ShareOfAllStars(IEnumerable<LevelTry> tries) =>
        tries.Select(static one => one is { IsWon: true, Stars: 3 } ? 1.0 : 0).DefaultIfEmpty().Average();

    public string ToLine() => $"{IsWon} {Stars} {Hearts} {Result} {IsStuck}";

    /// <summary>Stars and hearts, or how it failed.</summary>
    public override string ToString() => IsStuck ? "stuck" : IsWon ? $"{Stars}/{Hearts}" : "-";
}
