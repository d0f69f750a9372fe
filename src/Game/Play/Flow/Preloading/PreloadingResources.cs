namespace Tumbleway.Game;

/// <summary>
/// Works out the preloading tables: runs along every pair of pieces that can follow each other and counts how many copies of each
/// template are on show at once. An authoring tool; the running game only reads its results.
/// </summary>
public sealed class PreloadingResources : Component
{
    /// <summary>Stands for the race sequence among the sub sequences' indexes.</summary>
    private const int RaceSequence = -1;

    private const string LowTablePrefix = "Endless_Low";
    private const string TimeGate = "TimeGates";

    public MapRandomInfo[] mapRandomList = [];

    /// <summary>Roads in the sky, whose scenery every country needs.</summary>
    public MapRandom[] skyRoads = [];

    /// <summary>Roads in the sky on which a vehicle flies, while all that stands on the road below waits there.</summary>
    public MapRandom[] flights = [];

    /// <summary>The roads behind the gates, by the number of the place.</summary>
    public MapRandom[] places = [];

    /// <summary>Lists every sequencer among the children.</summary>
    public void AddMapRandomInfoOneKey() => mapRandomList =
    [
        .. Owner.Children.Select(child => new MapRandomInfo { mapRandom = child.Get<MapRandom>() })
            .Where(info => info.mapRandom is not null),
    ];

    /// <summary>Writes the table into the content's folder of preloading tables.</summary>
    public bool Calculate(MapRandom sequence, string fileName, int step = -1, bool buildStatic = false) =>
        sequence.mapContentArrList is not []
            && new XMLReader<PreloadingData>(Path.Combine(Content.Folder, PreloadingData.Folder), fileName + ".xml")
            .ExportXMLDataInEditorMode(CalculateData(sequence, fileName.StartsWith(LowTablePrefix), step, buildStatic));

    /// <param name="step">The index of the one scene list to count, or -1 for all.</param>
    /// <param name="buildStatic">All scenery of a piece is on show for as long as the piece is.</param>
    public PreloadingData CalculateData(MapRandom sequence, bool isLowest = false, int step = -1, bool buildStatic = false)
    {
        int? onlyCountry = isLowest ? GameControl.FallbackCountry : null;
        var (census, others) = (new PoolCensus(), new PoolCensus());
        census.Count(new PiecePairs(sequence, step, onlyCountry), buildStatic);
        var table = new PreloadingData();
        foreach (var (id, other) in OtherSequences(isLowest, isOneList: step >= 0))
        {
            table.subMapRandomIDs.Add(id);
            if (other is not null)
            {
                others.Count(new PiecePairs(other, -1, onlyCountry), buildStatic: true);
            }
        }

        foreach (var road in skyRoads)
        {
            others.Count(new PiecePairs(road, -1, onlyCountry), buildStatic: false);
        }

        var aloft = new PoolCensus();
        foreach (var road in flights)
        {
            aloft.Count(new PiecePairs(road, -1, onlyCountry), buildStatic: false);
        }

        others.Add(aloft);
        census.Add(others);
        census.AddOnTop(aloft);
        var byCountry = isLowest ? [] : sequence.sceneBuildIDsCountryArr
            .Select((_, country) => census.SceneryIn(new PiecePairs(sequence, step, country))).ToArray();
        table.obstacleDataList.AddRange(census.Obstacles.OrderBy(entry => entry.Key)
            .Select(entry => new PreloadingObstacleData { obstacleID = entry.Key, count = entry.Value }));
        table.buildDataList.AddRange(census.Builds.Where(entry => !isLowest || entry.Key != TimeGate)
            .OrderBy(entry => entry.Key, StringComparer.Ordinal)
            .Select(entry => new PreloadingBuildData
            {
                buildName = entry.Key,
                count = entry.Value,
                countries = others.Builds.ContainsKey(entry.Key) ? [] : CountriesWith(entry.Key),
            }));
        table.subMapRandomIDs.AddRange(isLowest ? [] : Enumerable.Range(0, places.Length));
        foreach (var place in places)
        {
            table.placeDataList.Add(new() { buildDataList = SceneryOf(place, table) });
        }
        return table;

        List<int> CountriesWith(string build)
        {
            List<int> countries = [.. byCountry.Index().Where(country => country.Item.Contains(build)).Select(country => country.Index)];
            return countries.Count == byCountry.Length ? [] : countries;
        }
    }

    /// <summary>Leaves out what is always there, and sees to it that there is enough of that.</summary>
    private static List<PreloadingBuildData> SceneryOf(MapRandom place, PreloadingData table)
    {
        var census = new PoolCensus();
        census.Count(new PiecePairs(place, -1, null), buildStatic: false);
        List<PreloadingBuildData> scenery = [];
        foreach (var (build, count) in census.Builds.OrderBy(entry => entry.Key, StringComparer.Ordinal))
        {
            if (table.buildDataList.Find(entry => entry.buildName == build) is { countries: [] } always)
            {
                always.count = Math.Max(always.count, count);
            }
            else
            {
                scenery.Add(new() { buildName = build, count = count });
            }
        }
        return scenery;
    }

    private IEnumerable<(int Id, MapRandom? Sequence)> OtherSequences(bool isLowest, bool isOneList)
    {
        var road = Owner.Get<GroundManager>();
        yield return (RaceSequence, road?.PKMapRandom);
        foreach (var (id, sub) in (isLowest ? [] : road?.subMapRandoms ?? []).Index())
        {
            if (!isOneList || sub.Owner.Name != "RainbowFly")
            {
                yield return (id, sub);
            }
        }
    }
}

/// <summary>A sequencer, and whether its scenery is placed piece by piece instead of as the hero comes near.</summary>
[Inline]
public sealed class MapRandomInfo
{
    public MapRandom? mapRandom;
    public bool buildStatic = true;
}
