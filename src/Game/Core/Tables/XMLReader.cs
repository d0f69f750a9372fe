namespace Tumbleway.Game;

/// <summary>One XML table of the road and the levels: packaged for playing, in a folder for the authoring tools.</summary>
public sealed class XMLReader<T>(string dir, string fileName) where T : class
{
    private readonly string path = Path.Join(dir, fileName);

    /// <summary>Null when no such table is packaged.</summary>
    public static T? ImportXMLDataInPlayingMode(string path)
    {
        T? table = null;
        FileUtil.ReadPackaged(path.EndsWith(FileUtil.Extension) ? path[..^FileUtil.Extension.Length] : path, ref table);
        return table;
    }

    public T? ImportXMLDataInEditorMode()
    {
        T? table = null;
        FileUtil.getResourceAtPath(path, ref table);
        return table;
    }

    public bool ExportXMLDataInEditorMode(T? data) => data != null && LTool.SerializeInfo(data, path, encrypt: false);

    public void DeleteXMLData()
    {
        if (File.Exists(path))
        {
            File.Delete(path);
        }
    }
}
