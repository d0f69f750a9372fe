namespace Tumbleway.Bench;

/// <summary>An upgrade or a hero, and when the child got it.</summary>
public sealed record Gain(int Day, int AfterRun, bool IsHero);

/// <summary>What makes a child's afternoons a good story.</summary>
public sealed class Promises(IReadOnlyList<Gain> gains, int daysPlayed, bool ownsEverything)
{
    public const int DaysForEverything = 42;

    private const int LeastDaysForEverything = 21;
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
        var firstUpgrade = gains.FirstOrDefault(gain => !gain.IsHero)?.AfterRun;
        var secondHero = gains.FirstOrDefault(gain => gain.IsHero)?.Day;
        List<(bool IsKept, string Text)> promises =
        [
            (firstUpgrade is >= 1 and <= 3, $"the first upgrade earned, within three runs: after {firstUpgrade}"),
            (secondHero is 1, $"a second hero on the first day: on day {secondHero}"),
            (LongestWait <= MostEmptyDays, $"at most {MostEmptyDays} days in a row without something new: {LongestWait}"),
        ];
        if (ownsEverything || daysPlayed >= DaysForEverything)
        {
            var outcome = ownsEverything ? $"after {daysPlayed}" : "not yet";
            promises.Add((ownsEverything && daysPlayed is >= LeastDaysForEverything and <= DaysForEverything,
                $"everything after {LeastDaysForEverything} to {DaysForEverything} days: {outcome}"));
        }

        promises.ForEach(promise => page.WriteLine($"{(promise.IsKept ? "kept  " : "BROKEN")}  {promise.Text}"));
        return promises.TrueForAll(promise => promise.IsKept);
    }
}
