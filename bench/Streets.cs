namespace Tumbleway.Bench;

/// <summary>Leads a clumsy player along one street of the endless road after the other, each again and again, and tells where one gets hurt.</summary>
public sealed class Streets(TextWriter output)
{
    public const int UsualVisits = 60;

    /// <summary>More hits in a visit are the street's fault.</summary>
    private const float MostHits = 0.5f;

    private readonly List<string> hits = [];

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
            hits.Clear();
            var passed = Visit(street, speed, visits);
            var share = hits.Count / (float)passed;
            output.WriteLine($"{NameOf(street.MapID, street.ObstacleID),-6} {share:0.00} of {passed}{(share > MostHits ? "  too many" : "")}  "
                + string.Join(", ", hits.CountBy(static place => place).OrderByDescending(place => place.Value).Select(place => $"{place.Value} {place.Key}")));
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
    /// <returns>How often the street was run through.</returns>
    private int Visit(MapPiece street, float speed, int visits)
    {
        var passed = 0;
        for (var run = 0; passed < visits; run++)
        {
            Chance.Seed((run + 1) * 7919);
            RunSequences.OnlyCountry = run % Roads.Countries;
            Roads.Begin(road => road.mapContentArrList =
                [new() { mapContents = [new(MapType.指定, street.MapID, street.ObstacleID, speed, 0, decorationID: 1, pathID: 1, distanceFlag: false)] }]);
            passed += Run(street.MapID, new TirelessPlayer(BotSettings.Clumsy with { Mood = run * 0.37f }));
        }
        return passed;
    }

    private int Run(int street, TirelessPlayer player)
    {
        var (passed, end) = (0, Clock.Time + Roads.Seconds);
        Ground? here = null;
        while (Clock.Time < end)
        {
            var hurtBy = player.Step();
            if (!Master.IsGameRun || PlayerControl.Instance!.playerTrackInfo is not { curGround: { } piece })
            {
                continue;
            }
            passed += piece != here && here?.mapID == street ? 1 : 0;
            here = piece;
            if (hurtBy is not null && piece.mapID == street)
            {
                hits.Add(hurtBy);
            }
        }
        return passed;
    }
}
