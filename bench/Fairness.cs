namespace Tumbleway.Bench;

/// <summary>
/// Plays mission levels as players of unequal skill do, and shows the stars and hearts that each of them has at the end: winning should
/// ask for something, and more from country to country. At last it names what isn't so.
/// </summary>
public sealed class Fairness(TextWriter output)
{
    private const int LevelsOfACountry = 8;
    private const int FirstDuel = 500;
    private const string SeedsWord = "seeds=";

    private static readonly Player Good = new("good", new BotSettings(GetsUp: false));
    private static readonly Player Clumsy = new("clumsy", BotSettings.Clumsy with { GetsUp = false }, Eagerness: 3);
    private static readonly Player GetsUp = new("with one \"Get up!\"", BotSettings.Clumsy);
    private static readonly Player Wild = new("swipes anywhere", new BotSettings(GetsUp: false, Slashes: SlashHabit.SwipesAnywhere));
    private static readonly Player Keys = new("clumsy with keys", BotSettings.Clumsy with { GetsUp = false, Slashes = SlashHabit.UsesKeys });
    private static readonly Player Hasty = new("hammers space", new BotSettings(GetsUp: false, Slashes: SlashHabit.HammersKeys));
    private static readonly Player[] Players = [Good, Clumsy, GetsUp, Wild, Keys, Hasty];

    private readonly List<Trial> plays = [];
    private int seeds = 3;

    /// <param name="words">Numbers of levels; without any, all but the duels. "seeds=9" plays each so many times.</param>
    public void Play(string[] words)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        seeds = words.FirstOrDefault(word => word.StartsWith(SeedsWord)) is { } word ? int.Parse(word[SeedsWord.Length..]) : seeds;
        var numbers = words.Where(word => !word.StartsWith(SeedsWord)).ToHashSet();
        output.WriteLine($"{"level",-20}{string.Concat(Players.Select(player => player.Name.PadRight(WidthOf(player))))}");
        foreach (var level in FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME))
        {
            if (numbers.Count == 0 ? level.levelID < FirstDuel : numbers.Contains($"{level.levelID}"))
            {
                output.WriteLine($"{$"{level.levelID} {(LevelType)level.levelType}",-20}{string.Concat(Players.Select(player => Results(level, player).PadRight(WidthOf(player))))}");
            }
        }
        TellCountries();
        TellFaults();
    }

    private static bool IsFight(LevelType type) =>
        type is LevelType.Enemy or LevelType.Boss or LevelType.BossWar or LevelType.RunAfter or LevelType.BuffPropMatch;

    private int WidthOf(Player player) => Math.Max(20, 4 * seeds * player.Eagerness + 2);

    private string Results(ModelLevelMessage level, Player player)
    {
        var type = (LevelType)level.levelType;
        if (player.Settings.Slashes != SlashHabit.Aims && type is not (LevelType.Enemy or LevelType.Boss or LevelType.RunAfter))
        {
            return "";
        }
        var trial = new LevelTrial(World.Step);
        var results = new string[seeds * player.Eagerness];
        for (var seed = 1; seed <= results.Length; seed++)
        {
            // Each plays on a day of their own, or there would soon be no video left for getting up.
            var day = plays.Count;
            Clock.Calendar = () => DateTime.Now.AddDays(day);
            var outcome = trial.Play(level.levelID, player.Settings, seed);
            plays.Add(new(level.levelID, type, player, outcome is { IsWon: true }));
            results[seed - 1] = outcome switch { null => "stuck", { IsWon: true } => $"{outcome.Stars}/{PlayerControl.Instance?.character.healthy.HealthyValue}", _ => "-" };
        }
        return string.Join(" ", results);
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
