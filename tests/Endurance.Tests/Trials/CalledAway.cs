using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Tumbleway.Endurance.Tests;

/// <summary>The system ends the real program in the middle of a run, as at a log-off: the run is paid in full.</summary>
public sealed partial class CalledAway : Trial
{
    private const int ShortestPlayMs = 3000;
    private const int LongestPlayMs = 60_000;

    private static readonly string[] Signals = ["TERM", "INT", "HUP"];

    protected override void Endure(int number)
    {
        Variant = Signals[number % Signals.Length];
        var folder = Path.Combine(Folder, $"player{number}");
        using (var journal = SettingsJournal.Open(folder))
        {
            Settings.Store = journal;
            TutorialManager.SkipLessons();
        }

        // Now and then it comes between two runs, or while the game still loads.
        for (var patience = ShortestPlayMs; !IsRunPaid(folder, patience); patience = patience * 3 / 2)
        {
            Assert.True(patience < LongestPlayMs, "No run was cut off.");
        }
    }

    /// <returns>False if there was no run to pay.</returns>
    private bool IsRunPaid(string folder, int playMs)
    {
        using var game = RealGame.Start(folder, "--report", "--play", "until UIMain; wait 2; press Start; bot 36000");
        var complaints = game.StandardError.ReadToEndAsync();
        var output = game.StandardOutput.ReadToEndAsync();
        Thread.Sleep(playMs);
        Process.Start("kill", [$"-{Variant}", $"{game.Id}"]).WaitForExit();
        game.WaitForExit();
        Assert.Equal((0, ""), (game.ExitCode, complaints.Result));

        string[] lines = output.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var report = Json.Parse(lines[^1]) as Dictionary<string, object?> ?? throw new FormatException(lines[^1]);
        if (lines[..^1].Select(RealGame.ReadNews).ToArray() is not [.., var before, var last]
            || last.Step != Convert.ToInt32(report["steps"])
            || report["distance"] is 0L)
        {
            return false;
        }

        Assert.Equal(Convert.ToInt32(report["coins"]), CoinsIn(last.Owned) - CoinsIn(before.Owned));
        using var journal = SettingsJournal.Open(folder);
        Settings.Store = journal;
        Assert.Equal(last.Owned, new SceneObject().Add<ItemManager>().GetItemDataString());
        return true;
    }

    /// <summary>What a player has none of isn't told.</summary>
    private static int CoinsIn(string owned) => CoinCount().Match(owned) is { Success: true } found ? int.Parse(found.Value) : 0;

    [GeneratedRegex(@"(?<=(^|,)2_)\d+")]
    private static partial Regex CoinCount();
}
