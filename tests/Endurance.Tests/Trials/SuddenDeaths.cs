namespace Tumbleway.Endurance.Tests;

/// <summary>
/// The real program, killed again and again while it plays and shops on one player's data. Every other player has the means for
/// all that is sold and drawn, and presses whatever is there.
/// </summary>
public sealed class SuddenDeaths : Trial
{
    private const int PocketMoney = 40_000;
    private const int MostChangesInALife = 8;
    private const int LongestWaitMs = 1500;

    /// <summary>Seconds of game time. It only ends a game whose test was broken off before the kill.</summary>
    private const int LongestLife = 36_000;

    /// <summary>The loading screen is still up then, so the player can't have done anything.</summary>
    private const int StepsOfLoading = 300;

    /// <summary>No step saves more lines than this.</summary>
    private const int LinesOfAStep = 20;

    /// <summary>Comes with all that a new player gets. Who died before that gets it at the next start.</summary>
    private static readonly string FirstHero = $",{(int)ItemID.Role1}_1_";

    private static int Kills { get; } = LongForm.Choose(brief: 4, full: 10);

    protected override void Endure(int number)
    {
        var dice = new Random(number);
        var folder = Path.Combine(Folder, $"player{number}");
        var (saved, isRich) = ("", number % 2 == 1);
        for (var life = 0; life < Kills; life++)
        {
            Variant = $"life {life}";
            var told = LiveAndDie(folder, dice, isRich ? 3 : 1);
            var journal = Path.Combine(folder, SettingsJournal.FileName);
            var lines = LinesOf(journal);

            if (saved != "")
            {
                Assert.All(told.Where(news => news.Step < StepsOfLoading), news => Assert.Equal(saved, news.Owned));
            }

            // The step in which it died may have saved what it had no time to tell.
            var lastKnown = told is [.., var last] ? last.Owned : saved;
            Assert.Contains(lastKnown, Enumerable.Range(0, LinesOfAStep).Select(untold => OwnedAfter(lines.SkipLast(untold))));
            saved = OwnedAfter(lines) is var owned && owned.Contains(FirstHero) ? owned : "";
            if (saved != "" && isRich && life == 0)
            {
                saved = Owned(folder, GiveMeans);
            }
            else if (saved != "" && dice.Next(2) == 0)
            {
                saved = Owned(folder, items => items.AddItem(ItemID.Coin, PocketMoney));
            }
        }
    }

    /// <summary>It dies while it starts, at any moment of play, or just after a change, when the next is most likely under way.</summary>
    private static List<(int Step, string Owned)> LiveAndDie(string folder, Random dice, int monkeysInFour)
    {
        var player = dice.Next(4) < monkeysInFour ? "monkey" : "bot";
        using var game = RealGame.Start(
            folder, "--play", player, "--skill", "0.5", "--seed", $"{dice.Next()}", "--after", $"{LongestLife}");
        var complaints = game.StandardError.ReadToEndAsync();

        var lines = Enumerable.Range(0, dice.Next(MostChangesInALife))
            .Select(_ => game.StandardOutput.ReadLine()).OfType<string>().ToList();
        Thread.Sleep(lines is [] || dice.Next(2) == 0 ? dice.Next(LongestWaitMs) : 0);

        // The monkey also finds the way out.
        Assert.True(!game.HasExited || game.ExitCode == 0, "The game ended by itself.");
        game.Kill();
        game.WaitForExit();

        Assert.Equal("", complaints.Result);
        lines.AddRange(game.StandardOutput.ReadToEnd().Split('\n')[..^1]);
        return [.. lines.Select(RealGame.ReadNews)];
    }

    private static string[] LinesOf(string journal) => File.Exists(journal) ? File.ReadAllText(journal).Split('\n')[..^1] : [];

    private static void GiveMeans(ItemManager items)
    {
        TutorialManager.SkipLessons();
        Fortune.GiveMoney(items);
        Fortune.GivePast(items, new Random(0));
        Fortune.GiveTokens(items);
    }

    private static string Owned(string folder, Action<ItemManager>? change = null)
    {
        Restart();
        using var journal = SettingsJournal.Open(folder);
        Settings.Store = journal;
        var items = new SceneObject().Add<ItemManager>();
        change?.Invoke(items);
        return items.GetItemDataString();
    }

    /// <summary>Reads a copy, so that the next life finds the file as the last one left it.</summary>
    private string OwnedAfter(IEnumerable<string> lines)
    {
        File.Delete(Path.Combine(Device.DataFolder, SettingsJournal.CopyName));
        File.WriteAllText(Path.Combine(Device.DataFolder, SettingsJournal.FileName), string.Concat(lines.Select(line => line + '\n')));
        return Owned(Device.DataFolder);
    }
}
