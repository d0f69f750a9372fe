namespace Tumbleway.Bench;

/// <summary>An upgrade, a hero or something else that is new, and when the child got it.</summary>
public sealed record Gain(int Day, int AfterRun, bool IsHero, bool IsUpgrade);

/// <summary>What makes a child's afternoons a good story.</summary>
public sealed class Promises(IReadOnlyList<Gain> gains, int daysPlayed, bool ownsEverything, Ledger ledger)
{
    public const int DaysForEverything = 63;

    private const int LeastDaysForEverything = 42;
    private const int MostEmptyDays = 2;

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
        var secondHero = gains.FirstOrDefault(gain => gain.IsHero)?.Day;
        List<(bool IsKept, string Text)> promises =
        [
            (firstUpgrade is >= 1 and <= 3, $"the first upgrade earned, within three runs: after {firstUpgrade}"),
            (secondHero is 1, $"a second hero on the first day: on day {secondHero}"),
            (LongestWait <= MostEmptyDays, $"at most {MostEmptyDays} days in a row without something new: {LongestWait}"),
            (ledger.TooRich(daysPlayed) is [], $"no source pays over twice its line: {string.Join(", ", ledger.TooRich(daysPlayed))}"),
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
