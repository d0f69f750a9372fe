namespace Tumbleway.Game;

/// <summary>
/// Keeps the pools' scenery to that of the country in which the road lies, and of the place behind a gate that is near. On a change
/// what is new is read and copied, and what nobody needs any more is destroyed, a little in each step. Only what places behind gates
/// have in great number stays.
/// </summary>
public sealed class CountryScenery(SpawnManager spawner)
{
    private const int MadePerStep = 3;
    private const int DestroyedPerStep = 5;

    /// <summary>What a place has so many of is small, so that keeping it costs less than making it anew at each visit.</summary>
    private const int WorthKeeping = 10;

    /// <summary>For how many copies each pool was filled.</summary>
    private readonly Dictionary<string, int> stocked = [];

    private readonly ContentHold ahead = new();

    /// <summary>All scenery that comes and goes.</summary>
    private HashSet<string> varying = [];

    private List<PreloadingBuildData> scenery = [];
    private List<PreloadingPlaceData> places = [];
    private int country;

    /// <summary>Where a gate leads for a while.</summary>
    private int? visited;

    /// <summary>What common obstacles wear in this country; null for nothing.</summary>
    public Template? Hat { get; set; }

    /// <summary>The entries that are wanted when the pools are filled for the first time; the rest waits for its country.</summary>
    public IEnumerable<PreloadingBuildData> Begin(PreloadingData table, int firstCountry)
    {
        (scenery, places, country) = (table.buildDataList.FindAll(entry => entry.countries.Count > 0), table.placeDataList, firstCountry);
        var behindGates = places.SelectMany(place => place.buildDataList).ToArray();
        var kept = behindGates.Where(entry => entry.count >= WorthKeeping).Select(entry => entry.buildName);
        varying = [.. behindGates.Concat(scenery).Select(entry => entry.buildName).Except(kept)];
        stocked.Clear();
        foreach (var (build, count) in Wanted())
        {
            stocked[build] = count;
        }
        return table.buildDataList.FindAll(entry => entry.countries.Count == 0 || stocked.ContainsKey(entry.buildName));
    }

    public void Enter(int nextCountry)
    {
        if ((nextCountry != country || visited is not null) && varying.Count > 0)
        {
            (country, visited) = (nextCountry, null);
            spawner.RestartRoutine(Change());
        }
    }

    /// <summary>Makes what is needed behind a gate ready beside the run's own scenery; null lets it go again.</summary>
    public void Visit(int? place)
    {
        if (visited != place && varying.Count > 0)
        {
            visited = place;
            spawner.RestartRoutine(Change());
        }
    }

    /// <summary>Lets a place go, unless another is visited by now.</summary>
    public void EndVisit(int place)
    {
        if (visited == place)
        {
            Visit(null);
        }
    }

    /// <summary>The next change fills them again.</summary>
    public void PoolsWereEmptied() => stocked.Clear();

    /// <summary>The first piece of a country's scenery that there isn't, or that turned out to be incomplete when it was read.</summary>
    public string? MissingIn(int country) => scenery.Find(entry => entry.countries.Contains(country)
        && (Content.FindFile(SpawnManager.SceneryFolder + entry.buildName, ".xml") is null
            || spawner.IsBuildIncomplete(entry.buildName)))?.buildName;

    private Dictionary<string, int> Wanted()
    {
        var wanted = scenery.Where(entry => entry.countries.Contains(country)).ToDictionary(entry => entry.buildName, entry => entry.count);
        foreach (var entry in visited is { } place ? places.ElementAtOrDefault(place)?.buildDataList ?? [] : [])
        {
            wanted[entry.buildName] = Math.Max(entry.count, wanted.GetValueOrDefault(entry.buildName));
        }
        return wanted;
    }

    private IEnumerator<Wait> Change()
    {
        var wanted = Wanted();

        // During a run all is read on another thread first, so that no step waits for it.
        if (visited is { } place)
        {
            var sky = GroundManager.instance?.Sequences.SkyOf(place);
            ahead.Keep<Template>(
                [RunSequences.HatFolder + sky, .. wanted.Keys.Except(stocked.Keys).Select(build => SpawnManager.SceneryFolder + build)]);
            ahead.Keep<Material>(DistrictLight.SkiesOf(sky));
            while (!ahead.IsReady)
            {
                yield return Wait.Step;
            }
        }
        else
        {
            ahead.LetGo();
        }

        foreach (var (build, count) in wanted)
        {
            if (stocked.GetValueOrDefault(build) >= count || spawner.GetBuildPrefab(build) is not { } template)
            {
                continue;
            }
            yield return Wait.Step;

            // An exchange that was cut short may have left spare copies behind.
            stocked.TryAdd(build, spawner.Pools.SpareCount(build));
            spawner.Pools.Open(build);
            while (stocked[build] < count)
            {
                var more = Math.Min(MadePerStep, count - stocked[build]);
                spawner.Pools.Stock(template, more);
                stocked[build] += more;
                yield return Wait.Step;
            }
        }

        foreach (var build in varying.Except(wanted.Keys))
        {
            stocked.Remove(build);
            spawner.Pools.Close(build);
            spawner.ForgetBuildPrefab(build);
            for (var destroyed = 1; spawner.Pools.TakeSpare(build) is { } copy; destroyed++)
            {
                copy.DestroyNow();
                if (destroyed % DestroyedPerStep == 0)
                {
                    yield return Wait.Step;
                }
            }
        }
    }
}
