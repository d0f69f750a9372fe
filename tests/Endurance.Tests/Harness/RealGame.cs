using System.Diagnostics;
using Tumbleway.App;

namespace Tumbleway.Endurance.Tests;

/// <summary>The real program, in a process of its own that can be killed.</summary>
public static class RealGame
{
    public static Process Start(string folder, params IEnumerable<string> arguments) =>
        Process.Start(new ProcessStartInfo(
            "dotnet", [typeof(Session).Assembly.Location, "--headless", "--tell", "--data", folder, .. arguments])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

    /// <summary>What <c>--tell</c> prints: a step, and what the player owned in it.</summary>
    public static (int Step, string Owned) ReadNews(string line) =>
        line.TrimEnd('\r').Split(' ') is [var step, var owned] ? (int.Parse(step), owned) : throw new FormatException(line);
}
