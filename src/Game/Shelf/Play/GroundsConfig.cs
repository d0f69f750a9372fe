namespace Tumbleway.Game;

/// <summary>A road written as a plain row of "scene_map_plan" entries, for scenes that need no sequencer.</summary>
public sealed class GroundsConfig : Component
{
    /// <summary>For each scene, how many obstacle plans each of its maps has.</summary>
    private static readonly int[][] PlansPerMap = [[13, 13, 26, 13, 11], [10, 5, 5, 5, 3], [10, 5, 5, 5, 3]];

    public int SceneID = 1;
    public int GroundID;
    public int ObstaclesID;
    public int ID;

    /// <summary>Stays at the current entry.</summary>
    public bool isLoop;

    public string[] Config = [];

    /// <summary>Reads the current entry and moves on; an entry that names a boss switches the streamer to the boss road.</summary>
    public void StringToID()
    {
        if (Config[ID].Split('_') is [var scene, var map, var plan])
        {
            (SceneID, GroundID, ObstaclesID) = (int.Parse(scene), int.Parse(map), int.Parse(plan));
        }
        if (isLoop)
        {
            return;
        }
        ID = (ID + 1) % Config.Length;
        if (Config[ID].Split('_') is [_, "Boss", ..])
        {
            GroundManager.instance?.groundType = GroundType.Boss;
            ID = (ID + 1) % Config.Length;
        }
    }

    public int GetSceneId(int id) => int.Parse(Config[id].Split('_')[0]);

    public void CreateConfig() => Config =
    [
        .. from scene in PlansPerMap.Index()
            from map in scene.Item.Index()
            from plan in Enumerable.Range(0, map.Item)
            select $"{scene.Index + 1}_{map.Index + 1}_{plan}",
    ];
}
