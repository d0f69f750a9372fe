namespace Tumbleway.Game;

/// <summary>
/// Keeps the pools' scenery to that of the country in which the road lies. On a change the new country's is read and copied, and the
/// old one's destroyed, a little in each step.
/// </summary>
public sealed class CountryScenery(SpawnManager spawner)
{
    private const int MadePerStep = 3;
    private const int DestroyedPerStep = 5;

    private readonly HashSet<string> stocked = [];
    private readonly ContentHold ahead = new();
    private List<PreloadingBuildData> scenery = [];
    private int country;

    /// <summary>Where a gate leads for a while.</summary>
    private int? visited;

    /// <summary>What common obstacles wear in this country; null for nothing.</summary>
    public Template? Hat { get; set; }

    /// <summary>The entries that are wanted when the pools are filled for the first time; the rest waits for its country.</summary>
    public IEnumerable<PreloadingBuildData> Begin(List<PreloadingBuildData> table, int firstCountry)
    {
        (scenery, country) = ([.. table.Where(entry => entry.countries.Count > 0)], firstCountry);
        stocked.Clear();
        stocked.UnionWith(scenery.Where(IsWanted).Select(entry => entry.buildName));
        return table.Except(scenery.Where(entry => !IsWanted(entry)));
    }

    public void Enter(int nextCountry)
    {
        if ((nextCountry != country || visited is not null) && scenery.Count > 0)
        {
            (country, visited) = (nextCountry, null);
            spawner.RestartRoutine(Change());
        }
    }

    /// <summary>Makes another country's scenery ready beside the run's own; null lets it go again.</summary>
    public void Visit(int? other)
    {
        if (visited != other && scenery.Count > 0)
        {
            visited = other;
            spawner.RestartRoutine(Change());
        }
    }

    /// <summary>Lets a visited country go, unless another is visited by now.</summary>
    public void EndVisit(int other)
    {
        if (visited == other)
        {
            Visit(null);
        }
    }

    /// <summary>The first piece of a country's scenery that there isn't, or that turned out to be incomplete when it was read.</summary>
    public string? MissingIn(int country) => scenery.Find(entry => entry.countries.Contains(country)
        && (Content.FindFile(SpawnManager.SceneryFolder + entry.buildName, ".xml") is null
            || spawner.IsBuildIncomplete(entry.buildName)))?.buildName;

    private bool IsWanted(PreloadingBuildData entry) => entry.countries.Contains(country) || (visited is { } other && entry.countries.Contains(other));

    private IEnumerator<Wait> Change()
    {
        // During a run the models are read on another thread first, so that no step waits for one.
        if (visited is not null)
        {
            ahead.Keep<Template>(scenery.Where(entry => IsWanted(entry) && !stocked.Contains(entry.buildName))
                .Select(entry => SpawnManager.SceneryFolder + entry.buildName));
            while (!ahead.IsReady)
            {
                yield return Wait.Step;
            }
        }

        foreach (var entry in scenery.Where(entry => IsWanted(entry) && stocked.Add(entry.buildName)).ToArray())
        {
            spawner.Pools.Open(entry.buildName);
            var template = spawner.GetBuildPrefab(entry.buildName);
            yield return Wait.Step;
            for (var made = 0; template is not null && made < entry.count; made += MadePerStep)
            {
                spawner.Pools.Stock(template, Math.Min(MadePerStep, entry.count - made));
                yield return Wait.Step;
            }
        }

        ahead.LetGo();

        // An exchange that was cut short by the next one may have left spare copies behind.
        foreach (var entry in scenery.Where(entry => !IsWanted(entry)))
        {
            stocked.Remove(entry.buildName);
            spawner.Pools.Close(entry.buildName);
            spawner.ForgetBuildPrefab(entry.buildName);
            for (var destroyed = 1; spawner.Pools.TakeSpare(entry.buildName) is { } copy; destroyed++)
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
