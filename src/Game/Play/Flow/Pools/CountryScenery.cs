namespace Tumbleway.Game;

/// <summary>
/// Holds the scenery templates, and has only those of the run's country in memory: another country's pools are stocked as it is
/// entered, a little in each step, and what it doesn't share with the last one goes.
/// </summary>
public sealed class CountryScenery(SpawnManager spawner)
{
    private const int DiscardedPerStep = 30;

    /// <summary>Long runs now and then need a copy more than the table counts.</summary>
    private const int Reserve = 1;

    private readonly ContentHold templates = new();
    private readonly Dictionary<string, Template?> known = [];
    private readonly HashSet<int> broken = [];

    /// <summary>The scene's first table stocks the first country.</summary>
    private int country;

    /// <summary>What common obstacles wear there.</summary>
    public Template? Hat { get; private set; }

    /// <summary>The preloading table with a country's scenery.</summary>
    public static string TableOf(int country) => country == 0 ? "Endless" : $"Country{country}";

    public Template? Load(string name) =>
        known.TryGetValue(name, out var template) ? template : known[name] = templates.Load<Template>(SpawnManager.SceneryFolder + name);

    /// <summary>Takes this template for a name from now on.</summary>
    public void Add(Template template) => known[template.Name] = template;

    /// <summary>False if a country lacks its sky or a piece of its scenery, which is reported the first time.</summary>
    public bool IsWhole(int country, string? skyName)
    {
        if (broken.Contains(country))
        {
            return false;
        }

        var names = SceneryOf(country).Select(build => build.buildName);
        var lacking = names.FirstOrDefault(name => Content.FindFile(SpawnManager.SceneryFolder + name, ".xml") is null)
            ?? (Material.Load(GameControl.SkyFolder + skyName) is null ? skyName : null);
        if (lacking is not null)
        {
            broken.Add(country);
            Log.Error($"Country {country} lacks '{lacking}'; country {GameControl.FallbackCountry} stands in.");
        }

        return lacking is null;
    }

    public void Enter(int next, string? skyName)
    {
        Hat = Template.Load($"Obstacle/Hats/{skyName}");
        if (next != country)
        {
            country = next;
            spawner.RestartRoutine(Exchange(SceneryOf(next)));
        }
    }

    private static List<PreloadingBuildData> SceneryOf(int country) => PreloadingData.Load(TableOf(country))?.buildDataList ?? [];

    private IEnumerator<Wait> Exchange(List<PreloadingBuildData> wanted)
    {
        var spares = spawner.spares.Select(spare => spare.template.Name);
        HashSet<string> kept = [.. wanted.Select(build => build.buildName), .. spares];
        templates.Keep<Template>(wanted.Select(build => SpawnManager.SceneryFolder + build.buildName));
        var discarded = 0;
        foreach (var name in known.Keys.Except(kept).ToArray())
        {
            known.Remove(name);
            while (spawner.Pools.TakeSpare(name) is { } copy)
            {
                copy.DestroyNow();
                if (++discarded % DiscardedPerStep == 0)
                {
                    yield return Wait.Step;
                }
            }
        }

        yield return Wait.Until(() => templates.IsReady);
        foreach (var build in wanted)
        {
            for (var have = spawner.Pools.SpareCount(build.buildName); have < build.count + Reserve; have++)
            {
                if (Load(build.buildName) is { } template)
                {
                    spawner.Pools.Stock(template, 1);
                    yield return Wait.Step;
                }
            }
        }
    }
}
