using System.Reflection;

namespace Tumbleway.Engine;

/// <summary>Copies of content files as they were when the program was built. They stand in for damaged ones.</summary>
public static class Spares
{
    /// <summary>Holds them as resources, named by their paths in the content.</summary>
    public static Assembly? Source { get; set; }

    /// <summary>Tells the log that the copy is used; null if there is none.</summary>
    public static byte[]? Take(string pathWithExtension)
    {
        var names = Source?.GetManifestResourceNames() ?? [];
        if (Array.Find(names, name => name.Replace('\\', '/') == pathWithExtension) is not { } resource)
        {
            return null;
        }

        Log.ErrorOnce($"{pathWithExtension} is missing or damaged; the copy inside the program takes its place.");
        using var stream = Source!.GetManifestResourceStream(resource)!;
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
