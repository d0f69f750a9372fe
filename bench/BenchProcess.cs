using System.Diagnostics;

namespace Tumbleway.Bench;

/// <summary>Another command of the bench in a process of its own, where nothing depends on what was played before it.</summary>
internal static class BenchProcess
{
    /// <param name="variables">Added to its environment.</param>
    /// <returns>What it wrote.</returns>
    public static string Run(string[] words, params (string Name, string Value)[] variables)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, words) { RedirectStandardOutput = true };
        foreach (var (name, value) in variables)
        {
            start.Environment[name] = value;
        }
        using var process = Process.Start(start)!;
        var output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? output : throw new InvalidOperationException($"\"{string.Join(' ', words)}\" failed.");
    }
}
