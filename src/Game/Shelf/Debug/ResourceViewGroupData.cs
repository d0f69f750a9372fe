namespace Tumbleway.Game;

/// <summary>Files that belong together in a browser of the game's resources. The first one stands for them all.</summary>
public sealed class ResourceViewGroupData : IComparable<ResourceViewGroupData>
{
    private const string ProjectFolder = "Assets";

    public List<string> paths = [];

    /// <summary>Empty for the first of the paths.</summary>
    public string defaultPath = "";

    public int Count => paths.Count;

    public string DefaultPath
    {
        get => defaultPath != "" ? defaultPath : paths.Find(path => path != "") ?? "";
        set => defaultPath = value;
    }

    public string FileName => Path.GetFileName(DefaultPath);

    public string FileNameWithoutExtend => Path.GetFileNameWithoutExtension(DefaultPath);

    public string PathWithoutExtend => $"{Path.GetDirectoryName(DefaultPath)}/{FileNameWithoutExtend}";

    /// <summary>As the project names it; empty for a file outside.</summary>
    public string ProjectPath =>
        DefaultPath.IndexOf(ProjectFolder, StringComparison.Ordinal) is >= 0 and var start ? DefaultPath[start..] : "";

    public void AddPath(string path)
    {
        path = path.Replace('\\', '/');
        if (HasPath(path))
        {
            Log.Info("已存在：" + path);
            return;
        }
        defaultPath = defaultPath == "" ? path : defaultPath;
        paths.Add(path);
    }

    /// <summary>A part of a path is enough.</summary>
    public bool HasPath(string path) => paths.Exists(known => known.Contains(path));

    public string GetPath(int index) => paths.ElementAtOrDefault(index) ?? "";

    public void RemoveAt(int index)
    {
        if (index >= 0 && index < paths.Count)
        {
            paths.RemoveAt(index);
        }
    }

    public void Clear() => paths.Clear();

    public int CompareTo(ResourceViewGroupData? other) => string.CompareOrdinal(FileNameWithoutExtend, other?.FileNameWithoutExtend);
}
