using System.Diagnostics;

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

    public static void Main(string[] arguments)
    {
        using var trial = (Trial)Activator.CreateInstance(Type.GetType($"{typeof(Trial).Namespace}.{arguments[0]}", throwOnError: true)!)!;
        while (int.TryParse(Console.ReadLine(), out var number))
        {
            Console.WriteLine(trial.FindFault(number)?.ReplaceLineEndings("\t") ?? $"{Passed} {string.Join(' ', Sitting.PanelsSeen)}");
        }
    }
}
