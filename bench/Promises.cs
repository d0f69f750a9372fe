namespace Tumbleway.Bench;

/// <summary>An upgrade, a hero or something else that is new, and when the child got it.</summary>
/// <param name="Shelf">The kind of thing: the door of the hub that leads to it, or "Heroes".</param>
public sealed record Gain(int Day, int AfterRun, string Shelf, bool IsUpgrade);

/// <summary>What makes a child's afternoons a good story.</summary>
public sealed class Promises(
    IReadOnlyList<Gain> gains, int daysPlayed, bool ownsEverything, IReadOnlyList<string> richSources, (long Coins, long Diamonds) hourInMenus)
{
    public const string Heroes = "Heroes";

    public const int DaysForEverything = 63;

    private const int LeastDaysForEverything = 42;
    private const int MostEmptyDays = 2;
    private const int MostCoinsInMenus = 15_000;
    private const int MostDiamondsInMenus = 150;

    /// <summary>The day by which the child has the first thing of a kind.</summary>
    private static readonly (string Shelf, int Day)[] FirstTimes =
        [("Pets", 3), ("Mechs", 3), ("Ready", 3), ("Boards", 7), ("Wings", 7), ("Companions", 14), ("Backpacks", 14), ("VipClub", 42)];

    private IEnumerable<string> Late =>
        from first in FirstTimes
        where daysPlayed >= first.Day && !gains.Any(gain => gain.Shelf == first.Shelf && gain.Day <= first.Day)
        select first.Shelf;

    private int LongestWait
    {
        get
        {
            int[] days = [0, .. gains.Select(gain => gain.Day), daysPlayed + 1];
            return days.Zip(days[1..], (before, after) => after - before - 1).Max();
        }
    }

    /// <returns>Whether all are kept, as far as the days played can tell.</returns>
    public bool Print(TextWriter page)
    {
        var firstUpgrade = gains.FirstOrDefault(gain => gain.IsUpgrade)?.AfterRun;
        var secondHero = gains.FirstOrDefault(gain => gain is { Shelf: Heroes, IsUpgrade: false })?.Day;
        List<(bool IsKept, string Text)> promises =
        [
            (firstUpgrade is >= 1 and <= 3, $"the first upgrade earned, within three runs: after {firstUpgrade}"),
            (secondHero is 1, $"a second hero on the first day: on day {secondHero}"),
            (LongestWait <= MostEmptyDays, $"at most {MostEmptyDays} days in a row without something new: {LongestWait}"),
            (!Late.Any(), $"the first thing of each kind in time, but for: {string.Join(", ", Late)}"),
            (richSources is [], $"no source pays over twice its line: {string.Join(", ", richSources)}"),
            (hourInMenus is (<= MostCoinsInMenus, <= MostDiamondsInMenus),
                $"an hour in the menus brings at most {MostCoinsInMenus} coins and {MostDiamondsInMenus} diamonds: {hourInMenus.Coins} and {hourInMenus.Diamonds}"),
        ];
        if (ownsEverything || daysPlayed >= DaysForEverything)
        {
            var outcome = ownsEverything ? $"after {daysPlayed}" : "not yet";
            promises.Add((ownsEverything && daysPlayed is >= LeastDaysForEverything and <= DaysForEverything,
                $"one of everything after {LeastDaysForEverything} to {DaysForEverything} days: {outcome}"));
        }

        promises.ForEach(promise => page.WriteLine($"{(promise.IsKept ? "kept  " : "BROKEN")}  {promise.Text}"));
        return promises.TrueForAll(promise => promise.IsKept);
    }
}
