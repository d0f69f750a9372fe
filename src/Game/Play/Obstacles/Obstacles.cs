namespace Tumbleway.Game;

/// <summary>The plans of a road piece.</summary>
public sealed class Obstacles : Component
{
    public SceneObject[] obstacle = [];
    public SceneObject[] build = [];
    public int sceneID;
    public int mapID;

    public void SetObstacleID(int scene, int map, int obstacleID, int buildID, BuildLoadType buildLoadType, bool onlyCoinsShow) =>
        (sceneID, mapID) = (scene, map);

    public void OnDisableObstacle() => AssetManager.instance?.addObject(Owner, sceneID, mapID, false);
}
