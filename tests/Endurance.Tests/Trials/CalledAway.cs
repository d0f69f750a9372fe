using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Tumbleway.Endurance.Tests;

/// <summary>The system ends the real program in the middle of a run, as at a log-off: the run is paid in full.</summary>
public sealed partial class CalledAway : Trial
{
    private const int LongestPlayMs = 1500;
    private const int MostTries = 5;

    /// <summary>A ticket of the fair, which a new player gets from the script only. By it the game tells that the run has begun.</summary>
    private const string Ticket = ",51_1_";

    private const string Play = "until UIMain; wait 2; press Start; until GameRunPanel; wait 3; dev item 51 1; bot 36000";

    private const string Status = "/proc/self/status";

    /// <summary>A shell leaves what it runs in the background deaf to the last two.</summary>
    private static readonly string[] Signals =
        [.. new[] { (Name: "TERM", Number: 15), (Name: "INT", Number: 2), (Name: "HUP", Number: 1) }
            .Where(signal => (Ignored >> signal.Number - 1 & 1) == 0).Select(signal => signal.Name)];

    private static long Ignored =>
        File.Exists(Status) ? Convert.ToInt64(File.ReadLines(Status).Single(line => line.StartsWith("SigIgn")).Split('\t')[1], 16) : 0;

    protected override void Endure(int number)
    {
        Variant = Signals[number % Signals.Length];
        var (dice, tries) = (new Random(number), 0);

        // Now and then it comes between two runs.
        while (!IsRunPaid(Path.Combine(Folder, $"player{number}.{tries}"), dice.Next(LongestPlayMs)))
        {
            Assert.True(++tries < MostTries, "No run was cut off.");
        }
    }

    /// <returns>False if there was no run to pay.</returns>
    private bool IsRunPaid(string folder, int playMs)
    {
        using (var journal = SettingsJournal.Open(folder))
        {
            Settings.Store = journal;
            TutorialManager.SkipLessons();
        }

        using var game = RealGame.Start(folder, "--report", "--play", Play);
        var complaints = game.StandardError.ReadToEndAsync();
        List<string> lines = [];
        while (!lines.Exists(line => line.Contains(Ticket)) && game.StandardOutput.ReadLine() is { } news)
        {
            lines.Add(news);
        }
        Thread.Sleep(playMs);
        Process.Start("kill", [$"-{Variant}", $"{game.Id}"]).WaitForExit();
        lines.AddRange(game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries));
        game.WaitForExit();
        Assert.Equal((0, ""), (game.ExitCode, complaints.Result));

        var report = Json.Parse(lines[^1]) as Dictionary<string, object?> ?? throw new FormatException(lines[^1]);
        if (lines.SkipLast(1).Select(RealGame.ReadNews).ToArray() is not [.., var before, var last]
            || last.Step != Convert.ToInt32(report["steps"])
            || report["distance"] is 0L)
        {
            return false;
        }

        Assert.Equal(Convert.ToInt32(report["coins"]), CoinsIn(last.Owned) - CoinsIn(before.Owned));
        using var saved = SettingsJournal.Open(folder);
        Settings.Store = saved;
        Assert.Equal(last.Owned, new SceneObject().Add<ItemManager>().GetItemDataString());
        return true;
    }

    /// <summary>What a player has none of isn't told.</summary>
    private static int CoinsIn(string owned) => CoinCount().Match(owned) is { Success: true } found ? int.Parse(found.Value) : 0;

    [GeneratedRegex(@"(?<=(^|,)2_)\d+")]
    private static partial Regex CoinCount();
}
