namespace Tumbleway.App;

/// <summary>
/// The console from which the game was started. Whoever closes it while the game runs loses the words, never the game: nothing that is said
/// may keep the run from being paid.
/// </summary>
internal static class Terminal
{
    public static void Tell(string line) => Write(Console.Out, line);

    public static void Complain(string line) => Write(Console.Error, line);

    private static void Write(TextWriter console, string line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (IOException)
        {
            // Nobody is there to read it.
        }
    }
}
