namespace Tumbleway.Game;

/// <summary>How many copies of each scenery and obstacle template a scene makes before its first run.</summary>
public sealed class PreloadingData
{
    public const string Folder = "PreloadingData";

    /// <summary>Sub sequences whose pieces come with this table; -1 stands for the race sequence.</summary>
    public List<int> subMapRandomIDs = [];

    public List<PreloadingBuildData> buildDataList = [];
    public List<PreloadingObstacleData> obstacleDataList = [];

    /// <summary>What the roads behind the gates need beyond the scenery that is always there, by the number of the place.</summary>
    public List<PreloadingPlaceData> placeDataList = [];

    /// <summary>Null if no such table is packaged.</summary>
    public static PreloadingData? Load(string name) => XMLReader<PreloadingData>.ImportXMLDataInPlayingMode($"{Folder}/{name}");
}

/// <summary>A scenery template and its number of copies.</summary>
public sealed class PreloadingBuildData
{
    public string buildName = "";
    public int count;

    /// <summary>The only countries that have it, by their index in the sequence; none for scenery that all may need.</summary>
    public List<int> countries = [];
}

/// <summary>The scenery on the road behind a gate.</summary>
public sealed class PreloadingPlaceData
{
    public List<PreloadingBuildData> buildDataList = [];
}

/// <summary>An obstacle id, counted from 1, and its number of copies.</summary>
public sealed class PreloadingObstacleData
{
    public int obstacleID;
    public int count;
}
