namespace Tumbleway.Bench;

/// <summary>An upgrade, a hero or something else that is new, and when the child got it.</summary>
/// <param name="Shelf">The kind of thing: the door of the hub that leads to it, or "Heroes".</param>
public sealed record Gain(int Day, int AfterRun, string Shelf, bool IsUpgrade);

/// <summary>What makes a child's afternoons a good story. Promises about days are aims: a near miss is told, and forgiven.</summary>
public sealed class Promises(
    IReadOnlyList<Gain> gains, int daysPlayed, bool ownsEverything, IReadOnlyList<string> richSources,
    (long Coins, long Diamonds) hourInMenus)
{
    public const string Heroes = "Heroes";
    public const string Leaderboard = "Leaderboard";

    public const int DaysForEverything = 63;

    private const int LeastDaysForEverything = 42;
    private const int MostEmptyDays = 2;

    /// <summary>Much that comes only once comes in the first days, so that they say little about an average one.</summary>
    private const int DaysOfPresents = 14;

    private const int MostCoinsInMenus = 15_000;
    private const int MostDiamondsInMenus = 150;

    /// <summary>The share of a day's number by which a near miss is off at most.</summary>
    private const int NearMiss = 5;

    /// <summary>Between which days the child should get the first thing of a kind.</summary>
    private static readonly (string Shelf, int From, int To)[] FirstTimes =
    [
        ("Pets", 1, 3), ("Mechs", 1, 3), ("Ready", 1, 3), ("Wings", 1, 7), ("Companions", 1, 14), ("Backpacks", 1, 14),
        (Leaderboard, 15, 29), ("VipClub", 1, 42),
    ];

    private int LongestWait
    {
        get
        {
            int[] days = [0, .. gains.Select(gain => gain.Day), daysPlayed + 1];
            return days.Zip(days[1..], (before, after) => after - before - 1).Max();
        }
    }

    /// <returns>Whether all are kept or nearly so, as far as the days played can tell.</returns>
    public bool Print(TextWriter page)
    {
        var verdict = new Verdict(page);
        var firstUpgrade = gains.FirstOrDefault(gain => gain.IsUpgrade)?.AfterRun;
        var secondHero = gains.FirstOrDefault(gain => gain is { Shelf: Heroes, IsUpgrade: false })?.Day;
        verdict.Tell($"the first upgrade earned, within three runs: after {firstUpgrade}", firstUpgrade is >= 1 and <= 3);
        verdict.Tell($"a second hero on the first day: on day {secondHero}", secondHero is 1);
        TellDay($"at most {MostEmptyDays} days in a row without something new: {LongestWait}", LongestWait, 0, MostEmptyDays);
        verdict.Tell(
            $"an hour in the menus brings at most {MostCoinsInMenus} coins and {MostDiamondsInMenus} diamonds: "
                + $"{hourInMenus.Coins} and {hourInMenus.Diamonds}",
            hourInMenus.Coins <= MostCoinsInMenus && hourInMenus.Diamonds <= MostDiamondsInMenus);
        if (daysPlayed >= DaysOfPresents)
        {
            verdict.Tell($"no source pays over twice its line: {string.Join(", ", richSources)}", richSources is []);
        }
        foreach (var (shelf, from, to) in FirstTimes)
        {
            var day = gains.FirstOrDefault(gain => gain.Shelf == shelf)?.Day;
            if (day is not null || daysPlayed >= to)
            {
                TellDay(
                    $"the first of {shelf} on days {from} to {to}: {(day is null ? "not yet" : $"on day {day}")}", day ?? int.MaxValue, from, to);
            }
        }
        if (ownsEverything || daysPlayed >= DaysForEverything)
        {
            TellDay(
                $"one of everything after {LeastDaysForEverything} to {DaysForEverything} days: {(ownsEverything ? $"after {daysPlayed}" : "not yet")}",
                ownsEverything ? daysPlayed : int.MaxValue, LeastDaysForEverything, DaysForEverything);
        }
        return verdict.IsKept;

        void TellDay(string promise, int day, int from, int to) => verdict.Tell(
            promise, day >= from && day <= to,
            isNear: day >= from - Math.Max(1, from / NearMiss) && day <= to + Math.Max(1, to / NearMiss));
    }
}
