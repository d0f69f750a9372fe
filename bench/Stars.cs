namespace Tumbleway.Bench;

/// <summary>
/// Whether the stars of the mission levels tell how one has played: a good player has three nearly everywhere, a clumsy one seldom, and no
/// level stops anybody for long.
/// </summary>
public sealed class Stars(TextWriter output)
{
    private const double LeastForGood = 0.9;
    private const double MostForClumsy = 0.6;

    /// <summary>So many seconds the clumsy player needs more, in all levels against the clock together.</summary>
    private const double LeastLag = 20;

    /// <summary>So many times as often as other levels they are played for that: a single bump makes three seconds.</summary>
    private const int Patience = 2;

    private static readonly LevelPlayer[] Players = [LevelPlayer.Good, LevelPlayer.Clumsy, LevelPlayer.GetsUp];

    /// <param name="words">Numbers of levels; without any, all of the journey. "seeds=9" plays each so many times.</param>
    /// <returns>Whether all promises are kept.</returns>
    public bool Play(string[] words)
    {
        var (seeds, levels) = MissionLevels.Read(words, usualSeeds: 4);
        List<Row> rows = [];
        output.WriteLine($"{"level",-20}{"stars",-18}{string.Concat(Players.Select(static player => $"{player.Name,-40} "))}");
        foreach (var row in levels.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(PlayAll))
        {
            rows.Add(row);
            var tries = row.Tries.Select(static tries => $"{string.Join(' ', tries.Select(static one => $"{one}:{one.Result}")),-40} ");
            output.WriteLine($"{$"{row.Level.levelID} {(LevelType)row.Level.levelType}",-20}{row.Level.Star_Condition_Str,-18}{string.Concat(tries)}");
        }

        var verdict = new Verdict(output);
        var (ofGood, ofClumsy) = (rows.SelectMany(static row => row.Good), rows.SelectMany(static row => row.Clumsy).Where(static one => one.IsWon));
        var (share, shareOfClumsy) = (LevelTry.ShareOfAllStars(ofGood), LevelTry.ShareOfAllStars(ofClumsy));
        verdict.Tell($"the good player has three stars: {share:P0}", share >= LeastForGood);
        verdict.Tell($"the clumsy one has them, where he wins: {shareOfClumsy:P0}", shareOfClumsy <= MostForClumsy);
        foreach (var row in rows.Where(static row => !row.GetsUp.Any(static one => one.IsWon)))
        {
            verdict.Tell($"level {row.Level.levelID} is won with one \"Get up!\"", isKept: false);
        }
        if (rows.FindAll(static row => row.Level.IsAgainstClock) is [_, ..] clocks)
        {
            var lag = clocks.Sum(static row => Seconds(row.GetsUp) - Seconds(row.Good));
            verdict.Tell($"seconds that the clumsy one needs more against the clock: {lag:0.0}", lag >= LeastLag);
        }
        return verdict.IsKept;

        Row PlayAll(ModelLevelMessage level) =>
            new(level, [.. Players.Select(player => player.Play(level.levelID, level.IsAgainstClock ? Patience * seeds : seeds))]);
    }

    private static double Seconds(IEnumerable<LevelTry> tries) =>
        tries.Where(static one => one.IsWon).Select(static one => one.Result).DefaultIfEmpty().Average();

    private sealed record Row(ModelLevelMessage Level, IReadOnlyList<LevelTry>[] Tries)
    {
        public IReadOnlyList<LevelTry> Good => Tries[0];
        public IReadOnlyList<LevelTry> Clumsy => Tries[1];
        public IReadOnlyList<LevelTry> GetsUp => Tries[2];
    }
}
