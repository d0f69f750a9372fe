namespace Tumbleway.Game;

/// <summary>
/// What a new best score has won. It is promised together with the score and paid when the player takes it. Whoever never comes to the
/// show, as the game was closed before, finds it in the hub.
/// </summary>
public static class RecordPrize
{
    private const string PromisedKey = "recordPrize";
    private const char Separator = '_';

    /// <summary>A record that is higher than the last one by this much pays diamonds, a lower one coins.</summary>
    private const int GainForDiamonds = 25_000;

    private static readonly AchievementRewardData Coins = new((int)ItemID.Coin, 200);
    private static readonly AchievementRewardData Diamonds = new((int)ItemID.Diamond, 10);

    /// <summary>The record before this one, if it was made since the game started.</summary>
    private static int lastScore;

    /// <summary>Nothing once it is paid.</summary>
    public static AchievementRewardData? Promised
    {
        get => NumberList.Parse<int>(PlayerUtils.GetString(PromisedKey), separator: Separator) is [var id, var count]
            ? new AchievementRewardData(id, count)
            : null;
        set => PlayerUtils.Save(PromisedKey, value is var (id, count) ? $"{id}{Separator}{count}" : "");
    }

    /// <summary>For a new best score, in the change that saves it.</summary>
    public static void Promise(int score)
    {
        Leave();
        Promised = score - lastScore < GainForDiamonds ? Coins : Diamonds;
        lastScore = score;
    }

    /// <summary>Nobody will show it any more, so the hub does.</summary>
    public static void Leave()
    {
        if (Promised is var (id, count))
        {
            using var together = Settings.Together();
            Promised = null;
            LeftPrizes.Promise("trophy", [ItemManager.instance.CloneItem(id, count)]);
        }
    }

    /// <returns>What was paid, or null if nothing was due.</returns>
    public static AchievementRewardData? Pay()
    {
        var prize = Promised;
        if (prize is var (id, count))
        {
            using var together = Settings.Together();
            Promised = null;
            ItemManager.instance.AddItem(id, count);
        }
        return prize;
    }
}
