namespace Tumbleway.Game;

/// <summary>What an entry of a road is.</summary>
public enum MapType
{
    指定, // a fixed piece
    随机, // drawn from a library
    打组, // a package of pieces
    特殊, // a marker
    随机组, // a drawn package
    分叉路, // a fork
}

/// <summary>One entry in the designed order of a road's pieces.</summary>
[Inline]
public sealed class MapContent()
{
    public MapType type;
    public int sceneIndex;
    public int mapIndex;
    public int mapID = 1; // the piece; or the number of the library, package or package list; or the marker's kind
    public int obstacleID = 1;
    public int decorationID = 1; // 0: none
    public int pathID = 1;
    public float speed; // for a marker: how many entries after it belong to its section
    public float speed2; // once the list has been run through
    public float pipeSpeed;
    public string? info; // for a fork: its ids, joined by commas
    public string? commit; // the designer's note
    public bool distanceFlag;

    public MapContent(
        MapType type, int mapID, int obstacleID, float speed, float pipeSpeed, int decorationID, int pathID, bool distanceFlag)
        : this()
    {
        (this.type, this.mapID, this.obstacleID, this.decorationID, this.pathID) = (type, mapID, obstacleID, decorationID, pathID);
        (this.speed, this.pipeSpeed, this.distanceFlag) = (speed, pipeSpeed, distanceFlag);
    }

    /// <summary>From "A:map_plan:speed", "R:library:speed", "Z:package:speed" or "Boss:length".</summary>
    public MapContent(string text) : this()
    {
        switch (text.Split(':'))
        {
            case ["A", var piece, var pace, ..]:
                (mapID, obstacleID, _, _) = MapPiece.Parse(piece);
                speed = float.Parse(pace);
                break;
            case [var kind and ("R" or "Z"), var number, var pace, ..]:
                (type, mapID, speed) = (kind == "R" ? MapType.随机 : MapType.打组, int.Parse(number), float.Parse(pace));
                break;
            case ["Boss", var length, ..]:
                (type, speed) = (MapType.特殊, float.Parse(length));
                break;
        }
    }
}

/// <summary>A row of entries whose pieces belong to one scene.</summary>
[Inline]
public sealed class MapContentArr
{
    public MapContent[] mapContents = [];
    public int SceneID = 1;
    public bool useBuildStyle; // fixed and drawn pieces take their scenery from the country
    public int buildStyleID; // below 1: chosen
    public bool useSpeed2;
}
