namespace Tumbleway.Bench;

/// <summary>
/// Plays mission levels as players of unequal skill do, and shows the stars and hearts that each of them has at the end: winning should
/// ask for something, and more from country to country. At last it names what isn't so.
/// </summary>
public sealed class Fairness(TextWriter output)
{
    private const int LevelsOfACountry = 8;
    private const string SeedsWord = "seeds=";
    private const string SpaceWord = "space";
    private const string Lost = "-";
    private const string Stuck = "stuck";

    /// <summary>Has the bench play one level in a process of its own.</summary>
    public const string Command = "try";

    private static readonly Player Good = new("good", new BotSettings(GetsUp: false));
    private static readonly Player Clumsy = new("clumsy", BotSettings.Clumsy with { GetsUp = false }, Eagerness: 5);
    private static readonly Player GetsUp = new("with one \"Get up!\"", BotSettings.Clumsy);
    private static readonly Player Wild = new("swipes anywhere", new BotSettings(GetsUp: false, Slashes: SlashHabit.SwipesAnywhere));
    private static readonly Player GoodKeys = new("good with keys", new BotSettings(GetsUp: false, Slashes: SlashHabit.UsesKeys));
    private static readonly Player Keys = new("clumsy with keys", BotSettings.Clumsy with { GetsUp = false, Slashes = SlashHabit.UsesKeys });
    private static readonly Player KeysAndGetsUp = new("keys, one \"Get up!\"", BotSettings.Clumsy with { Slashes = SlashHabit.UsesKeys });
    private static readonly Player Hasty = new("hammers space", new BotSettings(GetsUp: false, Slashes: SlashHabit.HammersKeys));
    private static readonly Player[] Usual = [Good, Clumsy, GetsUp, Wild, GoodKeys, Keys, KeysAndGetsUp, Hasty];

    /// <summary>Who presses space at an even pace, wherever it hits, and who presses nothing.</summary>
    private static readonly Player[] Drummers =
    [
        .. new[] { 0.15f, 0.2f, 0.28f, 0.36f, 0.45f, 0.6f }.Select(static pause =>
            new Player($"every {pause} s", new BotSettings(ReactionTime: pause, GetsUp: false, Slashes: SlashHabit.HammersKeys))),
        new("nothing", new BotSettings(Skill: 0, GetsUp: false, Slashes: SlashHabit.UsesKeys)),
    ];

    private readonly List<Trial> plays = [];
    private Player[] players = Usual;
    private int seeds = 3;

    /// <summary>
    /// Plays one level as one of the players, who is new to the game, and writes the stars and hearts. Each level has a process of its own
    /// for this, or a fight would depend on what was played before it.
    /// </summary>
    public void PlayAnew(int level, string name, int times)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        var (player, trial) = (Usual.Concat(Drummers).First(player => player.Name == name), new LevelTrial(World.Step));
        for (var seed = 1; seed <= times; seed++)
        {
            Sitting.BeginDay(seed);
            var outcome = trial.Play(level, player.Settings, seed);
            output.WriteLine(outcome switch
            {
                null => Stuck,
                { IsWon: true } => $"{outcome.Stars}/{PlayerControl.Instance?.character.healthy.HealthyValue}",
                _ => Lost,
            });
        }
    }

    /// <param name="words">Numbers of levels; without any, all but the duels. "seeds=9" plays each so many times; "space" has them played by who only presses that.</param>
    public void Play(string[] words)
    {
        seeds = words.FirstOrDefault(word => word.StartsWith(SeedsWord)) is { } word ? int.Parse(word[SeedsWord.Length..]) : seeds;
        players = words.Contains(SpaceWord) ? Drummers : Usual;
        var numbers = words.Where(word => word != SpaceWord && !word.StartsWith(SeedsWord)).ToHashSet();
        output.WriteLine($"{"level",-20}{string.Concat(players.Select(player => player.Name.PadRight(WidthOf(player))))}");
        var levels = MissionLevels.Named(numbers, MissionLevels.IsOfJourney);
        foreach (var (level, type, results) in levels.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(PlayAll))
        {
            output.WriteLine($"{$"{level} {type}",-20}{string.Concat(results.Select(result => string.Join(' ', result.Scores).PadRight(WidthOf(result.Player))))}");
            plays.AddRange(results.SelectMany(result => result.Scores.Select(score => new Trial(level, type, result.Player, score is not (Lost or Stuck)))));
        }
        if (players == Usual)
        {
            TellCountries();
            TellFaults();
        }
    }

    private static bool IsFight(LevelType type) =>
        type is LevelType.Enemy or LevelType.Boss or LevelType.BossWar or LevelType.RunAfter or LevelType.BuffPropMatch;

    private static string[] PlayElsewhere(int level, string player, int times) => BenchProcess.Run([Command, $"{level}", player, $"{times}"])
        .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    private int WidthOf(Player player) => Math.Max(20, 4 * seeds * player.Eagerness + 2);

    private (int Level, LevelType Type, (Player Player, string[] Scores)[] Results) PlayAll(ModelLevelMessage level)
    {
        var type = (LevelType)level.levelType;
        var able = players.Where(player => player.Settings.Slashes == SlashHabit.Aims || type is LevelType.Enemy or LevelType.Boss or LevelType.RunAfter);
        return (level.levelID, type, [.. able.Select(player => (player, PlayElsewhere(level.levelID, player.Name, seeds * player.Eagerness)))]);
    }

    /// <summary>Of a hundred tries of the clumsy player.</summary>
    private void TellCountries()
    {
        foreach (var country in plays.Where(play => play.Player == Clumsy).GroupBy(play => (play.Level - 1) / LevelsOfACountry))
        {
            output.WriteLine($"country {country.Key}: the clumsy player loses {ShareLost(country.Where(play => !IsFight(play.Type)))} of the runs, and {ShareLost(country.Where(play => IsFight(play.Type)))} of the fights and races");
        }

        static string ShareLost(IEnumerable<Trial> plays) => $"{plays.Select(play => play.IsWon ? 0 : 100).DefaultIfEmpty().Average():0} %";
    }

    private void TellFaults()
    {
        foreach (var level in plays.GroupBy(play => play.Level))
        {
            Tell(level.Any(play => play.Player == Good && !play.IsWon), "the good player can lose it");
            Tell(level.All(play => play.Player != GetsUp || !play.IsWon), "the clumsy player never wins it, not even with \"Get up!\"");

            void Tell(bool isSo, string fault)
            {
                if (isSo)
                {
                    output.WriteLine($"level {level.Key}: {fault}");
                }
            }
        }
    }

    /// <param name="Eagerness">Plays each level so many times as often as the others. A country's share of lost ones takes many.</param>
    private sealed record Player(string Name, BotSettings Settings, int Eagerness = 1);

    private sealed record Trial(int Level, LevelType Type, Player Player, bool IsWon);
}
