namespace Tumbleway.Game;

/// <summary>A piece with its plans and path, as libraries and packages name it: "map_obstacles[_scenery[_path]]".</summary>
public readonly record struct MapPiece(int MapID, int ObstacleID, int DecorationID, int PathID)
{
    public static MapPiece Parse(string text) => MapLib.Numbers(text, '_') is [var map, var obstacles, .. var rest]
        ? new(map, obstacles, rest.FirstOrDefault(), rest.Skip(1).FirstOrDefault(1))
        : throw new FormatException($"The road piece '{text}' names no obstacle plan.");
}

/// <summary>A list joined by commas: pieces (a library or a package), package numbers, or the scenery plans of a style.</summary>
[Inline]
public sealed class MapLib()
{
    public string maps = "3_1,3_2,3_3,3_4,3_5,3_15";
    public string info = "地图库描述";

    private MapPiece[] pieces = [];
    private string? parsedFrom;
    private (string? Text, int[] Plans) style;

    public MapLib(string maps, string info) : this() => (this.maps, this.info) = (maps, info);

    public int Count => Pieces.Count;

    public IReadOnlyList<MapPiece> Pieces
    {
        get
        {
            if (parsedFrom != maps)
            {
                ParseData();
            }

            return pieces;
        }
    }

    /// <summary>The list read as a style.</summary>
    public int[] Plans => (style.Text == maps ? style : style = (maps, Numbers(maps))).Plans;

    public static int[] Numbers(string text, char separator = ',') => Array.ConvertAll(text.Split(separator), int.Parse);

    /// <summary>A malformed entry is reported; it and those after it stay zero.</summary>
    public void ParseData()
    {
        parsedFrom = maps;
        string[] entries = maps.Split(',');
        pieces = new MapPiece[entries.Length];
        try
        {
            for (int i = 0; i < entries.Length; i++)
            {
                pieces[i] = MapPiece.Parse(entries[i]);
            }
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Log.Error(error.Message);
        }
    }

    public int GetMapID(int index) => Pieces[index].MapID;

    public int GetObstacleID(int index) => Pieces[index].ObstacleID;

    public int GetDecorationID(int index) => Pieces[index].DecorationID;

    public MapContent[] GetMapContentArray(float speed) =>
        [.. Pieces.Select(piece =>
            new MapContent(MapType.指定, piece.MapID, piece.ObstacleID, speed, 0, piece.DecorationID, 1, false))];
}

/// <summary>A country: its sky, its scene, and its styles of scenery, numbered from 1.</summary>
[Inline]
public sealed class MapLibCountry
{
    public string countryName = "";
    public string skyboxName = "";
    public int sceneID = 1;
    public bool isChooseSkip;
    public MapLib[] sceneBuildIDsArr = [];
}
