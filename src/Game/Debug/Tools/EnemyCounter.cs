namespace Tumbleway.Game;

/// <summary>Counts the enemies that the roads of the running game bring, by their ids.</summary>
public static class EnemyCounter
{
    public static IEnumerable<string> PrintAllMapRandoms() => World.All<MapRandom>().Select(road =>
    {
        var counts = PrintOneMapRandom(road);
        var each = string.Concat(counts.Select(entry => $"{entry.Key} -- {entry.Value} | "));
        return $"{road.Owner.Name}怪物个数: {each}总数 -- {counts.Values.Sum()}";
    });

    /// <summary>Only of pieces that are named outright, once for each time that they are.</summary>
    public static Dictionary<int, int> PrintOneMapRandom(MapRandom road)
    {
        Dictionary<int, int> counts = [];
        foreach (var (scene, entry) in road.mapContentArrList.SelectMany(list => list.mapContents.Select(entry => (list.SceneID, entry))))
        {
            if (entry.type is not (MapType.指定 or MapType.特殊))
            {
                Log.Info($"{entry.type}未统计");
            }
            foreach (var enemy in entry.type == MapType.指定 ? EnemiesOf($"Road_{scene}_{entry.mapID}", entry.obstacleID) : [])
            {
                counts[enemy.enemyId] = counts.GetValueOrDefault(enemy.enemyId) + 1;
            }
        }
        return counts;
    }

    private static EnemyControlData[] EnemiesOf(string piece, int plan)
    {
        if (AssetManager.LoadRoadSystemSegment(piece) is not SegmentSequence segment)
        {
            Log.Error($"{piece}不存在");
            return [];
        }
        if (plan > (segment.obstacles?.Length ?? 0))
        {
            Log.Error($"{piece}没有障碍方案{plan}");
            return [];
        }
        return plan < 1 ? [] : segment.obstacles![plan - 1].enemys ?? [];
    }
}
