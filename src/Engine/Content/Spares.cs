using System.Reflection;
using System.Text;
using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>Copies of content files as they were when the program was built. They stand in for damaged ones.</summary>
public static class Spares
{
    /// <summary>The assembly that holds them as resources, named by their paths in the content.</summary>
    public static string? Source { get; set; }

    /// <summary>Tells the log that the copy is used; null if there is none.</summary>
    public static byte[]? Take(string pathWithExtension)
    {
        var spare = Find(pathWithExtension);
        if (spare is not null)
        {
            Log.ErrorOnce($"{pathWithExtension} is missing or damaged; the copy inside the program takes its place.");
        }
        return spare;
    }

    internal static XElement? FindXml(string path) =>
        Find(path + ".xml") is { } spare ? XmlText.Parse(Encoding.UTF8.GetString(spare)) : null;

    private static byte[]? Find(string pathWithExtension)
    {
        var spares = Source is null ? null : Assembly.Load(Source);
        if (spares?.GetManifestResourceNames().FirstOrDefault(name => name.Replace('\\', '/') == pathWithExtension) is not { } resource)
        {
            return null;
        }

        using var stream = spares.GetManifestResourceStream(resource)!;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
