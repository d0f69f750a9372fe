namespace Tumbleway.Game;

/// <summary>One piece, or one marker, as the sequencer hands it to the streamer.</summary>
public sealed class MapConfig(
    MapType type, int sceneID, int mapID, int obstacleID, int loop, int decorationID, int pathID,
    float speed, float pipeSpeed, string? info, bool distanceFlag)
{
    public MapType type = type;
    public int sceneID = sceneID;
    public int mapID = mapID;
    public int obstacleID = obstacleID;
    public float speed = speed;
    public float pipeSpeed = pipeSpeed;
    public int decorationID = decorationID;
    public int pathID = pathID;
    public string? info = info;
    public int loop = loop; // how often its list has been run through
    public bool distanceFlag = distanceFlag;

    public MapConfig() : this(MapType.指定, 1, 1, 0, 0, 0, 1, 0, 0, null, false)
    {
    }

    public MapConfig Copy() => (MapConfig)MemberwiseClone();
}

/// <summary>A piece to build ahead: twice when it can follow itself.</summary>
public sealed class LoadMapInfo(int mapID, int num)
{
    public int mapID = mapID;
    public int num = num;
}
