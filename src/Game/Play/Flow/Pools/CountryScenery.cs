namespace Tumbleway.Game;

/// <summary>
/// Keeps the pools' scenery to that of the run's country, and of the places to which its gates have led so far. On a change what is new
/// is read and copied, and what nobody needs any more is destroyed, a little in each step. Only what places behind gates have in great
/// number stays.
/// </summary>
public sealed class CountryScenery(SpawnManager spawner)
{
    private const int MadePerStep = 3;
    private const int DestroyedPerStep = 5;

    /// <summary>What a place has so many of is small, so that keeping it costs less than making it anew at each visit.</summary>
    private const int WorthKeeping = 10;

    /// <summary>For how many copies each pool was filled.</summary>
    private readonly Dictionary<string, int> stocked = [];

    /// <summary>How many copies the country and the gates' places take.</summary>
    private readonly Dictionary<string, int> wanted = [];

    /// <summary>Where the gates of this run have led or could have led.</summary>
    private readonly List<int> visited = [];

    private readonly ContentHold ahead = new();

    /// <summary>All scenery that comes and goes.</summary>
    private HashSet<string> varying = [];

    private List<PreloadingBuildData> scenery = [];
    private List<PreloadingPlaceData> places = [];
    private int country;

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
        WantOnlyCountry();
        foreach (var (build, count) in wanted)
        {
            stocked[build] = count;
        }
        return table.buildDataList.FindAll(entry => entry.countries.Count == 0 || stocked.ContainsKey(entry.buildName));
    }

    /// <summary>For the next run, which may stay in the same country.</summary>
    public void Enter(int nextCountry)
    {
        if ((nextCountry != country || visited.Count > 0) && varying.Count > 0)
        {
            country = nextCountry;
            visited.Clear();
            ahead.LetGo();
            WantOnlyCountry();
            spawner.RestartRoutine(Change());
        }
    }

    /// <summary>Makes what is needed behind a gate ready beside the run's own scenery.</summary>
    public void Visit(int place)
    {
        if (varying.Count > 0 && !visited.Contains(place))
        {
            visited.Add(place);
            Want(places.ElementAtOrDefault(place)?.buildDataList ?? []);
            ReadAhead();
            spawner.RestartRoutine(Change());
        }
    }

    /// <summary>The next change fills them again.</summary>
    public void PoolsWereEmptied() => stocked.Clear();

    /// <summary>The first piece of a country's scenery that there isn't, or that turned out to be incomplete when it was read.</summary>
    public string? MissingIn(int country) => scenery.Find(entry => entry.countries.Contains(country)
        && (Content.FindFile(SpawnManager.SceneryFolder + entry.buildName, ".xml") is null
            || spawner.IsBuildIncomplete(entry.buildName)))?.buildName;

    private void WantOnlyCountry()
    {
        wanted.Clear();
        Want(scenery.FindAll(entry => entry.countries.Contains(country)));
    }

    private void Want(List<PreloadingBuildData> entries)
    {
        foreach (var entry in entries)
        {
            wanted[entry.buildName] = Math.Max(entry.count, wanted.GetValueOrDefault(entry.buildName));
        }
    }

    /// <summary>Has another thread read what the run's gates need, so that no step waits for it.</summary>
    private void ReadAhead()
    {
        var skies = visited.ConvertAll(place => GroundManager.instance?.Sequences.SkyOf(place));
        var builds = wanted.Keys.Where(build => !stocked.ContainsKey(build));
        ahead.Keep<Template>(
            [.. skies.Select(sky => RunSequences.HatFolder + sky), .. builds.Select(build => SpawnManager.SceneryFolder + build)]);
        ahead.Keep<Material>(skies.SelectMany(DistrictLight.SkiesOf));
    }

    private IEnumerator<Wait> Change()
    {
        while (!ahead.IsReady)
        {
            yield return Wait.Step;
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

        foreach (var build in varying)
        {
            if (wanted.ContainsKey(build))
            {
                continue;
            }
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
