using System.Runtime.InteropServices;

namespace Tumbleway.App;

/// <summary>
/// The console from which the game was started. Whoever closes it while the game runs loses the words, never the game: nothing that is said
/// may keep the run from being paid.
/// </summary>
internal static class Terminal
{
    public static void Tell(string line) => Write(Console.Out, line);

    public static void Complain(string line) => Write(Console.Error, line);

    /// <summary>Says why the game can't start. Whoever double-clicked the packed game on Windows has no console to read that on.</summary>
    public static void Refuse(string reason)
    {
        Complain(reason);
        if (OperatingSystem.IsWindows() && Environment.GetCommandLineArgs().Length == 1 && GetConsoleWindow() == 0)
        {
            _ = MessageBox(0, reason, "Tumbleway", 0);
        }
    }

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

    [DllImport("kernel32")]
    private static extern nint GetConsoleWindow();

    [DllImport("user32", CharSet = CharSet.Unicode)]
    private static extern int MessageBox(nint owner, string text, string title, uint kind);
}
