namespace Tumbleway.Book;

/// <summary>Makes the picture book, or the named chapters of it. An error fails it.</summary>
internal static class Program
{
    private static readonly string[] MadeFolders = ["Audios", "Fonts", "Models", "Segments", "Sprites", "Textures"];

    private static int Main(string[] names)
    {
        var errors = 0;
        Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error)
            {
                errors++;
                Console.Error.WriteLine(text);
            }
        };
        GameSetup.Install();
        using var studio = new Studio();
        var things = new ThingChapters(studio);
        var screens = new ScreenChapters(studio);
        Dictionary<string, Func<IEnumerable<Entry>>> chapters = new(StringComparer.OrdinalIgnoreCase)
        {
            ["Heroes"] = things.Heroes,
            ["Clips"] = things.Clips,
            ["Models"] = things.Models,
            ["Effects"] = things.Effects,
            ["Road"] = screens.Road,
            ["Sprites"] = screens.Sprites,
            ["Panels"] = ScreenChapters.Panels,
            ["Sounds"] = SoundChapter.Sounds,
        };
        if (names.FirstOrDefault(name => !chapters.ContainsKey(name)) is { } unknown)
        {
            Console.Error.WriteLine($"'{unknown}' is none of {string.Join(", ", chapters.Keys)}");
            return 2;
        }

        var page = new Page(Path.GetFullPath(Path.Combine(Content.Folder, "..", "artifacts", "book")));
        foreach (var name in names.Length > 0 ? names : [.. chapters.Keys])
        {
            Console.WriteLine($"{name}: {page.Add(name, chapters[name]())}");
        }

        var sizes = MadeFolders.ToDictionary(folder => folder, BytesIn);
        var summary = $"Made content: {Megabytes(sizes.Values.Sum())}";
        page.Add(summary, sizes.Select(size => new Entry(size.Key, Megabytes(size.Value))));
        Console.WriteLine($"{page.Save()}\n{summary}");
        return errors == 0 ? 0 : 1;
    }

    private static long BytesIn(string folder) => new DirectoryInfo(Path.Combine(Content.Folder, folder))
        .EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length);

    private static string Megabytes(long bytes) => $"{bytes / 1e6:0.0} MB";
}
