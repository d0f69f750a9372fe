namespace Tumbleway.Game;

/// <summary>Copies of the tables and road pieces as they were when the program was built. They stand in for damaged files.</summary>
public static class Spares
{
    /// <summary>Tells the log that the copy is used; null if there is none.</summary>
    public static byte[]? Take(string pathWithExtension)
    {
        using var stream = typeof(Spares).Assembly.GetManifestResourceStream(pathWithExtension);
        if (stream is null)
        {
            return null;
        }

        Log.ErrorOnce($"{pathWithExtension} is missing or damaged; the copy inside the program takes its place.");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
