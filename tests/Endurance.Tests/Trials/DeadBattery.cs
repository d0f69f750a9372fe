using System.Globalization;

namespace Tumbleway.Endurance.Tests;

/// <summary>
/// A run of each kind, in the real program, which dies without a word: at any moment, and between a win and its result. The next start has
/// what an orderly end at that moment would have paid, but for half a minute of coins; after a win it has the whole prize, and the
/// start after that pays nothing more.
/// </summary>
public sealed class DeadBattery : Trial
{
    /// <summary>Of each variant. Half of them come between the win and its result, if there can be one.</summary>
    public static readonly int Kills = LongForm.Choose(brief: 2, full: 4);

    private const string Endless = "an endless run";
    private const int HalfAMinute = 30;
    private const float MostSeconds = 200;

    /// <summary>The hero runs on while the win is cheered, and may still find some.</summary>
    private const int MostCoinsOfAShow = 40;

    /// <summary>A ticket of the fair. By it the game tells that the bot begins.</summary>
    private const int Ticket = 51;

    /// <summary>What the system answers for a program that was ended by SIGKILL.</summary>
    private const int Killed = 137;

    private const string Arrive = "until UIMain; wait 1";

    /// <summary>How far the seasoned player has come. The map has two surprises for them, which would lie over its buttons.</summary>
    private const string Past =
        "until UIMain; wait 1; dev lesson; dev doors 40; dev levels 20; wait 1; press Map; press Take; wait 2; press Take; wait 2";

    private static readonly (string Name, string Way)[] Modes =
    [
        ("a duel", "press Play; wait 1; press Duels; wait 1; press Start"),
        ("a race", "press Play; wait 1; press Race; wait 3; press Start"),
        ("a level", "press Map; wait 3; press Onward; wait 1; press Start"),
        (Endless, "press Start"),
        ("the arena", "press Map; wait 3; press Arena; wait 1; press Join; wait 1; press Fight"),
    ];

    private int copies;

    protected override void Endure(int number)
    {
        var (dice, (mode, way)) = (new Random(number), Modes[number % Modes.Length]);
        var start = Path.Combine(Folder, "start");
        if (!Directory.Exists(start))
        {
            Play(start, number, Past);
        }

        var whole = RunTo(MostSeconds, "--until", "result");
        var (begin, result) = (whole.News.First(news => news.Owned.Contains($",{Ticket}_1_")).Step, whole.LastStep);
        var win = whole.News.Where(news => news.Step > begin)
            .Select(news => news.Step).TakeWhile(step => step < result).LastOrDefault(begin);
        var killsOfAWin = mode == Endless ? 0 : Kills / 2;
        for (var kill = killsOfAWin; kill < Kills; kill++)
        {
            var seconds = dice.NextSingle() * (result - begin) / Clock.StepsPerSecond;
            Variant = $"{mode}, killed after {seconds:f1} s";
            var (left, orderly) = (KillAfter(seconds), EndAfter(seconds));
            var earlier = seconds > HalfAMinute ? EndAfter(seconds - HalfAMinute) : orderly with { Coins = 0 };
            Assert.Equal(orderly with { Coins = left.Coins }, left);
            Assert.InRange(left.Coins, earlier.Coins, orderly.Coins);
        }

        // The arena's prize is no item, and comes a second and a half before its result.
        win = mode == "the arena" ? result - Clock.StepsPerSecond : win;
        for (var kill = 0; kill < killsOfAWin; kill++)
        {
            var seconds = (dice.Next(win, result) - begin + 1f) / Clock.StepsPerSecond;
            Variant = $"{mode}, killed {seconds - (win - begin) / (float)Clock.StepsPerSecond:f2} s after the win";
            var left = KillAfter(seconds);
            Assert.Equal(whole.Estate with { Coins = left.Coins }, left);
            Assert.InRange(left.Coins, whole.Estate.Coins - MostCoinsOfAShow, whole.Estate.Coins);
        }

        Story RunTo(float seconds, params string[] options) => Play(Copy(start), number, Script(way, seconds), options);

        // A word that was spelled on the way is paid in the hub.
        Estate EndAfter(float seconds)
        {
            var folder = Copy(start);
            Play(folder, number, Script(way, seconds));
            return Play(folder, number, Arrive).Estate;
        }

        Estate KillAfter(float seconds)
        {
            var folder = Copy(start);
            Play(folder, number, Script(way, seconds) + "; dev die");
            var left = Play(folder, number, Arrive).Estate;
            Assert.Equal(left, Play(folder, number, Arrive).Estate);
            return left;
        }
    }

    private static string Script(string way, float seconds) => string.Create(
        CultureInfo.InvariantCulture, $"until UIMain; wait 2; {way}; until GameRunPanel; dev item {Ticket} 1; bot {seconds}");

    private static Story Play(string folder, int seed, string script, params string[] options)
    {
        using var game = RealGame.Start(folder, ["--report", "--seed", $"{seed}", "--play", script, .. options]);
        var complaints = game.StandardError.ReadToEndAsync();
        var lines = game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        game.WaitForExit();
        Assert.Equal((script.EndsWith("die") ? Killed : 0, ""), (game.ExitCode, complaints.Result));

        var news = lines.Where(line => !line.StartsWith('{')).Select(RealGame.ReadNews).ToArray();
        var steps = Json.Parse(lines[^1]) is Dictionary<string, object?> report ? Convert.ToInt32(report["steps"]) : 0;
        return new(news, steps, Estate.In(folder));
    }

    private string Copy(string folder)
    {
        var copy = Path.Combine(Folder, $"{++copies}");
        Directory.CreateDirectory(copy);
        foreach (var file in Directory.GetFiles(folder))
        {
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        }
        return copy;
    }

    /// <param name="News">The steps in which the player's belongings changed.</param>
    private sealed record Story((int Step, string Owned)[] News, int LastStep, Estate Estate);

    /// <summary>All that a run can win.</summary>
    /// <param name="Items">All but coins, and but stamina, which comes back by itself.</param>
    private sealed record Estate(int Coins, string Items, int ArenaWins, int ArenaBonuses, int RacePoints)
    {
        public static Estate In(string folder)
        {
            Restart();
            using var journal = SettingsJournal.Open(folder);
            Settings.Store = journal;
            var owned = new SceneObject().Add<ItemManager>().ItemDic.Values.Where(item => item.Count > 0)
                .ToDictionary(item => (ItemID)item.itemId);
            return new(
                owned.GetValueOrDefault(ItemID.Coin)?.Count ?? 0,
                string.Join(' ', owned.Where(item => item.Key is not (ItemID.Coin or ItemID.Physical)).Select(item => $"{item.Value.itemId}x{item.Value.Count}")),
                TurnBasedData.s_progress,
                TurnBasedData.s_addHP + TurnBasedData.s_addAttack,
                PKGameOver.PKTotalScore);
        }
    }
}
