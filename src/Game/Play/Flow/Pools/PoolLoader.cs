/*
 * Turns preloading tables into spare copies in the spawner's CopyPools. LoadAsset does the first
 * fill: CountryScenery narrows the table to the first country, EntriesOf looks up the templates,
 * and the loop stocks them and reports progress. LoadObjectAsset swaps the pools for those of
 * another scene, sparing the names that LoadAsset put in keptPools. Both are routines that pause
 * between batches, and run their callback once the pools are filled. AddPack does its work within
 * a single call.
 */
namespace Tumbleway.Game;

/// <summary>Fills the object pools from a preloading table, a little in each step.</summary>
public sealed class PoolLoader(SpawnManager spawner)
{
    private const string SceneryPack = "build";
    private const string EndlessTable = "Endless";
    private const int EnemyCopies = 5;
    private const int SparkleCopies = 10;
    private const int EntriesPerStep = 2;
    private const int CopiesPerStep = 30;

    /// <summary>The pools that outlast scene changes: those of the first scene, when content is scarce.</summary>
    private readonly HashSet<string> keptPools = [];

    /// <summary>
    /// Build names that EntriesOf has met. They are only added, so emptying the pools doesn't make
    /// AddPack stock a build again.
    /// </summary>
    private readonly HashSet<string> stockedBuilds = [];

    /// <summary>What stands on a spot of its own isn't lent, and would otherwise be read when the hero comes near.</summary>
    private readonly ContentHold unlent = new();

    private CopyPools Pools => spawner.Pools;

    public IEnumerator<Wait> LoadAsset(PreloadingData? table, Action? callback)
    {
        Report(0);
        var isLevel = GameControl.instance is { isLevelMode: true };
        unlent.Keep<Template>(Content.List(ObstacleSpecialConstant.Folder, ".xml"));
        if (GameHelper.isFromLoading)
        {
            GameRunUI.initBufferPool();
        }
        GameOpenning.instance?.LoadResource();
        Stock(spawner.pickups.FirstOrDefault(), spawner.CoinNum);
        foreach (var enemy in LevelModelManager.Instance is { isSpecialLevel: true } or { IsEnemyLevel: true } ? spawner.enemys : [])
        {
            Stock(enemy, EnemyCopies);
            yield return Wait.Step;
        }
        (spawner.mechaIcon, spawner.flyIcon) = (Template.Load("Push/MechaIcon"), Template.Load("Push/FlyIcon"));
        if (!isLevel)
        {
            spawner.MenuScenes.Create(() => GameControl.instance?.StartLoadGame());
        }
        Stock(AssetManager.instance?.pickUpParticle, QualityManager.isLow ? 0 : SparkleCopies);

        var entries = EntriesOf(OfFirstCountry(table));
        // Stock adds copies without looking at what is there, so a template both in the table and
        // among the spares gets the sum: 3 and 2 make 5.
        entries.AddRange(spawner.spares.Select(spare => (spare.template, spare.count)));
        foreach (var (index, (template, count)) in entries.Index())
        {
            // The share of entries already done: with 4 entries 0, 0.25, 0.5 and 0.75. The 1 is
            // reported only after the loop.
            Report((float)index / entries.Count);
            Stock(template, count);
            if (QualityManager.isLow && !isLevel)
            {
                keptPools.Add(template.Name);
            }
            // With a haste of 3, a pause follows every 6th entry, however many copies each entry
            // asks for.
            if ((index + 1) % (EntriesPerStep * LoadGameSceneUI.LoadingHaste) == 0)
            {
                yield return Wait.Step;
            }
        }
        yield return Wait.Step;

        // Loading leaves much litter.
        Device.ReturnMemory();
        Report(1);
        callback?.Invoke();
        if (!GameHelper.isFromLoading && !isLevel)
        {
            GameControl.instance?.StartGame();
        }
    }

    public IEnumerator<Wait> LoadObjectAsset(int sceneId, PreloadingData? table, Action? callback)
    {
        var handled = 0;
        // The array is a snapshot: during a pause, a returned copy may add a new name to the
        // pools, which would break a running enumeration.
        foreach (var name in Pools.Names.Except(keptPools).ToArray())
        {
            while (Pools.TakeSpare(name) is { } copy)
            {
                copy.DestroyNow();
                // Copies destroyed here and copies made below share one counter, so a pause comes
                // after every 30th copy handled, whichever loop it falls in.
                if (++handled % CopiesPerStep == 0)
                {
                    yield return Wait.Step;
                }
            }
        }
        // CountryScenery still counts the destroyed copies as stocked. With its counts cleared,
        // its next change starts from the spare copies it really finds.
        spawner.Country.PoolsWereEmptied();
        // For the first scene the list is empty, so nothing is made and only the kept pools carry
        // over.
        foreach (var (template, count) in EntriesOf(sceneId == GroundManager.instance?.firstSceneID ? null : table))
        {
            var spare = Pools.SpareCount(template.Name);
            for (var needed = spare < count ? count - spare : count; needed > 0; needed--)
            {
                Pools.Stock(template, 1);
                if (++handled % CopiesPerStep == 0)
                {
                    yield return Wait.Step;
                }
            }
        }
        callback?.Invoke();
    }

    /// <summary>Takes the scenery of a content pack, and stocks what the endless road's table lists and no pool has yet.</summary>
    public void AddPack(string packName, IEnumerable<Template> templates)
    {
        if (packName != SceneryPack)
        {
            return;
        }
        // Precedes EntriesOf, whose GetBuildPrefab then finds the pack's templates under their
        // names instead of reading content.
        foreach (var template in templates.Where(template => template.Name != "FlyEarth"))
        {
            spawner.AddBuildPrefab(template);
        }
        var missing = PreloadingData.Load(EndlessTable)?.buildDataList.FindAll(entry => !stockedBuilds.Contains(entry.buildName));
        EntriesOf(new PreloadingData { buildDataList = missing ?? [] }).ForEach(entry => Stock(entry.Template, entry.Count));
        QualityManager.isResourceLow = QualityManager.isLow;
    }

    /// <summary>The pools have the rest of the loading bar after the road pieces.</summary>
    private static void Report(float share) =>
        AssetManager.instance?.loadedAssetPercent = float.Lerp(AssetManager.RoadLoaded, 1, share);

    private void Stock(Template? template, int count)
    {
        if (template is not null)
        {
            Pools.Stock(template, count);
        }
    }

    /// <summary>
    /// Changes the caller's table itself. Begin notes the wanted scenery as stocked before a copy
    /// exists, so the caller must then stock these entries in full. Without a road the table stays
    /// whole.
    /// </summary>
    private PreloadingData? OfFirstCountry(PreloadingData? table)
    {
        if (table is not null && GroundManager.instance is { } road)
        {
            table.buildDataList = [.. spawner.Country.Begin(table, road.Sequences.ChooseNextCountry())];
        }
        return table;
    }

    /// <summary>Scenery first, then obstacles. Entries without a template are reported and left out.</summary>
    private List<(Template Template, int Count)> EntriesOf(PreloadingData? table)
    {
        List<(Template, int)> entries = [];
        foreach (var build in table?.buildDataList ?? [])
        {
            stockedBuilds.Add(build.buildName);
            Add(spawner.GetBuildPrefab(build.buildName), build.count, "Build: " + build.buildName);
        }
        foreach (var obstacle in table?.obstacleDataList ?? [])
        {
            Add(spawner.GetObstaclePrefab(obstacle.obstacleID), obstacle.count, "Obstacle: " + obstacle.obstacleID);
        }
        return entries;

        void Add(Template? template, int count, string complaint)
        {
            if (template is null)
            {
                BriscoLog.Error(complaint);
            }
            else
            {
                entries.Add((template, count));
            }
        }
    }
}
