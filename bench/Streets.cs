namespace Tumbleway.Bench;

/// <summary>
/// Leads players along one street of the endless road after the other, each again and again, and tells where a clumsy one gets hurt and a good
/// one has nothing to do.
/// </summary>
public sealed class Streets(TextWriter output)
{
    public const int UsualVisits = 60;

    /// <summary>More hits in a visit are the street's fault.</summary>
    private const float MostHits = 0.5f;

    /// <summary>A good player needs fewer visits to see it all.</summary>
    private const int VisitsOfGoodPlayer = 10;

    /// <param name="names">Such as "12_1", the first obstacle plan of piece 12, or "12" for all of them; none for all streets.</param>
    public void Play(int visits, string[] names)
    {
        using var sitting = new Sitting();
        GameSetup.StartServices();
        TutorialManager.SkipLessons();
        PlayerUtils.Save(SequenceMarkers.StoryKey, true);
        foreach (var (street, speed) in All().Where(entry =>
            names is [] || names.Contains($"{entry.Street.MapID}") || names.Contains(NameOf(entry.Street.MapID, entry.Street.ObstacleID))))
        {
            var clumsy = Visit(street, speed, visits, BotSettings.Clumsy);
            var share = clumsy.Hits.Count / (float)clumsy.Passed;
            output.WriteLine($"{NameOf(street.MapID, street.ObstacleID),-6} {share:0.00} of {clumsy.Passed}{(share > MostHits ? "  too many" : "")}  "
                + string.Join(", ", clumsy.Hits.CountBy(static place => place).OrderByDescending(place => place.Value).Select(place => $"{place.Value} {place.Key}")));
            if (Visit(street, speed, Math.Min(visits, VisitsOfGoodPlayer), BotSettings.Expert).Rests is [_, ..] rests)
            {
                output.WriteLine($"       {rests.Count} times idle, longest for {rests.MaxBy(static rest => rest.Seconds)}");
            }
            output.Flush();
        }
    }

    private static string NameOf(int map, int obstacles) => $"{map}_{obstacles}";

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
        var seen = new Visits(street.MapID);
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
    private sealed class Visits(int street)
    {
        public int Passed { get; private set; }
        public List<string> Hits { get; } = [];
        public List<RestWatch.Rest> Rests { get; } = [];

        public void Run(TirelessPlayer player)
        {
            var (rest, begin) = (new RestWatch(), Clock.Time);
            Ground? here = null;
            while (Clock.Time < begin + Roads.Seconds)
            {
                var hurtBy = player.Step();
                rest.Step();
                if (!Master.IsGameRun || PlayerControl.Instance!.playerTrackInfo is not { curGround: { } piece })
                {
                    continue;
                }
                Passed += piece != here && here?.mapID == street ? 1 : 0;
                here = piece;
                if (hurtBy is not null && piece.mapID == street)
                {
                    Hits.Add(hurtBy);
                }
            }
            Rests.AddRange(rest.TooLong.Where(stretch => stretch.Since > begin));
        }
    }
}
