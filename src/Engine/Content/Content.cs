namespace Tumbleway.Engine;

/// <summary>
/// The packaged resources, by paths such as "UI/UIMain". An asset is read once and shared by all who use it, on any thread.
/// </summary>
public static class Content
{
    private static readonly Lock Access = new();

    private static readonly Shelf Packaged = new([]);

    /// <summary>Changes with the overlay, so that what is being read without it isn't taken for its own.</summary>
    private static Shelf shelf = Packaged;

    /// <summary>What this thread is reading, from the outermost asset to the innermost.</summary>
    [ThreadStatic]
    private static List<(Type, string)>? beingRead;

    /// <summary>The folder "content" beside or above the program.</summary>
    public static string Folder { get; } = FindFolder();

    /// <summary>
    /// A folder whose files are taken before the packaged ones, such as a test's own. What was read stays known, except under an
    /// overlay that replaces packaged files. Files that are added to it later count once it is set anew.
    /// </summary>
    public static string? Overlay
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                lock (Access)
                {
                    shelf = value is null ? Packaged : new(Replaces(value) ? [] : Packaged.Sound);
                }
            }
        }
    }

    /// <summary>
    /// The asset, which then stays for as long as the program runs, or null if there is none. A damaged file is reported, once, and
    /// counts as missing. What is only needed for a while is borrowed, or kept in a <see cref="ContentHold"/>.
    /// </summary>
    public static T? Load<T>(string path) where T : class, IAsset<T>
    {
        var asset = Borrow<T>(path);

        // The parts of an asset stay with it.
        if (asset is not null && beingRead is null or [])
        {
            lock (Access)
            {
                shelf.KeptForGood.Add(asset);
            }
        }

        return asset;
    }

    /// <summary>The asset, which stays only while something refers to it or holds it.</summary>
    public static T? Borrow<T>(string path) where T : class, IAsset<T>
    {
        var key = (typeof(T), path);
        beingRead ??= [];
        if (TryRecall(key, out var known, out var readFor) || beingRead.Contains(key))
        {
            // An asset that names itself counts as missing there, or it would load for ever.
            return (T?)known;
        }

        beingRead.Add(key);
        try
        {
            return (T?)Enter(key, T.Read(path), readFor);
        }
        catch (Exception damage)
        {
            Log.Error($"{typeof(T).Name} '{path}' can't be read: {damage.Message}");
            return (T?)Enter(key, null, readFor);
        }
        finally
        {
            beingRead.RemoveAt(beingRead.Count - 1);
        }
    }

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

    /// <summary>The same for who reads many files one after the other: each takes the place of the last.</summary>
    public static ArraySegment<byte>? ReadInto(ref byte[] buffer, string path, string extension = "")
    {
        if (FindFile(path, extension) is not { } name)
        {
            return null;
        }
        using var file = File.OpenHandle(name);
        var length = (int)RandomAccess.GetLength(file);
        if (buffer.Length < length)
        {
            buffer = new byte[length * 2];
        }
        return new(buffer, 0, RandomAccess.Read(file, buffer.AsSpan(0, length), 0));
    }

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

    private static bool Replaces(string overlay) => Directory.Exists(overlay) && Directory
        .EnumerateFiles(overlay, "*", SearchOption.AllDirectories)
        .Any(file => File.Exists(Path.Combine(Folder, Path.GetRelativePath(overlay, file))));

    private static bool TryRecall((Type, string) key, out object? asset, out Shelf readFor)
    {
        lock (Access)
        {
            (asset, readFor) = (null, shelf);
            return shelf.Known.TryGetValue(key, out var entry) && (entry is null || (asset = entry.Target) is not null);
        }
    }

    /// <returns>The asset, or the one that another thread has read meanwhile.</returns>
    private static object? Enter((Type, string) key, object? asset, Shelf readFor)
    {
        lock (Access)
        {
            if (readFor != shelf)
            {
                return asset;
            }

            asset = shelf.Known.GetValueOrDefault(key)?.Target ?? asset;
            shelf.Known[key] = asset is null ? null : new(asset);
            return asset;
        }
    }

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

    private sealed class Shelf(IEnumerable<KeyValuePair<(Type, string), WeakReference?>> read)
    {
        /// <summary>All that was read and is still in use somewhere; null for what is missing or damaged.</summary>
        public Dictionary<(Type, string), WeakReference?> Known { get; } = new(read);

        public HashSet<object> KeptForGood { get; } = new(ReferenceEqualityComparer.Instance);

        public IEnumerable<KeyValuePair<(Type, string), WeakReference?>> Sound => Known.Where(entry => entry.Value is not null);
    }
}
