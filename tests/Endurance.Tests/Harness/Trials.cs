/*
 * Runs a trial for the numbers from 0 to count - 1 in several worker processes. Each thread in
 * Employ owns one process and feeds it numbers from a shared queue, one line out and one line
 * back, until the queue is empty. Faults and panels gather in concurrent collections, which Run
 * judges after all threads are done.
 */
using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tumbleway.Endurance.Tests;

/// <summary>Shares the numbers of a <see cref="Trial"/> out among workers, as there is only one world in a process.</summary>
public static class Trials
{
    private const int WorkersOfShortForm = 3;
    private const int FaultsShown = 10;

    /// <summary>Only there to end an endless loop: far beyond what the slowest machine needs for one number.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(20);

    /// <returns>The panels that were on top.</returns>
    public static IReadOnlyCollection<string> Run<T>(int count) where T : Trial
    {
        var numbers = new ConcurrentQueue<int>(Enumerable.Range(0, count));
        var (faults, seen) = (new ConcurrentQueue<string>(), new ConcurrentDictionary<string, bool>());
        var workers = Math.Min(Environment.ProcessorCount, LongForm.Choose(WorkersOfShortForm, count));
        // No more workers than numbers. Employ blocks while it waits for answers, hence a
        // long-running task for each.
        Task.WaitAll(Enumerable.Range(0, Math.Min(workers, count))
            .Select(_ => Task.Factory.StartNew(() => Employ(typeof(T).Name, numbers, faults, seen), TaskCreationOptions.LongRunning)));

        Assert.True(faults.IsEmpty, $"{faults.Count} of {count} failed:\n{string.Join("\n\n", faults.Take(FaultsShown))}");
        return [.. seen.Keys];
    }

    private static void Employ(
        string trial, ConcurrentQueue<int> numbers, ConcurrentQueue<string> faults, ConcurrentDictionary<string, bool> seen)
    {
        using var worker = Worker.Start(trial);
        while (numbers.TryDequeue(out var number))
        {
            worker.StandardInput.WriteLine(number);
            if (AnswerOf(worker) is not { } answer)
            {
                // A worker that is lost isn't replaced: the numbers left go to the others, and
                // this fault fails the run in any case.
                faults.Enqueue($"{trial} {number} crashed or hangs.");
                worker.Kill(entireProcessTree: true);
                return;
            }
            // A pass reads "passed" and then the panels, parted by spaces. They repeat those of
            // earlier answers, which the keys of seen absorb. Anything else is a fault, whose line
            // breaks the worker has turned into tabs.
            if (answer.Split(' ') is [Worker.Passed, .. var panels])
            {
                Array.ForEach(panels, panel => seen[panel] = true);
            }
            else
            {
                faults.Enqueue(answer.Replace('\t', '\n'));
            }
        }
        // The end of its input ends the worker's loop, so the wait returns.
        worker.StandardInput.Close();
        worker.WaitForExit();
    }

    /// <summary>
    /// Null when patience runs out as well as when the output ends because the process is gone.
    /// </summary>
    private static string? AnswerOf(Process worker) =>
        worker.StandardOutput.ReadLineAsync() is var line && line.Wait(Patience) ? line.Result : null;
}
