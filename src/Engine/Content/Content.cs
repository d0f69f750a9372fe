namespace Tumbleway.Engine;

/// <summary>The packaged resources, by paths such as "UI/UIMain". An asset is read once and then shared.</summary>
public static class Content
{
    private static readonly Dictionary<(Type, string), object?> Loaded = [];

    /// <summary>The folder "content" beside or above the program.</summary>
    public static string Folder { get; } = FindFolder();

    /// <summary>A folder whose files are taken before the packaged ones, such as a test's own.</summary>
    public static string? Overlay
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Loaded.Clear();
            }
        }
    }

    /// <summary>The asset, or null if there is none. A damaged file is reported, once, and counts as missing.</summary>
    public static T? Load<T>(string path) where T : class, IAsset<T>
    {
        if (Loaded.TryGetValue((typeof(T), path), out var known))
        {
            return (T?)known;
        }

        // Entered as missing first, so that an asset that names itself can't load for ever.
        Loaded[(typeof(T), path)] = null;
        try
        {
            return (T?)(Loaded[(typeof(T), path)] = T.Read(path));
        }
        catch (Exception damage)
        {
            Log.Error($"{typeof(T).Name} '{path}' can't be read: {damage.Message}");
            return null;
        }
    }

    /// <summary>Forgets a loaded asset, so that its memory is freed when its last user is gone.</summary>
    public static void Unload<T>(string path) where T : class, IAsset<T> => Loaded.Remove((typeof(T), path));

    /// <summary>The file's full name, or null. A path never leads out of the content.</summary>
    public static string? FindFile(string path, string extension = "")
    {
        if (!IsInside(path))
        {
            return null;
        }
        return Folders.Select(folder => Path.Combine(folder, path + extension)).FirstOrDefault(File.Exists);
    }

    public static byte[]? ReadBytes(string path, string extension = "") =>
        FindFile(path, extension) is { } file ? File.ReadAllBytes(file) : null;

    public static string? ReadText(string path, string extension = "") =>
        FindFile(path, extension) is { } file ? File.ReadAllText(file) : null;

    /// <summary>The paths, without extension, of all such files in a folder and below it, in alphabetical order.</summary>
    public static IEnumerable<string> List(string folder, string extension) =>
        Folders
            .Where(root => IsInside(folder) && Directory.Exists(Path.Combine(root, folder)))
            .SelectMany(root => Directory
                .EnumerateFiles(Path.Combine(root, folder), "*" + extension, SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(root, file)[..^extension.Length].Replace('\\', '/')))
            .Distinct()
            .Order(StringComparer.Ordinal);

    private static string[] Folders => Overlay is null ? [Folder] : [Overlay, Folder];

    private static bool IsInside(string path) => !Path.IsPathRooted(path) && !path.Split('/', '\\').Contains("..");

    private static string FindFolder()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var candidate = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(candidate))
            {
                return candidate;
            }
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
