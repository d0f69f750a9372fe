namespace Tumbleway.Game;

/// <summary>The maps of the journey, one for each country, and the one that shows.</summary>
public sealed class UIMapManager
{
    public const int LevelsOfAMap = 8;

    private static readonly string[] Panels =
        ["MapSunnyStreet", "MapWindyHarbour", "MapSnowglobeValley", "MapBiscuitCanyon", "MapLanternNight", "MapCloudWorks"];

    public static UIMapManager instance { get; } = new();

    public IReadOnlyList<MapInfo> maps { get; } = [.. Panels.Select((panel, index) => new MapInfo(panel, index * LevelsOfAMap, index))];

    public int curMapIndex { get; private set; }

    /// <summary>The map on which the next level lies; the last one when all are passed.</summary>
    public MapInfo CurrentMap => maps[Math.Clamp(ModelLevelCompleteManager.LevelsPassed / LevelsOfAMap, 0, maps.Count - 1)];

    /// <summary>Shows the map that the player has come to.</summary>
    public void ShowMap()
    {
        ModelLevelCompleteManager.instance.PassClosedRoads();
        ShowMap(CurrentMap.index);
    }

    public void ShowMap(int index)
    {
        if (index != curMapIndex)
        {
            LevelMapUI.Hide();
        }
        curMapIndex = index;
        Unfolding.NoteSeen("Map");
        LevelMapUI.Show(maps[index]);
    }

    public void ShowPre() => ShowMap((curMapIndex + maps.Count - 1) % maps.Count);

    public void ShowNext() => ShowMap((curMapIndex + 1) % maps.Count);

    public bool isMaxLevel(MapInfo map) => map.index >= maps.Count - 1;
}
