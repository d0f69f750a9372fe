using Tumbleway.RoadPlans;

namespace Tumbleway.Bench;

/// <summary>
/// Tells, without drawing, how much alike runs look: which streets the first runs of new players show at the same second, and how often ten
/// minutes of one run show one kind of street.
/// </summary>
public sealed class Variety
{
    public const int UsualRuns = 96;

    /// <summary>So many first runs are laid side by side, and no more of them may be in one place.</summary>
    private const int SideBySide = 8;
    private const int MostAlike = 3;

    /// <summary>So many pictures are taken in ten minutes of a run, and no more of them may show one kind of street.</summary>
    private const int Pictures = 48;
    private const int MostOfAKind = 12;
    private const float TenMinutes = 600;

    private static readonly float[] Moments = [15, 30, 45, 60, 75, 90, 105, 120, 135, 150, 165, 180];

    private readonly TextWriter output;
    private readonly Dictionary<int, Piece> pieces;
    private readonly Surroundings surroundings;

    public Variety(TextWriter output)
    {
        var kit = new Kit();
        this.output = output;
        pieces = Piece.ReadAll(kit).ToDictionary(static piece => piece.Number);
        surroundings = new(kit);
    }

    public void Look(int runs)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        List<Sight[]> first = [.. Enumerable.Range(0, runs).Select(seed => Run(country: null, seed, Moments))];
        output.WriteLine($"where {runs} first runs are at the same second, and in how many of 100 groups of {SideBySide} more than {MostAlike} are there");
        foreach (var (index, moment) in Moments.Index())
        {
            var here = first.Select(run => run[index]).ToList();
            output.WriteLine($"{moment,4:0} s  places {Crowding(here, static sight => $"{sight.Piece}")}");
            output.WriteLine($"        kinds {Crowding(here, static sight => sight.Kind)}");
        }

        output.WriteLine($"\nwhat fills how many of {Pictures} pictures of ten minutes");
        float[] moments = [.. Enumerable.Range(1, Pictures).Select(static number => number * TenMinutes / Pictures)];
        for (var run = 0; run < Math.Max(1, runs / SideBySide / Roads.Countries) * Roads.Countries; run++)
        {
            var kinds = Run(run % Roads.Countries, run, moments).SelectMany(static sight => sight.Fillings).CountBy(static kind => kind)
                .OrderByDescending(static kind => kind.Value).ToList();
            output.WriteLine($"{run % Roads.Countries}  {kinds.Count} kinds{(kinds[0].Value > MostOfAKind ? ", TOO MANY ALIKE" : "")}");
            kinds.Take(5).ToList().ForEach(kind => output.WriteLine($"     {kind.Value,2} {kind.Key}"));
        }
    }

    /// <param name="country">Null for a new player's first run.</param>
    private Sight[] Run(int? country, int seed, float[] moments)
    {
        Settings.RemoveAll();
        TutorialManager.SkipLessons();
        RunSequences.OnlyCountry = country;
        PlayerUtils.Save(SequenceMarkers.StoryKey, country is not null);
        Chance.Seed((seed + 1) * 7919);
        Roads.Begin();
        var (runner, begin) = (new TirelessPlayer(BotSettings.Expert with { Mood = seed * 0.37f }), Clock.Time);
        List<Sight> seen = [];
        while (seen.Count < moments.Length)
        {
            runner.Step();
            if (Clock.Time >= begin + moments[seen.Count] && PlayerControl.Instance!.playerTrackInfo?.curGround is { } piece)
            {
                seen.Add(new(piece.mapID, KindAt(piece), surroundings.KindsBefore(PlayerControl.Instance, piece)));
            }
        }
        return [.. seen];
    }

    private string KindAt(Ground piece)
    {
        var along = piece.Owner.PointToLocal(PlayerControl.Instance!.Owner.Position).Z;
        return pieces.TryGetValue(piece.mapID, out var plan) ? plan.KindOfStreetAt(along, Math.Max(1, piece.buildID)) : piece.Owner.Name;
    }

    /// <summary>The most frequent ones, and how often a few runs drawn from all would be too much alike.</summary>
    private static string Crowding(List<Sight> sights, Func<Sight, string> aspect)
    {
        var counts = sights.CountBy(aspect).OrderByDescending(static one => one.Value).ToList();
        var crowded = counts.Sum(one => ChanceOfMore(one.Value / (double)sights.Count));
        return $"{counts.Count,3}, crowded {crowded * 100,3:0}: {string.Join(", ", counts.Take(6).Select(static one => $"{one.Value} {one.Key}"))}";
    }

    /// <summary>The chance that more than three of eight runs are where one is with the given chance.</summary>
    private static double ChanceOfMore(double share)
    {
        double chance = 0, ways = 1;
        for (var count = 0; count <= SideBySide; ways = ways * (SideBySide - count) / ++count)
        {
            chance += count > MostAlike ? ways * Math.Pow(share, count) * Math.Pow(1 - share, SideBySide - count) : 0;
        }
        return chance;
    }

    private readonly record struct Sight(int Piece, string Kind, List<string> Fillings);
}
