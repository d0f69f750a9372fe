using System.Net;
using System.Text;

namespace Tumbleway.Book;

/// <summary>One thing in the book, with what was measured of it.</summary>
internal sealed record Entry(string Name, string Facts, Texture? Picture = null, string? SoundFile = null)
{
    public static string SizeOf(string path, string extension) =>
        $"{new FileInfo(Content.FindFile(path, extension)!).Length / 1000.0:0.#} kB";
}

/// <summary>The book's one web page, with the pictures of each chapter in a folder beside it.</summary>
internal sealed class Page(string folder)
{
    private const string Head = """
        <!DOCTYPE html>
        <meta charset="utf-8">
        <title>Tumbleway picture book</title>
        <style>
          body { margin: 2em; background: #FFF6E4; color: #2B2950; font: 14px sans-serif; }
          section { display: flex; flex-wrap: wrap; gap: 12px; }
          figure { margin: 0; padding: 8px; border-radius: 12px; background: white; }
          img, audio, b { display: block; max-width: 100%; }
        </style>
        <h1>Tumbleway picture book</h1>

        """;

    private readonly StringBuilder text = new(Head);

    /// <returns>How many entries the chapter has.</returns>
    public int Add(string chapter, IEnumerable<Entry> entries)
    {
        var count = 0;
        text.AppendLine($"<h2>{WebUtility.HtmlEncode(chapter)}</h2><section>");
        foreach (var entry in entries)
        {
            var caption = $"<b>{WebUtility.HtmlEncode(entry.Name)}</b>{WebUtility.HtmlEncode(entry.Facts)}";
            text.AppendLine($"<figure>{Exhibit(chapter, entry)}<figcaption>{caption}</figcaption></figure>");
            count++;
        }

        text.AppendLine("</section>");
        return count;
    }

    /// <returns>The page's file.</returns>
    public string Save()
    {
        var file = Path.Combine(Directory.CreateDirectory(folder).FullName, "index.html");
        File.WriteAllText(file, text.ToString());
        return file;
    }

    private string Exhibit(string chapter, Entry entry)
    {
        if (entry.Picture is null)
        {
            return entry.SoundFile is { } sound
                ? $"""<audio controls preload="none" src="{new Uri(sound).AbsoluteUri}"></audio>"""
                : "";
        }

        var file = $"{chapter.ToLowerInvariant()}/{entry.Name.Replace('/', '-')}.png";
        Directory.CreateDirectory(Path.Combine(folder, Path.GetDirectoryName(file)!));
        File.WriteAllBytes(Path.Combine(folder, file), entry.Picture.ToPng());
        return $"""<img loading="lazy" src="{file}">""";
    }
}
