using System.Runtime.InteropServices;

namespace Tumbleway.Engine.Desktop;

/// <summary>
/// Linux's software driver draws with a thread on each core. Each picture waits for the last of them, and that is late whenever the
/// game's sound or the display needs its core for a moment.
/// </summary>
internal static class DrawingThreads
{
    private const string Setting = "LP_NUM_THREADS";

    /// <summary>With fewer, each of them counts.</summary>
    private const int ManyCores = 6;

    /// <summary>Only heard before a window is opened. A number that the player has set holds.</summary>
    public static void LeaveACoreFree()
    {
        if (OperatingSystem.IsLinux() && Environment.ProcessorCount >= ManyCores)
        {
            _ = SetVariable(Setting, $"{Environment.ProcessorCount - 1}", overwrites: 0);
        }
    }

    [DllImport("libc", EntryPoint = "setenv")]
    private static extern int SetVariable(string name, string value, int overwrites);
}
