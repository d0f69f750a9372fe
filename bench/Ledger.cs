using System.Diagnostics;

namespace Tumbleway.Bench;

/// <summary>Notes where coins and diamonds come from, and what they are spent on.</summary>
public sealed class Ledger
{
    private const int LongestName = 28;
    private const string EndlessRuns = "endless runs";

    /// <summary>What a source is meant to bring on an average day, and the classes that pay it. The first class found counts.</summary>
    private static readonly List<Source> Sources =
    [
        new("the road, in every mode", 2600, 0, "PKGameOver", "GameRunTurnBased", "GameOverTurnBased", "PickupRewards", "GameRunTipsUI"),
        new("doubled results", 900, 0),
        new("the shop's videos", 6000, 60, "VideoOffer"),
        new("for what was missing", 750, 15, "UIShortfall"),
        new("the super gift", 0, 10, "SuperGiftPanel"),
        new("goals, tasks and levels", 750, 13,
            "AchievementManager", "ModelLevelManager", "ModelLevelMessage", "ModelLevelRewardManage",
            "ModelLevelReward", "TaskItem", "LevelOverRewardUI", "DropBoxUI"),
        new("gifts by the clock", 250, 0, "Online_Reward_Mananger", "RewardTimeManager"),
        new("ship and tap box", 250, 0, "ButtonShipUI", "MapCollection"),
        new("chests and eggs", 700, 3, "ChestBoxManager", "PuzzleConfig", "PetRewardManager"),
        new("Tock's Spinner", 250, 2, "FairPrize", "LuckWheelManager"),
        new("gifts of the week", 700, 2, "SevenDayRewardUI", "DailyAdRewardUI", "ADBoxUI"),
        new("the word of the day", 250, 0, "WordTaskConfig"),
        new("the leaderboard", 250, 3, "RankPrizes"),
        new("records and video box", 300, 5, "RecordPrize", "UIVideoBoxReward"),
        new("the VIP club", 300, 5, "UIVIP", "UIPackageNewSubScription"),
    ];

    private readonly Dictionary<string, (long Coins, long Diamonds)> income = [];
    private readonly Dictionary<string, (long Coins, long Diamonds)> spending = [];
    private readonly Dictionary<string, (long Coins, int Seconds)> games = [];
    private readonly Dictionary<string, int> lumaPieces = [];
    private string game = "";

    public Ledger() =>
        GameEventDispatcher.addListener(ItemCountChangeEvent.ITEM_COUNT_CHAGE_EVENT_TAG, (_, change) => Note((ItemCountChangeEvent)change));

    /// <summary>All that came in so far.</summary>
    public (long Coins, long Diamonds) Total => (income.Values.Sum(sum => sum.Coins), income.Values.Sum(sum => sum.Diamonds));

    /// <summary>
    /// Sources that bring more than twice what they are meant to. What an average day should hardly bring may come at once.
    /// </summary>
    public IReadOnlyList<string> TooRich(int days) =>
    [
        .. from source in Sources
           let got = income.GetValueOrDefault(source.Name)
           where got.Coins > 2L * days * Math.Max(source.Coins, 50) || got.Diamonds > 2L * days * Math.Max(source.Diamonds, 2)
           select source.Name,
    ];

    /// <summary>
    /// Games that pay by the minute over twice what an endless run does. Nobody should have to play the same one over and over.
    /// </summary>
    public IReadOnlyList<string> TooRichByTheMinute =>
        [.. games.Keys.Where(played => CoinsAMinute(played) > 2 * CoinsAMinute(EndlessRuns))];

    /// <summary>Another second of a run.</summary>
    public void Watch()
    {
        game = DataController.isPkMode ? "races"
            : LevelModelManager.Instance switch { null => EndlessRuns, { IsTurnBased: true } => "duels", _ => "levels" };
        var (coins, seconds) = games.GetValueOrDefault(game);
        games[game] = (coins, seconds + 1);
    }

    public void Print(TextWriter page, int days)
    {
        page.WriteLine($"{"Income a day",-LongestName}  coins (aim)     diamonds (aim)");
        foreach (var source in Sources)
        {
            var (coins, diamonds) = income.GetValueOrDefault(source.Name);
            page.WriteLine(
                $"{source.Name,-LongestName} {coins / days,6} ({source.Coins,5}) {(double)diamonds / days,8:0.0} ({source.Diamonds,3})");
        }
        var unlisted = income.Where(entry => !Sources.Exists(source => source.Name == entry.Key));
        foreach (var (name, (coins, diamonds)) in unlisted)
        {
            page.WriteLine($"{name,-LongestName} {coins / days,6}         {(double)diamonds / days,8:0.0}");
        }
        page.WriteLine($"{"in all",-LongestName} {income.Values.Sum(sum => sum.Coins) / days,6} (13500) "
            + $"{(double)income.Values.Sum(sum => sum.Diamonds) / days,8:0.0} (100)");

        page.WriteLine($"Coins by the minute: {string.Join(", ", games.Keys.Select(played => $"{played} {CoinsAMinute(played)}"))}");

        var pieces = lumaPieces.OrderByDescending(giver => giver.Value).Select(giver => $"{giver.Value} from {giver.Key}");
        page.WriteLine($"Luma's pieces until she came: {string.Join(", ", pieces)}");

        page.WriteLine($"{"Spent so far, by screen",-LongestName}  coins         diamonds");
        foreach (var (name, (coins, diamonds)) in spending.OrderByDescending(entry => entry.Value.Coins + 100 * entry.Value.Diamonds))
        {
            page.WriteLine($"{name,-LongestName} {coins,6}         {diamonds,8}");
        }
    }

    private long CoinsAMinute(string played) =>
        games.GetValueOrDefault(played) is var (coins, seconds) && seconds > 0 ? coins * 60 / seconds : 0;

    private static string SourceOfThis()
    {
        string? first = null;
        foreach (var frame in new StackTrace().GetFrames())
        {
            var method = frame.GetMethod();
            var type = method?.DeclaringType;
            while (type?.DeclaringType is { } outer)
            {
                type = outer;
            }
            if (type is null || type.Assembly != typeof(ItemManager).Assembly)
            {
                continue;
            }
            if (type == typeof(RunSettlement) || type == typeof(PKGameOver))
            {
                return Sources[RunSettlement.IsDoubled || method!.Name.Contains(nameof(PKGameOver.OnClickVideoBtn)) ? 1 : 0].Name;
            }
            if (Sources.Find(source => source.Classes.Contains(type.Name)) is { } source)
            {
                return source.Name;
            }
            if (type != typeof(ItemManager) && type != typeof(GameEventDispatcher) && type != typeof(Prizes))
            {
                first ??= type.Name;
            }
        }
        return first ?? "unknown";
    }

    private static void Add(Dictionary<string, (long Coins, long Diamonds)> sums, string name, bool isCoins, int amount)
    {
        var (coins, diamonds) = sums.GetValueOrDefault(name);
        sums[name] = isCoins ? (coins + amount, diamonds) : (coins, diamonds + amount);
    }

    private void Note(ItemCountChangeEvent change)
    {
        if (change.itemId == (ItemID)OpenEggParam.Luma.Fragment.itemId && change.nums > 0 && OpenEggParam.Luma.Required.Count == 0)
        {
            var giver = SourceOfThis();
            lumaPieces[giver] = lumaPieces.GetValueOrDefault(giver) + change.nums;
        }
        var isCoins = change.itemId == ItemID.Coin;
        if (!isCoins && change.itemId != ItemID.Diamond)
        {
            return;
        }
        if (change.nums > 0)
        {
            var source = SourceOfThis();
            Add(income, source, isCoins, change.nums);
            if (isCoins && source == Sources[0].Name && games.TryGetValue(game, out var pay))
            {
                games[game] = pay with { Coins = pay.Coins + change.nums };
            }
        }
        else if (change.nums < 0)
        {
            Add(spending, UIManager.instance?.GetTopPanel()?.TemplateName ?? "the road", isCoins, -change.nums);
        }
    }

    private sealed record Source(string Name, int Coins, int Diamonds, params string[] Classes);
}
