using System.Diagnostics;
using Xunit.Runner.InProc.SystemConsole;

namespace Tumbleway.Endurance.Tests;

/// <summary>
/// This assembly as a program: it runs a <see cref="Trial"/> for each number that it reads, and answers each with one line.
/// By hand: <c>seq 1 50 | dotnet artifacts/bin/Endurance.Tests/debug/Tumbleway.Endurance.Tests.dll Mischief</c>.
/// </summary>
public static class Worker
{
    /// <summary>The panels that were seen so far follow.</summary>
    public const string Passed = "passed";

    public static Process Start(string trial) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Worker).Assembly.Location, trial])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;

    /// <summary>Without the name of a trial it is the runner of the tests, which starts this program, too.</summary>
    public static int Main(string[] arguments)
    {
        if (arguments is not [var name] || Type.GetType($"{typeof(Trial).Namespace}.{name}") is not { } kind)
        {
            return ConsoleRunner.Run(arguments).GetAwaiter().GetResult();
        }

        using var trial = (Trial)Activator.CreateInstance(kind)!;
        while (int.TryParse(Console.ReadLine(), out var number))
        {
            Console.WriteLine(trial.FindFault(number)?.ReplaceLineEndings("\t") ?? $"{Passed} {string.Join(' ', Sitting.PanelsSeen)}");
        }

        return 0;
    }
}
