namespace Tumbleway.Bench;

/// <summary>
/// Plays mission levels as players of unequal skill do, and shows the stars and hearts that each of them has at the end: winning should
/// ask for something, and more from country to country. At last it names what isn't so.
/// </summary>
public sealed class Fairness(TextWriter output)
{
    private const int LevelsOfACountry = 8;

    /// <summary>The clumsy player plays each level so many times as often as the others: a country's share of lost ones takes many.</summary>
    private const int Eagerness = 5;
    private const string SpaceWord = "space";

    private readonly List<Trial> plays = [];
    private IReadOnlyList<LevelPlayer> players = LevelPlayer.Usual;
    private int seeds;

    /// <param name="words">
    /// Numbers of levels; without any, all but the duels. "seeds=9" plays each so many times; "space" has them played by who only presses that.
    /// </param>
    public void Play(string[] words)
    {
        (seeds, var levels) = MissionLevels.Read(words, usualSeeds: 3);
        players = words.Contains(SpaceWord) ? LevelPlayer.Drummers : LevelPlayer.Usual;
        output.WriteLine($"{"level",-20}{string.Concat(players.Select(player => player.Name.PadRight(WidthOf(player))))}");
        foreach (var (level, type, results) in levels.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(PlayAll))
        {
            var tries = results.Select(result => string.Join(' ', result.Tries).PadRight(WidthOf(result.Player)));
            output.WriteLine($"{$"{level} {type}",-20}{string.Concat(tries)}");
            plays.AddRange(results.SelectMany(result => result.Tries.Select(one => new Trial(level, type, result.Player, one.IsWon))));
        }
        if (players == LevelPlayer.Usual)
        {
            TellCountries();
            TellFaults();
        }
    }

    private static bool IsFight(LevelType type) =>
        type is LevelType.Enemy or LevelType.Boss or LevelType.BossWar or LevelType.RunAfter or LevelType.BuffPropMatch;

    private int TimesOf(LevelPlayer player) => player == LevelPlayer.Clumsy ? seeds * Eagerness : seeds;

    private int WidthOf(LevelPlayer player) => Math.Max(20, 4 * TimesOf(player) + 2);

    private (int Level, LevelType Type, (LevelPlayer Player, IReadOnlyList<LevelTry> Tries)[] Results) PlayAll(ModelLevelMessage level)
    {
        var type = (LevelType)level.levelType;
        var able = players.Where(player => player.Settings.Slashes == SlashHabit.Aims || type is LevelType.Enemy or LevelType.Boss or LevelType.RunAfter);
        return (level.levelID, type, [.. able.Select(player => (player, player.Play(level.levelID, TimesOf(player))))]);
    }

    /// <summary>Of a hundred tries of the clumsy player.</summary>
    private void TellCountries()
    {
        foreach (var country in plays.Where(play => play.Player == LevelPlayer.Clumsy).GroupBy(play => (play.Level - 1) / LevelsOfACountry))
        {
            var (runs, fights) = (country.Where(static play => !IsFight(play.Type)), country.Where(static play => IsFight(play.Type)));
            output.WriteLine($"country {country.Key}: the clumsy player loses {ShareLost(runs)} of the runs, and {ShareLost(fights)} of the fights and races");
        }

        static string ShareLost(IEnumerable<Trial> plays) => $"{plays.Select(play => play.IsWon ? 0 : 100).DefaultIfEmpty().Average():0} %";
    }

    private void TellFaults()
    {
        foreach (var level in plays.GroupBy(play => play.Level))
        {
            Tell(level.Any(play => play.Player == LevelPlayer.Good && !play.IsWon), "the good player can lose it");
            Tell(level.All(play => play.Player != LevelPlayer.GetsUp || !play.IsWon), "the clumsy player never wins it, not even with \"Get up!\"");

            void Tell(bool isSo, string fault)
            {
                if (isSo)
                {
                    output.WriteLine($"level {level.Key}: {fault}");
                }
            }
        }
    }

    private sealed record Trial(int Level, LevelType Type, LevelPlayer Player, bool IsWon);
}
