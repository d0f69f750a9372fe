using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Tumbleway.Bench;

/// <summary>
/// Leads players along one street of the endless road after the other, each again and again, and tells where a clumsy one gets hurt and a good
/// one has nothing to do.
/// </summary>
public sealed class Streets(TextWriter output)
{
    public const int UsualVisits = 60;

    /// <summary>Has the bench play on one street in a process of its own.</summary>
    public const string Command = "street";

    private const string TooMany = "  too many";

    /// <summary>More hits in a visit are the street's fault, and so are more by one thing.</summary>
    private const float MostHits = 0.5f;
    private const float MostHitsByOne = 1 / 6f;

    /// <summary>A good player needs fewer visits to see it all.</summary>
    private const int VisitsOfGoodPlayer = 10;

    /// <summary>What was seen on each street, so that one that hasn't changed needn't be played again.</summary>
    private static readonly string NotesFolder = Path.Combine(Content.Folder, "..", "artifacts", "streets");

    /// <param name="names">Such as "12_1", the first obstacle plan of piece 12, or "12" for all of them; none for all that have changed.</param>
    /// <returns>Whether no street hurts too often.</returns>
    public bool Play(int visits, string[] names)
    {
        // The layouts are read one after the other, and only the players' processes run side by side. On a lesson the game waits for one.
        var streets = All()
            .Where(entry => names is [] || names.Contains($"{entry.Street.MapID}") || names.Contains(NameOf(entry.Street)))
            .Select(static entry => (Name: NameOf(entry.Street), entry.Speed, Layout: LayoutOf(entry.Street)))
            .Where(static street => street.Layout.obstacles is [{ tutorialShow: not [_, ..] }])
            .Select(street => (street.Name, Heading: $"{visits} visits at {street.Speed}, layout {Mark(street.Layout)}\n"));
        var isFair = true;
        foreach (var notes in Partitioner.Create(streets, EnumerablePartitionerOptions.NoBuffering).AsParallel().AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(street => NotesOn(street.Name, street.Heading)))
        {
            output.Write(notes);
            output.Flush();
            isFair &= !notes.Contains(TooMany);
        }
        return isFair;

        string NotesOn(string street, string heading)
        {
            var file = Path.Combine(NotesFolder, $"{street}.txt");
            if (names is [] && File.Exists(file) && File.ReadAllText(file) is var known && known.StartsWith(heading))
            {
                return known[heading.Length..];
            }
            var notes = BenchProcess.Run([Command, street, $"{visits}"]);
            Directory.CreateDirectory(NotesFolder);
            File.WriteAllText(file, heading + notes);
            return notes;
        }
    }

    /// <summary>Plays on one street in this process, which must have played nothing else.</summary>
    public void PlayHere(string name, int visits)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        TutorialManager.SkipLessons();
        PlayerUtils.Save(SequenceMarkers.StoryKey, true);
        var (street, speed) = All().First(entry => NameOf(entry.Street) == name);
        var clumsy = Visit(street, speed, visits, BotSettings.Clumsy);
        var share = clumsy.Hits.Count / (float)clumsy.Passed;
        var worst = clumsy.Hits.CountBy(static place => place.Split(' ')[0]).Select(static place => place.Value).DefaultIfEmpty().Max();
        output.WriteLine($"{name,-6} {share:0.00} of {clumsy.Passed}{(share > MostHits || worst > MostHitsByOne * clumsy.Passed ? TooMany : "")}  "
            + string.Join(", ", clumsy.Hits.CountBy(static place => place).OrderByDescending(place => place.Value).Select(place => $"{place.Value} {place.Key}")));
        if (Visit(street, speed, Math.Min(visits, VisitsOfGoodPlayer), BotSettings.Expert).Rests is [_, ..] rests)
        {
            output.WriteLine($"       {rests.Count} times idle, longest for {rests.MaxBy(static rest => rest.Seconds)}");
        }
    }

    private static string NameOf(MapPiece street) => $"{street.MapID}_{street.ObstacleID}";

    /// <summary>Road and obstacles alone: neither scenery hurts anybody, nor a letter beside the coins.</summary>
    private static SegmentSequence LayoutOf(MapPiece street)
    {
        var path = $"Segments/Road_1_{street.MapID}";
        var segment = (SegmentSequence)SegmentFile.Read(path, Content.ReadBytes(path, SegmentFile.Extension)!)!;
        var plan = segment.obstacles![street.ObstacleID - 1];
        plan.pickupGroups = plan.pickupGroups?.Where(static group => group.position is [_, _, ..]).ToArray();
        (segment.builds, segment.obstacles) = ([], [plan]);
        return segment;
    }

    /// <summary>Tells two layouts apart.</summary>
    private static string Mark(SegmentSequence layout) => Convert.ToHexString(SHA256.HashData(SegmentFile.Write(layout)))[..16];

    /// <summary>Each street with the speed at which it first comes.</summary>
    private static IEnumerable<(MapPiece Street, float Speed)> All()
    {
        var road = Template.Require("Road/Endless").Root.Require<MapRandom>();
        return road.mapContentArrList.SelectMany(static list => list.mapContents).Where(static entry => entry.type == MapType.随机)
            .SelectMany(entry => road.mapLib[entry.mapID - 1].Pieces, static (entry, street) => (street, entry.speed))
            .DistinctBy(static entry => (entry.street.MapID, entry.street.ObstacleID))
            .OrderBy(static entry => (entry.street.MapID, entry.street.ObstacleID));
    }

    /// <summary>Each run is as long as one usually lasts, so that its powers help as often as they do there.</summary>
    private static Visits Visit(MapPiece street, float speed, int visits, BotSettings player)
    {
        var seen = new Visits(street);
        for (var run = 0; seen.Passed < visits; run++)
        {
            Chance.Seed((run + 1) * 7919);
            RunSequences.OnlyCountry = run % Roads.Countries;
            Roads.Begin(road => road.mapContentArrList =
                [new() { mapContents = [new(MapType.指定, street.MapID, street.ObstacleID, speed, 0, decorationID: 1, pathID: 1, distanceFlag: false)] }]);
            seen.Run(new TirelessPlayer(player with { Mood = run * 0.37f }));
        }
        return seen;
    }

    /// <summary>What one player met on one street.</summary>
    private sealed class Visits(MapPiece street)
    {
        public int Passed { get; private set; }
        public List<string> Hits { get; } = [];
        public List<RestWatch.Rest> Rests { get; } = [];

        public void Run(TirelessPlayer player)
        {
            var (rest, end) = (new RestWatch(), Clock.Time + Roads.Seconds);
            Ground? here = null;
            while (Clock.Time < end)
            {
                var hurtBy = player.Step();
                rest.Step();
                if (!Master.IsGameRun || PlayerControl.Instance!.playerTrackInfo is not { curGround: { } piece })
                {
                    continue;
                }
                Passed += piece != here && IsStreet(here) ? 1 : 0;
                here = piece;
                if (hurtBy is not null && IsStreet(piece))
                {
                    Hits.Add(hurtBy);
                }
            }
            Rests.AddRange(rest.TooLong.Where(stretch => stretch.From.StartsWith($"{NameOf(street)}:")));
        }

        private bool IsStreet(Ground? piece) => (piece?.mapID, piece?.obstacleID) == (street.MapID, street.ObstacleID);
    }
}
